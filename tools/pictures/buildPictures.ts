import { createHash } from 'node:crypto';
import { mkdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import sharp, { type WebpOptions } from 'sharp';
import { type DigitFont, digitFonts } from '../../assets/pictures/digits';
import { pictureSets } from '../../assets/pictures/index';
import type { Picture, Pictures } from '../../assets/pictures/Picture';
import type { PictureFrame, PictureIndex, PicturePage } from '../../engine/resources/PictureIndex';
import { digitPictures } from './digitPictures';
import { gap, pack, pageSize } from './pack';
import { pictureHash, type Rendered, Renderer, textureScale, writeWhole } from './render';

interface Entry extends Rendered {
  path: string;
  picture: Picture;
}

interface Options {
  sets?: Pictures[][];
  fonts?: Record<string, DigitFont>;
  output?: string;
  cache?: string;
}

/** Renders what changed, packs it into pages and writes them with their index. */
export async function buildPictures({
  sets = pictureSets,
  fonts = digitFonts,
  output = '.build/assets',
  cache = 'node_modules/.cache/pictures',
}: Options = {}): Promise<{ total: number; rendered: number }> {
  const digits = digitPictures(fonts);
  const named = unique([...sets, [digits.pictures]]);
  const total = named.reduce((sum, set) => sum + set.length, 0);
  const stamp = stampOf(named, digits.fonts);
  const stampFile = join(output, 'pictures.stamp');
  if ((await readFile(stampFile, 'utf8').catch(() => '')) === stamp) return { total, rendered: 0 };

  await mkdir(output, { recursive: true });
  const renderer = new Renderer(cache);
  const index: PictureIndex = { scale: textureScale, pages: [], frames: {}, fonts: digits.fonts };
  for (const set of named) {
    const entries = await Promise.all(
      set.map(async ([path, picture]) => ({
        path,
        picture,
        ...(await renderer.get(path, picture)),
      })),
    );
    await writePages(entries, index, output);
  }
  await writeWhole(join(output, 'pictures.json'), JSON.stringify(index));
  await writeWhole(stampFile, stamp);
  return { total, rendered: renderer.rendered };
}

function unique(sets: Pictures[][]): [string, Picture][][] {
  const seen = new Set<string>();
  return sets.map((set) =>
    set.flatMap((pictures) => {
      for (const path of Object.keys(pictures)) {
        if (seen.has(path)) throw new Error(`picture "${path}" has two recipes`);
        seen.add(path);
      }
      return Object.entries(pictures);
    }),
  );
}

function stampOf(sets: [string, Picture][][], fonts: PictureIndex['fonts']): string {
  const parts = sets.map((set) => set.map(([path, picture]) => [path, pictureHash(picture)]));
  return createHash('sha1')
    .update(JSON.stringify([parts, fonts]))
    .digest('hex');
}

async function writePages(entries: Entry[], index: PictureIndex, output: string): Promise<void> {
  const places = pack(
    entries.filter(({ picture }) => !picture.alone),
    index.pages.length,
  );
  const pages = new Map<number, Entry[]>();
  for (const entry of entries) {
    const place = places.get(entry);
    if (!place) continue;
    const { page, x, y } = place;
    index.frames[entry.path] = frame(entry, page, x, y, textureScale);
    pages.set(page, [...(pages.get(page) ?? []), entry]);
  }
  const jobs = [...pages].map(async ([page, shown]) => {
    const height = Math.max(...shown.map((e) => (places.get(e)?.y ?? 0) + e.h)) + gap;
    const pixels = Buffer.alloc(pageSize * height * 4);
    for (const entry of shown) {
      const { x = 0, y = 0 } = places.get(entry) ?? {};
      copyWithEdge(entry, pixels, x, y);
    }
    const file = `atlas-${page}.webp`;
    index.pages[page] = { file, width: pageSize, height };
    await writeImage(join(output, file), pixels, pageSize, height, { lossless: true, effort: 2 });
  });
  await Promise.all(jobs);
  for (const entry of entries) {
    const scale = entry.picture.alone;
    if (!scale) continue;
    const { path, w, h, pixels } = entry;
    const page: PicturePage = {
      file: `${path.replaceAll('/', '-')}.webp`,
      width: w,
      height: h,
      scale,
    };
    index.frames[path] = frame(entry, index.pages.push(page) - 1, 0, 0, scale);
    await writeImage(join(output, page.file), pixels, w, h, { quality: 90 });
  }
}

function frame(entry: Entry, page: number, x: number, y: number, scale: number): PictureFrame {
  const { w, h, left, top, picture } = entry;
  const { width, height, border } = picture;
  const place = { page, x, y, w, h, left: left / scale, top: top / scale, width, height };
  return border ? { ...place, border } : place;
}

/** Copies the picture with its outermost pixels repeated all around. */
function copyWithEdge({ w, h, pixels }: Rendered, page: Buffer, x: number, y: number): void {
  for (let row = -gap; row < h + gap; row++) {
    const from = Math.min(Math.max(row, 0), h - 1) * w * 4;
    const to = ((y + row) * pageSize + x) * 4;
    pixels.copy(page, to, from, from + w * 4);
    for (let i = 1; i <= gap; i++) {
      pixels.copy(page, to - i * 4, from, from + 4);
      pixels.copy(page, to + (w + i - 1) * 4, from + (w - 1) * 4, from + w * 4);
    }
  }
}

async function writeImage(
  file: string,
  pixels: Buffer,
  width: number,
  height: number,
  options: WebpOptions,
): Promise<void> {
  const image = sharp(pixels, { raw: { width, height, channels: 4 } }).webp(options);
  await writeWhole(file, await image.toBuffer());
}
