import { theme } from '../ui/theme';

/** Digits in pictures. Each kind writes them with characters of its own. */
export interface DigitFont {
  size: number;
  colour: string;
  outline: string;
  /** What is shown for each character. */
  glyphs: Record<string, string>;
}

/** The ten characters from `first` on show 0 to 9. */
function digits(first: string): Record<string, string> {
  const start = first.charCodeAt(0);
  return Object.fromEntries(
    Array.from({ length: 10 }, (_, digit) => [String.fromCharCode(start + digit), String(digit)]),
  );
}

const white = { colour: theme.white, outline: theme.outline };

export const digitFonts: Record<string, DigitFont> = {
  LV: { ...white, size: 26, glyphs: { ...digits('0'), '@': 'Lv.', '#': 'MAX' } },
  PLANT: { ...white, size: 34, glyphs: digits('I') },
  COMPOSE: {
    colour: '#ffe14d',
    outline: '#a3320d',
    size: 44,
    glyphs: { ...digits('Q'), '[': 'x' },
  },
  CRIT: { colour: '#ffd93d', outline: theme.outline, size: 46, glyphs: digits('a') },
  NORMAL: {
    ...white,
    size: 30,
    glyphs: { ...digits('l'), '@': 'Lv.', '~': '+', ':': ':', '.': '.', '/': '/' },
  },
};
