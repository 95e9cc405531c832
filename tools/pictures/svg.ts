/*
 * Translates a picture's layers into one SVG document. Layers are drawn in order, later ones on
 * top, and groups call back into the same drawing functions with a longer name prefix. Text
 * becomes paths from font outlines, and icons are copied from an icon package with their ids
 * renamed. Icons and fonts are read when first needed and then kept for the whole process.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type {
  GroupLayer,
  IconLayer,
  Layer,
  Picture,
  TextLayer,
} from '../../assets/pictures/Picture';
import { FontOutlines, type TextOutline } from './outlines';

/**
 * The part of the icon file that is used. The width also serves as the height, so icons are taken
 * to be square.
 */
interface IconSet {
  icons: Record<string, { body: string }>;
  width: number;
}

/**
 * ES modules have no `require` of their own; here it reads JSON and finds files inside packages.
 */
const require = createRequire(import.meta.url);
const iconPackage = '@iconify-json/fluent-emoji-flat';
const chinesePackage = '@fontsource/zcool-kuaile';

/** Changes with the packages that pictures are made from. */
export const sourceVersions: string = [iconPackage, '@fontsource/lilita-one', chinesePackage]
  .map((name) => require(`${name}/package.json`).version)
  .join(' ');

let icons: IconSet | undefined;
let font: FontOutlines | undefined;

/**
 * Returns the same object each time, which outlineOf needs to recognise neighbouring letters of
 * one font.
 */
export function titleFont(): FontOutlines {
  font ??= new FontOutlines(
    require.resolve('@fontsource/lilita-one/files/lilita-one-latin-400-normal.woff'),
  );
  return font;
}

/**
 * By file name, so that characters from the same file also share one object.
 */
const slices = new Map<string, FontOutlines>();

/** The file of the Chinese title font that contains the character. */
function sliceWith(char: string): FontOutlines {
  const ranges: Record<string, string> = require(`${chinesePackage}/unicode.json`);
  const code = char.codePointAt(0) ?? 0;
  // Takes a range such as "U+4e00-4e05" or a single code such as "U+4e00", where the last equals
  // the first.
  const isIn = (range: string) => {
    const [first = 0, last = first] = range
      .slice(2)
      .split('-')
      .map((part) => Number.parseInt(part, 16));
    return code >= first && code <= last;
  };
  const slice = Object.keys(ranges).find((name) => ranges[name]?.split(',').some(isIn));
  if (!slice) throw new Error(`the title fonts have no character "${char}"`);
  // Only the digits of the slice's name appear in the file name: "[12]" becomes "12".
  const file = `zcool-kuaile-${slice.replace(/\D/g, '')}-400-normal.woff`;
  const known = slices.get(file);
  if (known) return known;
  const read = new FontOutlines(require.resolve(`${chinesePackage}/files/${file}`));
  slices.set(file, read);
  return read;
}

/**
 * Splits the text into runs of one font, so that a font lays out its neighbouring letters
 * together. Latin, Chinese and Latin again make three runs.
 */
function outlineOf(text: string, size: number): TextOutline {
  const runs: { font: FontOutlines; text: string }[] = [];
  for (const char of text) {
    const charFont = titleFont().has(char) ? titleFont() : sliceWith(char);
    const last = runs.at(-1);
    if (last?.font === charFont) last.text += char;
    else runs.push({ font: charFont, text: char });
  }
  let line: TextOutline = { path: '', width: 0 };
  for (const run of runs) {
    // The outline starts at the line's current end and returns the new end, not the run's own
    // length: from 30, a run of 20 returns 50. So the width is replaced, not added.
    const { path, width } = run.font.outline(run.text, size, line.width);
    line = { path: line.path + path, width };
  }
  return line;
}

/** The picture as an SVG document with `scale` pixels per unit. */
export function toSvg({ width, height, layers }: Picture, scale: number): string {
  // Layers use design units, and the viewBox does the scaling: 100 by 50 units at scale 2 become
  // 200 by 100 pixels.
  const body = drawLayers(layers);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width * scale}" height="${height * scale}" viewBox="0 0 ${width} ${height}">${body}</svg>`;
}

/** Names must be unique in the whole document: those in a group start with the group's own. */
function drawLayers(layers: Layer[], group = ''): string {
  return layers.map((layer, i) => drawLayer(layer, `${group}${i}`)).join('');
}

function drawLayer(layer: Layer, index: string): string {
  // Raw SVG is inserted unchanged, so its ids aren't made unique here.
  if (typeof layer === 'string') return layer;
  if ('group' in layer) return drawGroup(layer, index);
  return 'icon' in layer ? drawIcon(layer, index) : drawText(layer);
}

function drawGroup({ group, move, clip, edge, opacity }: GroupLayer, index: string): string {
  // The dash keeps names apart: the first layer in group 2 is "2-0", while layer 20 is "20".
  let drawn = drawLayers(group, `${index}-`);
  if (clip)
    drawn = `<clipPath id="c${index}">${clip}</clipPath><g clip-path="url(#c${index})">${drawn}</g>`;
  // Wrapped around the clipped group, so the edge follows the cut shape. Move and opacity come
  // last and apply to both together.
  if (edge) drawn = `${edgeFilter(edge, index)}<g filter="url(#e${index})">${drawn}</g>`;
  const place = `${move ? ` transform="${move}"` : ''}${opacity === undefined ? '' : ` opacity="${opacity}"`}`;
  return place ? `<g${place}>${drawn}</g>` : drawn;
}

