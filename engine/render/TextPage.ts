import {
  ExtensionType,
  extensions,
  type GLTextureUploader,
  type GlTexture,
  TextureSource,
} from 'pixi.js';
import { Shelves, type Slot } from './Shelves';

export const PAGE_WIDTH = 2048;
export const PAGE_HEIGHT = 1024;

/** A texture shared by many painted texts, so that they are drawn in one call. */
export class TextPage extends TextureSource {
  readonly shelves = new Shelves(PAGE_WIDTH, PAGE_HEIGHT);
  /** What the next upload copies to the page. */
  pending: { slot: Slot; image: HTMLCanvasElement } | null = null;

  constructor() {
    super({
      width: PAGE_WIDTH,
      height: PAGE_HEIGHT,
      alphaMode: 'premultiply-alpha-on-upload',
      autoGarbageCollect: false,
      label: 'texts',
    });
    this.uploadMethodId = 'text';
  }

  /** The image has the slot's size and can be reused afterwards. */
  put(slot: Slot, image: HTMLCanvasElement): void {
    this.pending = { slot, image };
    this.emit('update', this);
    this.pending = null;
  }
}

const uploader: GLTextureUploader & { extension: object } = {
  extension: { type: ExtensionType.TextureUploaderWebGL, name: 'text' },
  id: 'text',
  upload(source, texture: GlTexture, gl) {
    const { target, internalFormat, format, type } = texture;
    const { pixelWidth: width, pixelHeight: height } = source;
    if (texture.width !== width) {
      gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
      texture.width = width;
      texture.height = height;
    }
    const { pending } = source as TextPage;
    if (!pending) return;
    const { slot, image } = pending;
    gl.texSubImage2D(target, 0, slot.x, slot.y, format, type, image);
  },
};

extensions.add(uploader);
