import type { Frame } from '../Frame';

/** A font of the browser. */
export interface TypeFace {
  /** As in CSS, alternatives included. */
  family: string;
  weight: number;
  boldWeight: number;
}

/** Characters as pictures. */
export interface BitmapFont {
  name: string;
  /** Size at which the pictures have their own size. */
  size: number;
  lineHeight: number;
  glyphs: ReadonlyMap<string, { frame: Frame; advance: number }>;
}

const faces = new Map<string, TypeFace>();
const bitmapFonts = new Map<string, BitmapFont>();
const plain: TypeFace = { family: 'sans-serif', weight: 400, boldWeight: 700 };

/** Names a font for labels, such as "title" or "text". */
export function defineFont(name: string, face: TypeFace): void {
  faces.set(name, face);
}

export function defineBitmapFont(font: BitmapFont): void {
  bitmapFonts.set(font.name, font);
}

export function typeFace(name: string): TypeFace {
  return faces.get(name) ?? plain;
}

export function bitmapFont(name: string): BitmapFont | null {
  return bitmapFonts.get(name) ?? null;
}

/** For a canvas context. */
export function cssFont(name: string, size: number, bold = false): string {
  const { family, weight, boldWeight } = typeFace(name);
  return `${bold ? boldWeight : weight} ${size}px ${family}`;
}