/** Expands a shape by blurring it and cutting off the blur, which keeps corners round. */
function edgeFilter(edge: NonNullable<GroupLayer['edge']>, index: string): string {
  const { colour, width, shade } = edge;
  // Blurred alpha becomes 14 times itself minus 1.1: below about 0.08 it vanishes, from 0.15 it is
  // opaque, and the narrow span between keeps the rim smooth.
  const spread = `<feGaussianBlur in="SourceAlpha" stdDeviation="${width * 0.8}"/><feComponentTransfer><feFuncA type="linear" slope="14" intercept="-1.1"/></feComponentTransfer>`;
  const paint = `<feFlood flood-color="${colour}" result="p"/>`;
  // Keeps what a copy shifted to the upper left doesn't cover, which darkens the lower right rim.
  // A shade of 2 shifts it by 2 and 2.6 units.
  const dark = shade
    ? `<feOffset in="SourceAlpha" dx="${-shade}" dy="${-1.3 * shade}" result="l"/><feComposite in="SourceAlpha" in2="l" operator="out" result="r"/><feFlood flood-color="#2b0a3a" flood-opacity="0.18"/><feComposite in2="r" operator="in" result="d"/>`
    : '';
  // The edge lies at the bottom, then the group, then the shade. The filter's area ends 20% beyond
  // the group, and a wider edge would be cut off there.
  return `<filter id="e${index}" x="-20%" y="-20%" width="140%" height="140%" color-interpolation-filters="sRGB">${spread}<feComposite in2="SourceAlpha" operator="over" result="a"/>${paint}<feComposite in="p" in2="a" operator="in" result="b"/>${dark}<feMerge><feMergeNode in="b"/><feMergeNode in="SourceGraphic"/>${shade ? '<feMergeNode in="d"/>' : ''}</feMerge></filter>`;
}

function drawIcon(layer: IconLayer, index: string): string {
  icons ??= JSON.parse(
    readFileSync(require.resolve(`${iconPackage}/icons.json`), 'utf8'),
  ) as IconSet;
  const found = icons.icons[layer.icon];
  if (!found) throw new Error(`no icon "${layer.icon}" in ${iconPackage}`);
  const { x, y, size, turn = 0, flip, opacity = 1, shadow = 0 } = layer;
  const scale = size / icons.width;
  const half = icons.width / 2;
  // Applied from right to left: mirror, turn around the centre, scale, move. Mirroring first keeps
  // the direction of the turn. In an icon 32 wide, x 5 becomes -5 and then 27.
  const place = `translate(${x} ${y}) scale(${scale}) rotate(${turn} ${half} ${half})${flip ? ` translate(${icons.width} 0) scale(-1 1)` : ''}`;
  // Names inside icons are short, and would clash where a picture has several.
  const body = found.body.replace(/(id="|url\(#|href="#)/g, `$1i${index}`);
  const filters = colourFilters(layer);
  const coloured = filters
    ? `<filter id="f${index}" color-interpolation-filters="sRGB">${filters}</filter><g filter="url(#f${index})">${body}</g>`
    : body;
  // The cut is in the icon's own units and lies inside its transform, so it turns and scales with
  // it.
  const { cut } = layer;
  const part = cut
    ? `<clipPath id="c${index}"><path d="${cut}"/></clipPath><g clip-path="url(#c${index})">${coloured}</g>`
    : coloured;
  const drawn = `<g transform="${place}">${part}</g>`;
  if (!shadow) return opacity < 1 ? `<g opacity="${opacity}">${drawn}</g>` : drawn;
  // Outside the icon's transform, so the shadow falls straight down even when the icon is turned.
  return `<filter id="s${index}"><feDropShadow dx="0" dy="${shadow}" stdDeviation="0" flood-color="#000000" flood-opacity="0.25"/></filter><g filter="url(#s${index})" opacity="${opacity}">${drawn}</g>`;
}

/**
 * Each step works on the result of the one before. With nothing set the string is empty, and the
 * icon gets no filter.
 */
function colourFilters({ hue, saturation, tint, wash }: IconLayer): string {
  let filters = '';
  if (hue !== undefined) filters += `<feColorMatrix type="hueRotate" values="${hue}"/>`;
  if (saturation !== undefined)
    filters += `<feColorMatrix type="saturate" values="${saturation}"/>`;
  if (wash) {
    // Factors for the colour channels, from "#rrggbb": 170 leaves a channel as it is, 255
    // multiplies it by 1.5 and 85 halves it.
    const [r, g, b] = [1, 3, 5].map((at) => Number.parseInt(wash.slice(at, at + 2), 16) / 170);
    filters += `<feColorMatrix values="${r} 0 0 0 0 0 ${g} 0 0 0 0 0 ${b} 0 0 0 0 0 1 0"/>`;
  }
  if (tint) {
    // Uses only the icon's alpha, so a tint gives a flat silhouette and hides the effect of the
    // steps before.
    filters += `<feFlood flood-color="${tint}" result="t"/><feComposite in="t" in2="SourceAlpha" operator="in"/>`;
  }
  return filters;
}

function drawText({ text, x, y, size, colour, outline }: TextLayer): string {
  const { path, width } = outlineOf(text, size);
  const line = size * 0.14;
  // The second copy, shifted down, thickens the lower edge: size 50 has a stroke of 7, which shows
  // 3.5 around the letters and 7.7 below.
  const edge = outline
    ? `<g fill="${outline}" stroke="${outline}" stroke-width="${line}" stroke-linejoin="round"><path d="${path}"/><path d="${path}" transform="translate(0 ${line * 0.6})"/></g>`
    : '';
  // `x` is the middle of the text and `y` its baseline.
  return `<g transform="translate(${x - width / 2} ${y})">${edge}<path d="${path}" fill="${colour}"/></g>`;
}
