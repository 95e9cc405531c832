import type { Color } from '../../math/Color';
import type { Frame } from '../Frame';

export interface TextStyle {
  /** A name for `cssFont`. */
  readonly font: string;
  readonly size: number;
  readonly bold: boolean;
  /** null = the node's colour. */
  readonly color: Color | null;
  /** Width of the line around the characters; 0 = none. */
  readonly outline: number;
  readonly outlineColor: Color;
  /** How far below the text its copy in the outline's colour lies; 0 = none. */
  readonly shadow: number;
}

/** A stretch of text in one style on one line. */
export interface TextPiece {
  readonly kind: 'text';
  readonly text: string;
  readonly style: TextStyle;
  readonly x: number;
  /** Height of the line on which the letters stand. */
  readonly baseline: number;
  readonly width: number;
}

export interface PicturePiece {
  readonly kind: 'picture';
  readonly frame: Frame;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** A character of a bitmap font, which takes the node's colour. */
  readonly glyph: boolean;
}

/**
 * Text ready to be drawn, in design units from the node's top left corner, y down. A new text gives
 * a new object, so that the drawing sees by identity whether anything changed.
 */
export interface TextLayout {
  readonly width: number;
  readonly height: number;
  /** What the text itself takes, which may be less or more than the layout's box. */
  readonly textWidth: number;
  readonly textHeight: number;
  readonly pieces: readonly (TextPiece | PicturePiece)[];
  /** A word was longer than a line and had to be cut. */
  readonly cut: boolean;
}

export type HorizontalAlign = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'center' | 'bottom';
