/** What `pictures.json` holds: where each picture lies on the atlas pages. */
export interface PictureIndex {
  /** Changes with every change of a picture. */
  version: string;
  /** Pixels per design unit, on pages without a scale of their own. */
  scale: number;
  pages: PicturePage[];
  frames: Record<string, PictureFrame>;
  fonts: Record<string, PictureFont>;
  /** The file of the clip index, and the animations that it holds. */
  clips?: { file: string; paths: string[] };
}

export interface PicturePage {
  file: string;
  width: number;
  height: number;
  /** Pixels per design unit, where it isn't the index's. Large backgrounds have fewer. */
  scale?: number;
}

export interface PictureFrame {
  page: number;
  /** The trimmed picture on the page, in pixels. */
  x: number;
  y: number;
  w: number;
  h: number;
  /** Transparent margins that were trimmed away, in design units. */
  left: number;
  top: number;
  /** Full size, in design units. */
  width: number;
  height: number;
  /** Left, top, right and bottom part that keep their size when stretched, in design units. */
  border?: [number, number, number, number];
}

/** Digits as pictures. Every frame of a font has the height of its line. */
export interface PictureFont {
  /** Size of the text that the pictures show. */
  size: number;
  lineHeight: number;
  glyphs: Record<string, PictureGlyph>;
}

export interface PictureGlyph {
  frame: string;
  /** Way to the next glyph, a little less than the frame's width: outlines overlap. */
  advance: number;
}

/** The clip index: where the pictures of each animation lie on the same pages. */
export type ClipIndex = Record<string, FrameClip>;

export interface FrameClip {
  /** Pictures a second. */
  rate: number;
  loops?: boolean;
  frames: PictureFrame[];
}
