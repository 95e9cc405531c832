import { Texture as PixiTexture, Rectangle, TextureSource } from 'pixi.js';
import { clock } from '../core/clock';
import { raise } from '../core/errors';
import { answerWithin, fileArrived } from '../platform';
import { underWay } from '../resources';
import type { Frame, Texture } from '../visual/Frame';

const frames = new WeakMap<Frame, PixiTexture>();
const loading = new Set<Promise<void>>();

/** Resolves once every picture drawn so far has loaded. */
export async function picturesArrived(): Promise<void> {
  while (loading.size > 0) await Promise.all(loading);
}

/** Pictures that have loaded but may not have been uploaded yet. */
const arrived: TextureSource[] = [];

/** The next picture to upload, in order of arrival. */
export const nextArrived = (): TextureSource | undefined => arrived.shift();

/** Below this many screen pixels per design unit, atlas pages are loaded at half size. */
const FINE = 0.8;
let fine = true;
/** The pages that were loaded at half size. */
const halved = new Map<Texture, TextureSource>();

/** Sets the number of screen pixels per design unit. */
export function fitPages(scale: number): void {
  fine = scale > FINE;
  if (!fine) return;
  for (const [page, source] of halved) track(load(page, source));
  halved.clear();
}

/** WebGL 1 only creates mipmaps for textures whose sides are powers of two. */
let anySide = true;

export function allowSides(any: boolean): void {
  anySide = any;
}

const isPower = (side: number) => Number.isInteger(Math.log2(side));

function track(loaded: Promise<void>): void {
  const job: Promise<void> = loaded.finally(() => {
    loading.delete(job);
    underWay.delete(job);
  });
  loading.add(job);
  underWay.add(job);
}

/**
 * Simultaneous downloads. Browsers open few connections, and the code of a view would have to queue
 * behind the pictures.
 */
const MOST = 4;
/** Ms without any data before a picture counts as lost. */
const PATIENCE = 20_000;
let coming = 0;
const waiting: (() => void)[] = [];

async function fetchPicture(path: string): Promise<Blob> {
  if (coming === MOST) await new Promise<void>((begin) => waiting.push(begin));
  else coming++;
  try {
    const response = await answerWithin(PATIENCE, fetch(path));
    if (!response.ok) throw new Error(`status ${response.status}`);
    const picture = await answerWithin(PATIENCE, response.blob());
    fileArrived();
    return picture;
  } finally {
    // The newest request belongs to what the player is looking at now.
    const next = waiting.pop();
    if (next) next();
    else coming--;
  }
}

/**
 * A picture that failed to load is requested again, after longer and longer waits: without it,
 * views would have holes.
 */
async function load(page: Texture, source: TextureSource, wait = 1000): Promise<void> {
  const { width, height } = page;
  const half = !fine && page.scale === 2;
  if (half) halved.set(page, source);
  try {
    const image = await createImageBitmap(await fetchPicture(page.path), {
      premultiplyAlpha: 'premultiply',
      ...(half && { resizeWidth: width / 2, resizeHeight: height / 2, resizeQuality: 'low' }),
    });
    clock.between(() => {
      // The full-size page is already loading.
      if (half && fine) return;
      show(source, image, half ? 0.5 : 1);
      arrived.push(source);
    });
  } catch (cause) {
    clock.between(() =>
      raise(new Error(`Picture '${page.path}' didn't load: ${cause}`, { cause })),
    );
    clock.after(wait, () => track(load(page, source, wait * 2)));
  }
}

function show(source: TextureSource, image: unknown, resolution = 1): void {
  source.resource = image;
  source.uploadMethodId = 'image';
  if (!source.resize(source.width, source.height, resolution)) source.update();
}

function makeSource(page: Texture): TextureSource {
  const { width, height } = page;
  const alphaMode = 'premultiply-alpha-on-upload';
  const source = new TextureSource({
    width,
    height,
    // Takes almost no memory until the picture arrives. Anything under a pixel would be black.
    resolution: Math.max(1 / 64, 1 / Math.min(width, height)),
    alphaMode,
    autoGenerateMipmaps: anySide || (isPower(width) && isPower(height)),
    mipmapFilter: 'nearest',
  });
  if (page.source) show(source, page.source);
  else track(load(page, source));
  return source;
}

/** The whole texture. If it has no image yet, starts loading it; transparent until then. */
export function pageTexture(page: Texture): PixiTexture {
  if (!(page.view instanceof PixiTexture)) {
    page.view = new PixiTexture({ source: makeSource(page) });
  }
  return page.view as PixiTexture;
}

/** Call when the texture's canvas has changed. */
export function refreshTexture({ view }: Texture): void {
  if (view instanceof PixiTexture) view.source.update();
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
