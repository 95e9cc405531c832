import { cssFont, fetchEastern } from './fonts';
import { textCanvas } from './textCanvas';

export type Measure = (text: string, font: string, size: number, bold: boolean) => number;

const WIDE =
  /[\u1100-\u115f\u2e80-\ua4cf\uac00-\ud7a3\uf900-\ufaff\ufe30-\ufe4f\uff00-\uff60\uffe0-\uffe6\u{1f000}-\u{1faff}]/u;

/** Whether a character is as wide as it is high: Chinese, Japanese, Korean and their punctuation. */
export function isWide(char: string): boolean {
  return char > '\u10ff' && WIDE.test(char);
}

/** For use without a browser: wide characters are as wide as the font size, all others half as wide. */
export function measureByTable(text: string, _font: string, size: number): number {
  let halves = 0;
  for (const char of text) halves += isWide(char) ? 2 : 1;
  return (halves * size) / 2;
}

function measureByCanvas(): Measure | null {
  if (typeof document === 'undefined') return null;
  const next = textCanvas();
  return (text, font, size, bold) => {
    const context = next();
    if (!context) return measureByTable(text, font, size);
    context.font = cssFont(font, size, bold);
    return context.measureText(text).width;
  };
}

/** Widths scale with the font size, so they are measured at one size only. */
const SIZE = 100;
const MOST = 5000;
const known = new Map<string, Map<string, number>>();
let count = 0;
let measure: Measure | null = null;

/** Replaces the measuring function; null restores the default. */
export function useMeasure(replacement: Measure | null): void {
  measure = replacement;
  forgetMeasures();
}

/** Call when fonts have arrived: earlier measurements are no longer valid. */
export function forgetMeasures(): void {
  known.clear();
  count = 0;
}

/** Width of a single line of text, in design units. */
export function measureText(text: string, font: string, size: number, bold = false): number {
  if (text === '') return 0;
  const key = bold ? `${font}*` : font;
  const width = known.get(key)?.get(text) ?? remember(key, text, font, bold);
  return (width * size) / SIZE;
}

function remember(key: string, text: string, font: string, bold: boolean): number {
  if (count >= MOST) forgetMeasures();
  count++;
  fetchEastern(text);
  measure ??= measureByCanvas() ?? measureByTable;
  const width = measure(text, font, SIZE, bold);
  let widths = known.get(key);
  if (!widths) {
    widths = new Map();
    known.set(key, widths);
  }
  widths.set(text, width);
  return width;
}
