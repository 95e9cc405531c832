import { readFileSync } from 'node:fs';
import { create, type Font } from 'fontkit';

/** A line of text as an SVG path on its baseline. */
export interface TextOutline {
  path: string;
  /** Where the next letter begins. */
  width: number;
}

/**
 * Draws text from the font's own outlines, so that it looks the same on every machine, whatever
 * fonts are installed.
 */
export class FontOutlines {
  private readonly font: Font;

  constructor(file: string) {
    const font = create(readFileSync(file));
    if (!('layout' in font)) throw new Error(`${file} holds several fonts`);
    this.font = font;
  }

  has(char: string): boolean {
    return this.font.hasGlyphForCodePoint(char.codePointAt(0) ?? 0);
  }

  outline(text: string, size: number, from = 0): TextOutline {
    const scale = size / this.font.unitsPerEm;
    const { glyphs, positions } = this.font.layout(text);
    let width = from;
    let path = '';
    for (const [i, glyph] of glyphs.entries()) {
      path += glyph.path.transform(scale, 0, 0, -scale, width, 0).toSVG();
      width += (positions[i]?.xAdvance ?? 0) * scale;
    }
    return { path, width };
  }
}
