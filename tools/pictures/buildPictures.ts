/*
 * Turns picture recipes into WebP pages and a JSON index that tells where each path's picture
 * lies. The recipes are named and hashed into a version first, and the build ends early if the
 * index on disk already has it. Otherwise the renderer supplies the pixels, which are packed into
 * shared pages by scale or, if marked as alone, get a file of their own. Both ways fill the same
 * index object, where a page's position in the list is its number. Clips then move out of the
 * index, which is written after everything it refers to, and files of earlier builds go last.
 */
import { createHash } from 'node:crypto';
import { mkdir, readdir, readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import sharp, { type WebpOptions } from 'sharp';
import { type DigitFont, digitFonts } from '../../assets/pictures/digits';
import type { Animations } from '../../assets/pictures/effects/Animation';
import { animations as allAnimations, framePictures } from '../../assets/pictures/effects/index';
import { pictureSets } from '../../assets/pictures/index';
import type { Picture, Pictures } from '../../assets/pictures/Picture';
import type { ClipIndex, PictureFrame, PictureIndex } from '../../engine/resources/PictureIndex';
import { sourceText, writeWhole } from '../files';
import { digitPictures } from './digitPictures';
import { gap, type Place, pack, pageSize } from './pack';
import { pictureHash, type Rendered, Renderer, scaleOf, textureScale } from './render';

/**
 * Paths with equal recipes hold the very same image object, which the packing relies on.
 */
interface Entry {
  path: string;
  picture: Picture;
  image: Rendered;
}

/**
 * Positions in `sets` matter: digits join the second set, and those for battles join the last set
 * after it. Missing sets count as empty.
 */
interface Options {
  sets?: Pictures[][];
  animations?: Animations;
  fonts?: Record<string, DigitFont>;
  output?: string;
  cache?: string;
}

/** Part of the version, so that changes to how pages are made rebuild them. */
const packing = sourceText('tools/pictures/buildPictures.ts', 'tools/pictures/pack.ts');

/** Renders what has changed, packs it into pages and writes them with their index. */
export async function buildPictures({
  sets = pictureSets,
  animations = allAnimations,
  fonts = digitFonts,
  output = '.build/assets',
  cache = 'node_modules/.cache/pictures',
}: Options = {}): Promise<{ total: number; rendered: number }> {
  const digits = digitPictures(fonts);
  const [first = [], second = [], ...others] = sets;
  // Taken out of `others`, so that spreading them below doesn't list this set twice.
  const atBattle = others.pop() ?? [];
  const moving = Object.entries(animations).map((entry) => framePictures(...entry));
  const named = unique([
    first,
    [...second, digits.pictures],
    ...others,
    [...atBattle, digits.later],
    moving,
  ]);
  // Counts paths, so two paths with equal recipes count twice here, although they share one
  // rendering.
  const total = named.reduce((sum, set) => sum + set.length, 0);
  const version = versionOf(named, digits.fonts);
  const indexFile = join(output, 'pictures.json');
  if ((await versionIn(indexFile)) === version) return { total, rendered: 0 };

  await mkdir(output, { recursive: true });
  const renderer = new Renderer(cache);
  const index: PictureIndex = {
    version,
    scale: textureScale,
    pages: [],
    frames: {},
    fonts: digits.fonts,
  };
  const render = async ([path, picture]: [string, Picture]) => ({
    path,
    picture,
    image: await renderer.get(path, picture),
  });
  // The results keep the order of the recipes whatever finishes first, so page numbers don't
  // depend on timing.
  const rendered = await Promise.all(named.map((set) => Promise.all(set.map(render))));
  // The calls run one after the other and add their pages to the index before returning promises.
  // The next call therefore sees the right number of pages, although no file may be finished yet.
  const written = rendered.flatMap((entries) => {
    const alone = entries.filter(({ picture }) => picture.alone);
    const shared = entries.filter(({ picture }) => !picture.alone);
    const scales = new Set(shared.map(({ picture }) => scaleOf(picture)));
    // A page has a single scale, so pictures of different scales can't share one.
    const pages = [...scales].flatMap((scale) => {
      const alike = shared.filter(({ picture }) => scaleOf(picture) === scale);
      return writeShared(alike, scale, index, output);
    });
    return [...pages, ...writeAlone(alone, index, output)];
  });
  // The index waits for its pages and clips: a build that stops halfway leaves the old version in
  // place, so the next one starts over.
  await Promise.all(written);
  await writeClips(animations, index, output);
  await writeWhole(indexFile, JSON.stringify(index));
  await removeOthers(output, index);
  return { total, rendered: renderer.rendered };
}

function unique(sets: Pictures[][]): [string, Picture][][] {
  const seen = new Set<string>();
  return sets.map((set) =>
    set.flatMap((pictures) => {
      for (const path of Object.keys(pictures)) {
        // Checked across all sets, because the second recipe would replace the first one's frame
        // in the index.
        if (seen.has(path)) throw new Error(`picture "${path}" has two recipes`);
        seen.add(path);
      }
      return Object.entries(pictures);
    }),
  );
}

async function versionIn(indexFile: string): Promise<string | undefined> {
  // Without an index, as in a new folder, the version is undefined and everything is built.
  const text = await readFile(indexFile, 'utf8').catch(() => undefined);
  return text && (JSON.parse(text) as PictureIndex).version;
}

/** Moves the frames of animations, which aren't needed at the start, to an index of their own. */
async function writeClips(
  animations: Animations,
  index: PictureIndex,
  output: string,
): Promise<void> {
  const clips: ClipIndex = {};
  for (const [path, animation] of Object.entries(animations)) {
    const { rate, loops } = animation;
    const names = Object.keys(framePictures(path, animation));
    const frames = names.flatMap((name) => index.frames[name] ?? []);
    clips[path] = { rate, ...(loops && { loops }), frames };
    // Only the frames leave the index. Their pages stay, since the clips refer to them by number.
    for (const name of names) delete index.frames[name];
  }
  const file = fileName('clips', index, 'json');
  index.clips = { file, paths: Object.keys(clips) };
  await writeWhole(join(output, file), JSON.stringify(clips));
}

/** Removes the pages and clip indexes of earlier builds. */
async function removeOthers(output: string, { pages, clips }: PictureIndex): Promise<void> {
  const current = new Set([clips?.file, ...pages.map(({ file }) => file)]);
  // Doesn't match pictures.json, which was just written and must stay.
  const made = /\.webp$|^clips-.*\.json$/;
  const old = (await readdir(output)).filter((file) => made.test(file) && !current.has(file));
  await Promise.all(old.map((file) => rm(join(output, file), { force: true })));
}

function versionOf(sets: [string, Picture][][], fonts: PictureIndex['fonts']): string {
  // The division into sets and their order count too, because they decide what lands on which
  // page.
  const parts = sets.map((set) => set.map(([path, picture]) => [path, pictureHash(picture)]));
  return createHash('sha1')
    .update(packing)
    .update(JSON.stringify([parts, fonts]))
    .digest('hex');
}

/** Browsers can't mistake an old page for a new one, and parallel builds never mix their pages. */
const fileName = (name: string, { version }: PictureIndex, ending = 'webp') =>
  `${name}-${version.slice(0, 10)}.${ending}`;

/** Packs a set's pictures of one resolution into pages of their own. */
function writeShared(
  shared: Entry[],
  scale: number,
  index: PictureIndex,
  output: string,
): Promise<void>[] {
  // The Set drops repeated images, so equal recipes take up one place that all their paths point
  // to. Numbers continue after the pages already listed.
  const places = pack(new Set(shared.map(({ image }) => image)), index.pages.length);
  const pages = new Map<number, [Rendered, Place][]>();
  for (const placed of places) {
    const { page } = placed[1];
    pages.set(page, [...(pages.get(page) ?? []), placed]);
  }
  for (const { path, picture, image } of shared) {
    const place = places.get(image);
    if (place) index.frames[path] = frame(picture, image, place, scale);
  }
  // The battle's pictures are coarser and in motion, so the loss from smaller files is invisible.
  const quality =
    scale < textureScale
      ? { quality: 84, alphaQuality: 85 }
      : { quality: 90, alphaQuality: 100, smartSubsample: true };
  return [...pages].map(([page, placed]) => {
    // A place's y already lies below the upper gap, so only the lower one is added: y 4 and height
    // 101 give 109, rounded up to 110 below.
    const bottom = Math.max(...placed.map(([image, { y }]) => y + image.h)) + gap;
    // An even number, because small screens get the page at half its size.
    const height = Math.ceil(bottom / 2) * 2;
    // One element per RGBA pixel. What no picture covers stays 0, which is transparent.
    const pixels = new Uint32Array(pageSize * height);
    for (const [image, place] of placed) copyWithEdge(image, pixels, place);
    const file = fileName(`atlas-${page}`, index);
    const own = scale === textureScale ? undefined : { scale };
    index.pages[page] = { file, width: pageSize, height, ...own };
    return writeImage(join(output, file), new Uint8Array(pixels.buffer), pageSize, height, quality);
  });
}

function writeAlone(entries: Entry[], index: PictureIndex, output: string): Promise<void>[] {
  return entries.map(({ path, picture, image }) => {
    const scale = scaleOf(picture);
    const file = fileName(path.replaceAll('/', '-'), index);
    // `push` returns the new length, so the page's number is one less.
    const page = index.pages.push({ file, width: image.w, height: image.h, scale }) - 1;
    index.frames[path] = frame(picture, image, { page, x: 0, y: 0 }, scale);
    return writeImage(join(output, file), image.pixels, image.w, image.h, { quality: 90 });
  });
}

function frame(picture: Picture, image: Rendered, place: Place, scale: number): PictureFrame {
  const { w, h, left, top } = image;
  const { width, height, border } = picture;
  // Place and size stay in pixels of the page, while the trimmed margins become design units: 30
  // pixels at scale 2 are 15.
  const found = { ...place, w, h, left: left / scale, top: top / scale, width, height };
  return border ? { ...found, border } : found;
}

/** Copies the picture, repeating its outermost pixels all around. */
function copyWithEdge({ w, h, pixels }: Rendered, page: Uint32Array, { x, y }: Place): void {
  // The copy has a buffer of its own, starting at byte 0. A Buffer can be a view into a larger
  // one, whose other bytes would be read too.
  const from = new Uint32Array(new Uint8Array(pixels).buffer);
  for (let row = -gap; row < h + gap; row++) {
    // Rows outside are clamped to the nearest one inside: with a height of 10, rows -4 to -1
    // repeat row 0, and rows 10 to 13 repeat row 9.
    const start = Math.min(Math.max(row, 0), h - 1) * w;
    const to = (y + row) * pageSize + x;
    page.fill(from[start] ?? 0, to - gap, to);
    page.set(from.subarray(start, start + w), to);
    page.fill(from[start + w - 1] ?? 0, to + w, to + w + gap);
  }
}

async function writeImage(
  file: string,
  pixels: Uint8Array,
  width: number,
  height: number,
  options: WebpOptions,
): Promise<void> {
  const image = sharp(pixels, { raw: { width, height, channels: 4 } }).webp(options);
  await writeWhole(file, await image.toBuffer());
}
