import type { Layer } from '../Picture';

/** Pictures that follow each other, drawn by a function of time. */
export interface Animation {
  /** Width and height of each picture in design units. */
  size: number | [width: number, height: number];
  frames: number;
  /** Pictures a second. */
  rate: number;
  /** Around the middle of the picture. A loop's time stays below 1, where it begins again. */
  draw(time: number): Layer[];
  loops?: boolean;
}

/** Animations by the path under which the game loads them. */
export type Animations = Record<string, Animation>;
