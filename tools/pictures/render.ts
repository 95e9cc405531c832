import { createHash } from 'node:crypto';
import { mkdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { deserialize, serialize } from 'node:v8';
import { deflateSync, inflateSync } from 'node:zlib';
import sharp from 'sharp';
import type { Picture } from '../../assets/pictures/Picture';
import { sourceText, writeWhole } from '../files';
import { sourceVersions, toSvg } from './svg';

/** A picture's pixels (RGBA) without its transparent margins; left and top are in pixels. */
export interface Rendered {
  left: number;
  top: number;
  w: number;
  h: number;
  pixels: Buffer;
}

/** Pixels per design unit. Phones show at most 2, so pictures stay sharp on all of them. */
export const textureScale = 2;

export const scaleOf = ({ alone, fineness = textureScale }: Picture): number => alone ?? fineness;

/** Part of each hash, so that changes to how pictures are drawn render them again. */
const drawing =
  sourceVersions +
  sourceText('tools/pictures/svg.ts', 'tools/pictures/outlines.ts', 'tools/pictures/render.ts');

export function pictureHash(picture: Picture): string {
  return createHash('sha1').update(drawing).update(JSON.stringify(picture)).digest('hex');
}

/** Takes pictures from the cache folder, and renders the missing ones. */
export class Renderer {
  /** The number of pictures that weren't in the cache. */
  rendered = 0;
  private readonly images = new Map<string, Promise<Rendered>>();

  constructor(private readonly cache: string) {}

  /** Equal recipes return the same object. */
  get(path: string, picture: Picture): Promise<Rendered> {
    const hash = pictureHash(picture);
    const image = this.images.get(hash) ?? this.load(path, picture, join(this.cache, hash));
    this.images.set(hash, image);
    return image;
  }

  private async load(path: string, picture: Picture, file: string): Promise<Rendered> {
    const kept = await readFile(file).catch(() => undefined);
    if (kept) {
      const entry: Rendered = deserialize(kept);
      return { ...entry, pixels: inflateSync(entry.pixels) };
    }
    const result = await render(picture).catch((error: Error) => {
      throw new Error(`picture "${path}": ${error.message}`, { cause: error });
    });
    this.rendered++;
    await mkdir(this.cache, { recursive: true });
    const packed = serialize({ ...result, pixels: deflateSync(result.pixels, { level: 1 }) });
    await writeWhole(file, packed);
    return result;
  }
}

async function render(picture: Picture): Promise<Rendered> {
  const svg = Buffer.from(toSvg(picture, scaleOf(picture)));
  const { data, info } = await sharp(svg).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  const whole = { left: 0, top: 0, w: info.width, h: info.height, pixels: data };
  return picture.border || picture.alone || picture.whole ? whole : trim(whole);
}

/** Cuts off the transparent margins except for one pixel, which keeps the edges smooth. */
function trim(whole: Rendered): Rendered {
  const { w, h, pixels } = whole;
  let [left, top, right, bottom] = [w, h, -1, -1];
  for (let y = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      if (pixels[(y * w + x) * 4 + 3] === 0) continue;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      bottom = y;
    }
  }
  if (right < 0) throw new Error('nothing is visible');
  left = Math.max(0, left - 1);
  top = Math.max(0, top - 1);
  const width = Math.min(w, right + 2) - left;
  const height = Math.min(h, bottom + 2) - top;
  const part = Buffer.alloc(width * height * 4);
  for (let y = 0; y < height; y++) {
    const from = ((top + y) * w + left) * 4;
    pixels.copy(part, y * width * 4, from, from + width * 4);
  }
  return { left, top, w: width, h: height, pixels: part };
}
