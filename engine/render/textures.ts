import { Texture as PixiTexture, Rectangle, TextureSource } from 'pixi.js';
import { clock } from '../core/clock';
import { raise } from '../core/errors';
import type { Frame, Texture } from '../visual/Frame';

const frames = new WeakMap<Frame, PixiTexture>();
const loading = new Set<Promise<void>>();

/** Resolves once every picture that was drawn so far has arrived. */
export async function picturesArrived(): Promise<void> {
  while (loading.size > 0) await Promise.all(loading);
}

async function load(page: Texture, source: TextureSource): Promise<void> {
  try {
    const response = await fetch(page.path);
    if (!response.ok) throw new Error(`status ${response.status}`);
    const image = await createImageBitmap(await response.blob(), {
      premultiplyAlpha: 'premultiply',
    });
    clock.between(() => show(source, image));
  } catch (cause) {
    clock.between(() =>
      raise(new Error(`Picture '${page.path}' didn't load: ${cause}`, { cause })),
    );
  }
}

function show(source: TextureSource, image: unknown): void {
  source.resource = image;
  source.uploadMethodId = 'image';
  source.update();
}

function makeSource(page: Texture): TextureSource {
  const { width, height } = page;
  const alphaMode = 'premultiply-alpha-on-upload';
  const source = new TextureSource({
    width,
    height,
    alphaMode,
    autoGenerateMipmaps: true,
    // Else a stretched frame that is much smaller one way than the other is blurred both ways.
    maxAnisotropy: 8,
  });
  if (page.source) show(source, page.source);
  else {
    const job: Promise<void> = load(page, source).finally(() => loading.delete(job));
    loading.add(job);
  }
  return source;
}

/** The whole texture. One without an image loads it now, and is transparent until it arrives. */
export function pageTexture(page: Texture): PixiTexture {
  if (!(page.view instanceof PixiTexture)) {
    page.view = new PixiTexture({ source: makeSource(page) });
  }
  return page.view as PixiTexture;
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
