import type { Layer } from '../Picture';

/** A sequence of pictures, drawn by a function of time. */
export interface Animation {
  /** The width and height of each picture in design units. */
  size: number | [width: number, height: number];
  frames: number;
  /** Pictures per second. */
  rate: number;
  /** Draws relative to the picture's centre. In a loop, the time starts again before 1. */
  draw(time: number): Layer[];
  loops?: boolean;
}

/** Animations by the path used to load them in the game. */
export type Animations = Record<string, Animation>;
