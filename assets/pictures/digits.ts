import { theme } from '../ui/theme';

/** Characters as pictures. */
export interface DigitFont {
  size: number;
  kinds: Digits[];
  /** Its pictures are packed with the battle's. */
  inBattle?: boolean;
}

/** Characters in one style. Each kind of number has its own set of characters. */
export interface Digits {
  colour: string;
  outline: string;
  /** If different from the font's. */
  size?: number;
  /** What each character shows. */
  glyphs: Record<string, string>;
  /** A badge behind each character, alternating between these colours. */
  badges?: string[];
  /** Each character shows its number as lit dots, out of five; 0 is hidden behind the next one. */
  dots?: true;
}

/** The ten characters from `first` on show 0 to 9. */
function digits(first: string): Record<string, string> {
  const start = first.charCodeAt(0);
  return Object.fromEntries(
    Array.from({ length: 10 }, (_, digit) => [String.fromCharCode(start + digit), String(digit)]),
  );
}

/** The level of a card in battle; the plant's own level is written "Lv.". */
function cardLevels(): Record<string, string> {
  const levels = [digits('0'), digits('l')].flatMap((font) => Object.entries(font).slice(1, 6));
  return { '@': '0', '#': '5', ...Object.fromEntries(levels) };
}

const white = { colour: theme.white, outline: theme.outline };
const plain: Digits = { ...white, glyphs: digits('l') };

export const digitFonts: Record<string, DigitFont> = {
  PLANT: { size: 34, kinds: [{ ...white, glyphs: digits('I') }] },
  LV: {
    size: 26,
    kinds: [{ colour: '#ffe14d', outline: theme.outline, glyphs: cardLevels(), dots: true }],
    inBattle: true,
  },
  NORMAL: {
    size: 30,
    kinds: [
      {
        ...white,
        glyphs: { ...plain.glyphs, '~': '+', ':': ':', '.': '.', '/': '/', K: 'K', M: 'M' },
      },
    ],
    inBattle: true,
  },
  MERGE: {
    size: 30,
    kinds: [{ ...white, glyphs: digits('I') }],
    inBattle: true,
  },
  HIT: {
    size: 48,
    kinds: [
      { colour: '#ffe14d', outline: '#b3230d', glyphs: digits('a') },
      { ...plain, size: 32 },
      { ...white, size: 32, glyphs: { ...digits('0'), '~': '+', $: 'Miss' } },
      { colour: '#ffb52e', outline: '#7a2a0d', size: 40, glyphs: { ...digits('Q'), '[': 'x' } },
    ],
    inBattle: true,
  },
};
