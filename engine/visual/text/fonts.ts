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

/** Chinese, Japanese, Korean and their punctuation. */
const EASTERN = /[\u2e80-\ua4cf\uac00-\ud7a3\uf900-\ufaff\uff00-\uffef]/;
/** Loads the characters of a text. The answer tells whether some of them weren't there yet. */
type LoadEastern = (text: string) => Promise<boolean>;
let loadEastern: LoadEastern | null = null;

export const fontHooks = {
  /** Texts look different now. */
  arrived(): void {},
};

/** Of fonts with thousands of characters only those are fetched that a text has. */
export function defineEastern(load: LoadEastern): void {
  loadEastern = load;
}

export function fetchEastern(text: string): void {
  if (!loadEastern || !EASTERN.test(text)) return;
  loadEastern(text).then(
    (areNew) => areNew && fontHooks.arrived(),
    // What got lost is asked for again with the next text.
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

/** For a canvas context. */
export function cssFont(name: string, size: number, bold = false): string {
  const { family, weight, boldWeight } = typeFace(name);
  return `${bold ? boldWeight : weight} ${size}px ${family}`;
}
