import { ImageSource, Texture as PixiTexture, Rectangle } from 'pixi.js';
import type { Frame, Texture } from '../visual/Frame';

const frames = new WeakMap<Frame, PixiTexture>();

/** The whole texture for pixi.js, or nothing where there is no image. */
export function pageTexture(page: Texture): PixiTexture {
  if (page.view instanceof PixiTexture) return page.view;
  const texture = page.source
    ? new PixiTexture({
        source: new ImageSource({
          resource: page.source as ImageBitmap,
          alphaMode: 'premultiply-alpha-on-upload',
          autoGenerateMipmaps: true,
          label: page.path,
        }),
      })
    : PixiTexture.EMPTY;
  page.view = texture;
  return texture;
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
