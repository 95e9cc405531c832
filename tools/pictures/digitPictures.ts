import type { DigitFont } from '../../assets/pictures/digits';
import type { Pictures } from '../../assets/pictures/Picture';
import type { PictureFont } from '../../engine/resources/PictureIndex';
import { titleFont } from './svg';

/** One picture for each character of the digit fonts, and the table that finds them. */
export function digitPictures(fonts: Record<string, DigitFont>): {
  pictures: Pictures;
  fonts: Record<string, PictureFont>;
} {
  const pictures: Pictures = {};
  const tables: Record<string, PictureFont> = {};
  for (const [name, { size, colour, outline, glyphs }] of Object.entries(fonts)) {
    const lineHeight = Math.ceil(size * 0.96);
    const table: PictureFont = { size, lineHeight, glyphs: {} };
    for (const [char, text] of Object.entries(glyphs)) {
      const wide = titleFont().outline(text, size).width;
      const width = Math.ceil(wide + size * 0.16);
      const frame = `font/${name}/${char}`;
      const layer = { text, x: width / 2, y: size * 0.8, size, colour, outline };
      pictures[frame] = { width, height: lineHeight, layers: [layer] };
      table.glyphs[char] = { frame, advance: Math.round((wide + size * 0.04) * 2) / 2 };
    }
    tables[name] = table;
  }
  return { pictures, fonts: tables };
}
