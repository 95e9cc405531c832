import { ImageSource, Texture as PixiTexture, Rectangle } from 'pixi.js';
import { raise } from '../core/errors';
import { resources } from '../resources/Resources';
import { type Frame, Texture } from '../visual/Frame';

const frames = new WeakMap<Frame, PixiTexture>();

/** The whole texture for pixi.js. An atlas page comes when it is first drawn, and is empty until then. */
export function pageTexture(page: Texture): PixiTexture {
  if (page.view instanceof PixiTexture) return page.view;
  const source = new ImageSource({
    ...(page.source ? { resource: page.source as ImageBitmap } : {}),
    width: page.width,
    height: page.height,
    alphaMode: 'premultiply-alpha-on-upload',
    autoGenerateMipmaps: true,
    label: page.path,
  });
  if (!page.source) loadPage(page.path, source);
  const texture = new PixiTexture({ source });
  page.view = texture;
  return texture;
}

function loadPage(path: string, source: ImageSource): void {
  const { uploadMethodId } = source;
  source.uploadMethodId = 'unknown';
  resources.loadUrl(path, undefined, (error, page) => {
    if (page instanceof Texture) {
      source.resource = page.source as ImageBitmap;
      source.uploadMethodId = uploadMethodId;
      source.update();
    } else raise(error ?? new Error(`'${path}' is no picture`));
  });
}

export function frameTexture(frame: Frame): PixiTexture {
  let texture = frames.get(frame);
  if (!texture) {
    const { source } = pageTexture(frame.page);
    const { x, y, w, h } = frame.area;
    texture = new PixiTexture({ source, frame: new Rectangle(x, y, w, h) });
    frames.set(frame, texture);
  }
  return texture;
}
