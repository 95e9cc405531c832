import type { Easing } from '../scene/Tween';
import type { Frame } from './Frame';

/** Values as callers and data name them. */
export const WrapMode = {
  /** The clip's own. */
  DEFAULT: 0,
  NORMAL: 1,
  LOOP: 2,
} as const;

export type TrackProperty =
  'x' | 'y' | 'scaleX' | 'scaleY' | 'angle' | 'opacity' | 'width' | 'height';

/** How one value of a node moves. */
export interface ClipTrack {
  /** Below the player's node; empty = that node itself. */
  path?: string;
  property: TrackProperty;
  /** In order of time; the easing leads to the next key. */
  keys: readonly (readonly [seconds: number, value: number, easing?: Easing])[];
}

/** Calls a method of the player's node when a frame is reached. */
export interface ClipCall {
  frame: number;
  method: string;
  args?: readonly unknown[];
}

export interface ClipData {
  name?: string;
  /** Frames per second. */
  rate?: number;
  /** In seconds; without it the time that frames or tracks take. */
  duration?: number;
  wrapMode?: number;
  /** Pictures for the node's sprite, one a frame; a missing one shows nothing. */
  frames?: readonly (Frame | null)[];
  tracks?: readonly ClipTrack[];
  calls?: readonly ClipCall[];
}

/** A recorded movement: pictures that follow each other, or values of nodes. */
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
