import { breakLines, type Run, runWidth } from './breakLines';
import type {
  HorizontalAlign,
  PicturePiece,
  TextLayout,
  TextPiece,
  VerticalAlign,
} from './TextLayout';

export interface ArrangeOptions {
  /** Lines wrap at this width, which is also that of the layout; 0 = as wide as the text. */
  readonly width: number;
  /** 0 = as high as the text. */
  readonly height: number;
  /** For text at `fontSize`; larger text makes its line higher. */
  readonly lineHeight: number;
  readonly fontSize: number;
  readonly align: HorizontalAlign;
  readonly vertical: VerticalAlign;
}

/** Letters look vertically centred when their baseline is this fraction of their size below the middle. */
const BELOW_MIDDLE = 0.35;
/** Share of the free space that goes before the text. */
export const PLACE = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 } as const;

/** Arranges runs of text and pictures in lines. */
export function arrange(runs: readonly Run[], options: ArrangeOptions): TextLayout {
  const { lines, cut } = breakLines(runs, options.width);
  const widths = lines.map((line) => line.reduce((sum, run) => sum + runWidth(run), 0));
  const heights = lines.map((line) => lineHeight(line, options));
  const textWidth = Math.ceil(Math.max(0, ...widths));
  const width = options.width || textWidth;
  const textHeight = heights.reduce((sum, height) => sum + height, 0);
  const height = options.height || textHeight;
  const pieces: (TextPiece | PicturePiece)[] = [];
  let top = (height - textHeight) * PLACE[options.vertical];
  for (const [i, line] of lines.entries()) {
    const lineHeight = heights[i] as number;
    const x = (width - (widths[i] as number)) * PLACE[options.align];
    placeLine(line, x, top + lineHeight / 2, pieces);
    top += lineHeight;
  }
  return { width, height, textWidth, textHeight, pieces, cut };
}

function largestText(line: readonly Run[], least: number): number {
  return line.reduce((size, run) => ('text' in run ? Math.max(size, run.style.size) : size), least);
}

function lineHeight(line: readonly Run[], { lineHeight, fontSize }: ArrangeOptions): number {
  const forText = (lineHeight * largestText(line, fontSize)) / fontSize;
  return line.reduce((most, run) => ('frame' in run ? Math.max(most, run.height) : most), forText);
}

function placeLine(
  line: readonly Run[],
  start: number,
  middle: number,
  pieces: (TextPiece | PicturePiece)[],
): void {
  const baseline = middle + largestText(line, 0) * BELOW_MIDDLE;
  let x = start;
  for (const run of line) {
    const width = runWidth(run);
    if ('frame' in run) {
      const { frame, height } = run;
      const y = middle - height / 2;
      pieces.push({ kind: 'picture', frame, x, y, width, height, glyph: false });
    } else if (run.text !== '') {
      pieces.push({ kind: 'text', text: run.text, style: run.style, x, baseline, width });
    }
    x += width;
  }
}
