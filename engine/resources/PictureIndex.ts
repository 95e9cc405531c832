/** Contents of `pictures.json`: where each picture is on the atlas pages. */
export interface PictureIndex {
  /** Changes whenever a picture does. */
  version: string;
  /** Pixels per design unit, for pages without a scale of their own. */
  scale: number;
  pages: PicturePage[];
  frames: Record<string, PictureFrame>;
  fonts: Record<string, PictureFont>;
  /** The file with the clip index, and the animations in it. */
  clips?: { file: string; paths: string[] };
}

export interface PicturePage {
  file: string;
  width: number;
  height: number;
  /** Pixels per design unit, if different from the index's. Large backgrounds have fewer. */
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
  /** Left, top, right and bottom margins that keep their size when stretched, in design units. */
  border?: [number, number, number, number];
}

/** Digits as pictures. Every frame of a font is as high as its line. */
export interface PictureFont {
  /** Font size of the text in the pictures. */
  size: number;
  lineHeight: number;
  glyphs: Record<string, PictureGlyph>;
}

export interface PictureGlyph {
  frame: string;
  /** Distance to the next glyph, slightly less than the frame's width since outlines overlap. */
  advance: number;
}

/** The clip index: where the frames of each animation are, on the same pages. */
export type ClipIndex = Record<string, FrameClip>;

export interface FrameClip {
  /** Frames per second. */
  rate: number;
  loops?: boolean;
  frames: PictureFrame[];
}
