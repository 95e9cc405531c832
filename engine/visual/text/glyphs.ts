/*
 * Lays out bitmap font text as scaled pictures, one for each character the font has. Lines end
 * only at newlines; a given width aligns them but never wraps them. All line widths are summed
 * before placing, since alignment needs them.
 */
import { type ArrangeOptions, PLACE } from './arrange';
import type { BitmapFont } from './fonts';
import { measureText } from './measure';
import type { PicturePiece, TextLayout } from './TextLayout';

/** Arranges pictures of the characters in lines of the font's own height. Missing characters leave a gap. */
export function arrangeGlyphs(text: string, font: BitmapFont, options: ArrangeOptions): TextLayout {
  // A font of size 32 shown at 24 gives 0.75, so its line height of 40 becomes 30.
  const scale = options.fontSize / font.size;
  const lineHeight = font.lineHeight * scale;
  const lines = text.split('\n');
  const advance = (char: string) => {
    const glyph = font.glyphs.get(char);
    return glyph ? glyph.advance * scale : measureText(char, 'text', options.fontSize);
  };
  const widths = lines.map((line) => [...line].reduce((sum, char) => sum + advance(char), 0));
  const textWidth = Math.ceil(Math.max(0, ...widths));
  const textHeight = lines.length * lineHeight;
  const width = options.width || textWidth;
  const height = options.height || textHeight;
  const pieces: PicturePiece[] = [];
  let y = (height - textHeight) * PLACE[options.vertical];
  for (const [i, line] of lines.entries()) {
    let x = (width - (widths[i] as number)) * PLACE[options.align];
    for (const char of line) {
      const frame = font.glyphs.get(char)?.frame;
      if (frame) {
        const size = { width: frame.width * scale, height: frame.height * scale };
        pieces.push({ kind: 'picture', frame, x, y, ...size, glyph: true });
      }
      x += advance(char);
    }
    y += lineHeight;
  }
  return { width, height, textWidth, textHeight, pieces, cut: false };
}
