import type { Frame } from '../Frame';

/** A font of the browser. */
export interface TypeFace {
  /** As in CSS, fallbacks included. */
  family: string;
  weight: number;
  boldWeight: number;
}

/** Characters as pictures. */
export interface BitmapFont {
  name: string;
  /** The font size at which the pictures have their original size. */
  size: number;
  lineHeight: number;
  glyphs: ReadonlyMap<string, { frame: Frame; advance: number }>;
}

const faces = new Map<string, TypeFace>();
const bitmapFonts = new Map<string, BitmapFont>();
const plain: TypeFace = { family: 'sans-serif', weight: 400, boldWeight: 700 };

/** Registers a font for labels under a name such as "title" or "text". */
export function defineFont(name: string, face: TypeFace): void {
  faces.set(name, face);
}

/** Chinese, Japanese, Korean and their punctuation. */
const EASTERN = /[\u2e80-\ua4cf\uac00-\ud7a3\uf900-\ufaff\uff00-\uffef]/;
/** Loads the characters of a text. Resolves to whether some of them were missing before. */
type LoadEastern = (text: string) => Promise<boolean>;
let loadEastern: LoadEastern | null = null;

export const fontHooks = {
  /** Called when texts look different because a font has arrived. */
  arrived(): void {},
};

/** Fonts with thousands of characters are loaded in parts: only those that a text needs. */
export function defineEastern(load: LoadEastern): void {
  loadEastern = load;
}

export function fetchEastern(text: string): void {
  if (!loadEastern || !EASTERN.test(text)) return;
  loadEastern(text).then(
    (areNew) => areNew && fontHooks.arrived(),
    // If it fails, the next text requests it again.
    () => {},
  );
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

/** Font string for a canvas context. */
export function cssFont(name: string, size: number, bold = false): string {
  const { family, weight, boldWeight } = typeFace(name);
  return `${bold ? boldWeight : weight} ${size}px ${family}`;
}
