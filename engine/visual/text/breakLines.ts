import type { Frame } from '../Frame';
import { isWide, measureText } from './measure';
import type { TextStyle } from './TextLayout';

export interface TextRun {
  readonly text: string;
  readonly style: TextStyle;
}

export interface PictureRun {
  readonly frame: Frame;
  readonly width: number;
  readonly height: number;
}

export type Run = TextRun | PictureRun;

/** Lines of runs; no run extends past the end of a line. */
export interface Lines {
  readonly lines: Run[][];
  readonly cut: boolean;
}

const NOT_FIRST = new Set(',.!?:;%)]}\'"，。！？：；、）》」』】”’…％');
const NOT_LAST = new Set('([{（《「『【“‘');

function mayBreak(before: string, after: string): boolean {
  if (before === ' ' || after === ' ') return after !== ' ';
  if (NOT_FIRST.has(after) || NOT_LAST.has(before)) return false;
  return isWide(before) || isWide(after);
}

export function runWidth(run: Run): number {
  if ('frame' in run) return run.width;
  const { font, size, bold } = run.style;
  return measureText(run.text, font, size, bold);
}

function widthOf(runs: readonly Run[]): number {
  let width = 0;
  for (const run of runs) width += runWidth(run);
  return width;
}

/** Adds a run to the end of a line, merging it with the last one if the style is the same. */
function append(line: Run[], run: Run): void {
  const last = line.at(-1);
  if (last && 'text' in last && 'text' in run && last.style === run.style) {
    line[line.length - 1] = { text: last.text + run.text, style: run.style };
  } else line.push(run);
}

function paragraphs(runs: readonly Run[]): Run[][] {
  let current: Run[] = [];
  const all = [current];
  for (const run of runs) {
    if ('frame' in run) {
      current.push(run);
      continue;
    }
    for (const [i, text] of run.text.split('\n').entries()) {
      if (i > 0) {
        current = [];
        all.push(current);
      }
      // An empty text still gives its line a height.
      if (text !== '' || current.length === 0) current.push({ text, style: run.style });
    }
  }
  return all;
}

/** Splits into units that stay together on a line; the style may change within a word. */
function words(paragraph: readonly Run[]): Run[][] {
  const all: Run[][] = [];
  let word: Run[] = [];
  let before = '';
  const add = (char: string, run: Run) => {
    if (before !== '' && mayBreak(before, char)) {
      all.push(word);
      word = [];
    }
    append(word, run);
    before = char;
  };
  for (const run of paragraph) {
    // For line breaking, a picture counts as a Chinese character.
    if ('frame' in run) add('图', run);
    else for (const char of run.text) add(char, { text: char, style: run.style });
  }
  if (word.length > 0) all.push(word);
  return all;
}

function withoutEndSpace(runs: readonly Run[]): Run[] {
  const last = runs.at(-1);
  if (!last || 'frame' in last || !last.text.endsWith(' ')) return [...runs];
  return [...runs.slice(0, -1), { text: last.text.trimEnd(), style: last.style }];
}

function characters(word: readonly Run[]): Run[] {
  return word.flatMap((run): Run[] =>
    'frame' in run ? [run] : [...run.text].map((text) => ({ text, style: run.style })),
  );
}

/** Breaks at newlines, and where a line would exceed `limit` (0 = none). */
export function breakLines(runs: readonly Run[], limit: number): Lines {
  const lines: Run[][] = [];
  let cut = false;
  for (const paragraph of paragraphs(runs)) {
    if (limit <= 0 || widthOf(paragraph) <= limit) lines.push(paragraph);
    else cut = breakParagraph(paragraph, limit, lines) || cut;
  }
  return { lines, cut };
}

/** Returns whether a word had to be split. */
function breakParagraph(paragraph: readonly Run[], limit: number, lines: Run[][]): boolean {
  let line: Run[] = [];
  let width = 0;
  let cut = false;
  const endLine = () => {
    if (line.length > 0) lines.push(withoutEndSpace(line));
    line = [];
    width = 0;
  };
  const place = (part: readonly Run[]) => {
    if (width + widthOf(withoutEndSpace(part)) > limit) endLine();
    for (const run of part) append(line, run);
    width += widthOf(part);
  };
  for (const word of words(paragraph)) {
    if (widthOf(withoutEndSpace(word)) <= limit) {
      place(word);
      continue;
    }
    cut = true;
    endLine();
    for (const char of characters(word)) place([char]);
  }
  endLine();
  return cut;
}
