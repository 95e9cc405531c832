import type { Color } from '../../math/Color';
import type { Frame } from '../Frame';

export interface TextStyle {
  /** A font name, as taken by `cssFont`. */
  readonly font: string;
  readonly size: number;
  readonly bold: boolean;
  /** null = the node's colour. */
  readonly color: Color | null;
  /** Width of the outline around the characters; 0 = none. */
  readonly outline: number;
  readonly outlineColor: Color;
  /** Distance of the shadow below the text, drawn in the outline's colour; 0 = none. */
  readonly shadow: number;
}

/** A run of text in one style on one line. */
export interface TextPiece {
  readonly kind: 'text';
  readonly text: string;
  readonly style: TextStyle;
  readonly x: number;
  /** Position of the line on which the letters stand. */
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
 * Text ready to be drawn, in design units from the node's top left corner, y down. Every new text
 * creates a new object, so that the renderer can detect changes by identity.
 */
export interface TextLayout {
  readonly width: number;
  readonly height: number;
  /** Size of the text itself, which may be less or more than the layout's box. */
  readonly textWidth: number;
  readonly textHeight: number;
  readonly pieces: readonly (TextPiece | PicturePiece)[];
  /** A word was longer than a line and had to be split. */
  readonly cut: boolean;
}

export type HorizontalAlign = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'center' | 'bottom';
