/*
 * Turns digit fonts into ordinary picture recipes plus a table that gives each character its
 * picture and its advance. A character becomes a row of dots, a letter on a badge or a plain
 * outlined letter, depending on its kind. Recipes for battle fonts are kept apart and made
 * coarser, while the tables of all fonts are returned together.
 */
import type { DigitFont, Digits } from '../../assets/pictures/digits';
import { mix } from '../../assets/pictures/frames';
import type { Layer, Picture, Pictures } from '../../assets/pictures/Picture';
import type { PictureFont } from '../../engine/resources/PictureIndex';
import { titleFont } from './svg';

const DOTS = 5;
/** The width of a dot, edges included. */
const DOT = 12;

/** One picture per character of the digit fonts, and the table to find them. */
export function digitPictures(fonts: Record<string, DigitFont>): {
  pictures: Pictures;
  /** The pictures for battles. */
  later: Pictures;
  fonts: Record<string, PictureFont>;
} {
  const pictures: Pictures = {};
  const later: Pictures = {};
  const tables: Record<string, PictureFont> = {};
  for (const [name, { size, kinds, inBattle }] of Object.entries(fonts)) {
    const badges = kinds.some((kind) => kind.badges);
    // Badges need room around the letter: size 40 gives 56 with them and 39 without.
    const lineHeight = Math.ceil(size * (badges ? 1.4 : 0.96));
    const table: PictureFont = { size, lineHeight, glyphs: {} };
    for (const kind of kinds) {
      // The position `i` picks the badge. Keys like "10" come first in ascending order, whatever
      // order they are written in.
      for (const [i, [char, text]] of Object.entries(kind.glyphs).entries()) {
        const frame = `font/${name}/${char}`;
        const add = (picture: Picture) => {
          if (inBattle) later[frame] = { ...picture, fineness: 1.5 };
          else pictures[frame] = picture;
        };
        if (kind.dots) {
          const lit = Number(text);
          add({ width: DOTS * DOT, height: lineHeight, layers: dots(lit, lineHeight / 2, kind) });
          // With no dots lit the advance is 0, although the picture still has its full width.
          table.glyphs[char] = { frame, advance: lit && DOTS * DOT };
          continue;
        }
        const own = kind.size ?? size;
        const wide = titleFont().outline(text, own).width;
        const badge = kind.badges?.[i];
        // The extra width holds the outline: size 50 adds 8 units, and the stroke of 7 reaches 3.5
        // beyond the letter on either side.
        const width = badge ? lineHeight : Math.ceil(wide + own * 0.16);
        // Centres smaller kinds in the same line: in a height of 39, size 40 has its baseline at
        // 32.3 and size 20 at 25.9.
        const baseline = (lineHeight - own * 0.96) / 2 + own * 0.8;
        const { colour, outline } = kind;
        const letters: Layer = { text, x: width / 2, y: baseline, size: own, colour, outline };
        const layers = badge ? [badgeBehind(width, badge, i >= 7), letters] : [letters];
        add({ width, height: lineHeight, layers });
        // Rounded to half units and narrower than the picture, so neighbouring outlines overlap: a
        // letter 25.3 wide at size 50 advances 27.5 in a picture of 34.
        const advance = badge ? width : Math.round((wide + own * 0.04) * 2) / 2;
        table.glyphs[char] = { frame, advance };
      }
    }
    tables[name] = table;
  }
  return { pictures, later, fonts: tables };
}

function dots(lit: number, y: number, { colour, outline }: Digits): Layer[] {
  return Array.from({ length: DOTS }, (_, i) => {
    const fill = i < lit ? colour : mix(outline, '#000000', 0.2);
    // Radius 5 and half the stroke of 2 make 6, so neighbouring dots just touch.
    const radius = DOT / 2 - 1;
    return `<circle cx="${(i + 0.5) * DOT}" cy="${y}" r="${radius}" fill="${fill}" stroke="${outline}" stroke-width="2"/>`;
  });
}

/** The highest levels have rays around the badge. */
function badgeBehind(size: number, colour: string, rays: boolean): string {
  const middle = size / 2;
  const disc = (radius: number, fill: string) =>
    `<circle cx="${middle}" cy="${middle}" r="${radius}" fill="${fill}"/>`;
  const dark = mix(colour, '#2b1608', 0.6);
  // Ten points and ten notches, 18 degrees apart. At size 56 the notches lie at 21.84, just under
  // the coloured disc of radius 22, so the points stick out.
  const star = Array.from({ length: 20 }, (_, i) => {
    const radius = middle * (i % 2 ? 0.78 : 0.98);
    const angle = (i * Math.PI) / 10;
    return `${(middle + Math.cos(angle) * radius).toFixed(1)} ${(middle + Math.sin(angle) * radius).toFixed(1)}`;
  });
  const edge = rays
    ? `<path d="M${star.join('L')}z" fill="#fff3a0" stroke="${dark}" stroke-width="2" stroke-linejoin="round"/>`
    : disc(middle - 0.5, dark);
  return (
    edge + disc(middle - (rays ? 6 : 3.5), colour) + disc(middle - 8, mix(colour, '#ffffff', 0.3))
  );
}
