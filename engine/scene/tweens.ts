import { clock } from '../core/clock';
import { raise } from '../core/errors';
import type { Node } from './Node';

/** A part of a movement. It reads its start values when it begins, and can be run again after it ends. */
export interface Step {
  /** Returns the time left over when it ends, or a negative number while it is running. */
  advance(run: Running, dt: number): number;
  /** Sets the node to the final values without calling any callbacks. */
  finish(node: Node): void;
}

export interface Running {
  readonly node: Node;
  readonly step: Step;
  /** The frame it was started in: it starts counting in the next one. */
  readonly frame: number;
  stopped: boolean;
}

let running: Running[] = [];

export function startTween(node: Node, step: Step): Running {
  const entry = { node, step, frame: clock.frame, stopped: node.destroyed };
  if (entry.stopped) return entry;
  running.push(entry);
  node.tweening++;
  return entry;
}

export function stopTween(entry: Running): void {
  if (entry.stopped) return;
  entry.stopped = true;
  entry.node.tweening--;
}

export function stopTweens(node: Node): void {
  if (node.tweening === 0) return;
  for (const entry of running) if (entry.node === node) stopTween(entry);
}

/** Jumps to the end of the node's tweens; endless ones just stop. */
export function finishTweens(node: Node): void {
  if (node.tweening === 0) return;
  for (const entry of running) {
    if (entry.node !== node || entry.stopped) continue;
    stopTween(entry);
    entry.step.finish(node);
  }
}

export function runTweens(dt: number): void {
  const count = running.length;
  let ended = false;
  for (let i = 0; i < count; i++) {
    const entry = running[i] as Running;
    if (!entry.stopped && entry.node.live && entry.frame !== clock.frame) {
      try {
        if (entry.step.advance(entry, dt) >= 0) stopTween(entry);
      } catch (error) {
        raise(error);
      }
    }
    ended ||= entry.stopped;
  }
  if (ended) running = running.filter((entry) => !entry.stopped);
}
