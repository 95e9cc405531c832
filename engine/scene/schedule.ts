import { clock } from '../core/clock';
import { raise } from '../core/errors';
import type { Component } from './Component';

interface Entry {
  readonly owner: Component;
  readonly callback: () => void;
  readonly interval: number;
  readonly repeat: boolean;
  /** The frame it was created in: it starts counting in the next one. */
  readonly frame: number;
  elapsed: number;
  cancelled: boolean;
}

/** Frame times are fractions that may add up to slightly less than whole seconds. */
const ROUNDING = 1e-6;

let entries: Entry[] = [];

/** One timer per function: scheduling it again restarts the timer. */
export function schedule(
  owner: Component,
  callback: () => void,
  interval: number,
  repeat: boolean,
): void {
  if (owner.destroyed) return;
  unschedule(owner, callback);
  const frame = clock.frame;
  entries.push({ owner, callback, interval, repeat, frame, elapsed: 0, cancelled: false });
  owner.scheduled++;
}

function cancel(entry: Entry): void {
  if (entry.cancelled) return;
  entry.cancelled = true;
  entry.owner.scheduled--;
}

export function unschedule(owner: Component, callback?: () => void): void {
  if (owner.scheduled === 0) return;
  for (const entry of entries) {
    if (entry.owner === owner && (!callback || entry.callback === callback)) cancel(entry);
  }
}

export function runSchedules(dt: number): void {
  const count = entries.length;
  let cancelled = 0;
  for (let i = 0; i < count; i++) {
    const entry = entries[i] as Entry;
    if (entry.cancelled) cancelled++;
    else if (entry.owner.running && entry.frame !== clock.frame) advance(entry, dt);
  }
  if (cancelled > 0) entries = entries.filter((entry) => !entry.cancelled);
}

/** Missed whole intervals are dropped. */
function leftOver(elapsed: number, interval: number): number {
  return interval > 0 ? Math.max(0, elapsed - interval) % interval : 0;
}

function advance(entry: Entry, dt: number): void {
  entry.elapsed += dt;
  if (entry.elapsed + ROUNDING < entry.interval) return;
  if (entry.repeat) entry.elapsed = leftOver(entry.elapsed, entry.interval);
  else cancel(entry);
  try {
    entry.callback.call(entry.owner);
  } catch (error) {
    raise(error);
  }
}
