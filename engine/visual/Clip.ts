import type { Easing } from '../scene/Tween';
import type { Frame } from './Frame';

/** Numeric values, as used by callers and data. */
export const WrapMode = {
  /** The clip's own mode. */
  DEFAULT: 0,
  NORMAL: 1,
  LOOP: 2,
} as const;

export type TrackProperty =
  'x' | 'y' | 'scaleX' | 'scaleY' | 'angle' | 'opacity' | 'width' | 'height';

/** The animation of one value of a node. */
export interface ClipTrack {
  /** Relative to the player's node; empty = that node itself. */
  path?: string;
  property: TrackProperty;
  /** In order of time; the easing applies up to the next key. */
  keys: readonly (readonly [seconds: number, value: number, easing?: Easing])[];
}

/** Calls a method on the player's node when a frame is reached. */
export interface ClipCall {
  frame: number;
  method: string;
  args?: readonly unknown[];
}

export interface ClipData {
  name?: string;
  /** Frames per second. */
  rate?: number;
  /** In seconds; defaults to the length of the frames or tracks. */
  duration?: number;
  wrapMode?: number;
  /** Pictures for the node's sprite, one per frame; a missing one shows nothing. */
  frames?: readonly (Frame | null)[];
  tracks?: readonly ClipTrack[];
  calls?: readonly ClipCall[];
}

/** A recorded animation: a sequence of pictures, or changing values of nodes. */
export class Clip {
  readonly name: string;
  readonly rate: number;
  readonly duration: number;
  wrapMode: number;
  readonly frames: readonly (Frame | null)[];
  readonly tracks: readonly ClipTrack[];
  readonly calls: readonly ClipCall[];

  constructor(data: ClipData) {
    this.name = data.name ?? '';
    this.rate = data.rate ?? 60;
    this.wrapMode = data.wrapMode || WrapMode.NORMAL;
    this.frames = data.frames ?? [];
    this.tracks = data.tracks ?? [];
    this.calls = data.calls ?? [];
    const ends = this.tracks.map((track) => track.keys.at(-1)?.[0] ?? 0);
    const forFrames = this.rate > 0 ? this.frames.length / this.rate : 0;
    this.duration = data.duration ?? Math.max(forFrames, ...ends);
  }
}
