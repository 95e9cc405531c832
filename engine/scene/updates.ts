/*
 * Keeps the ordered lists of components whose `update` or `lateUpdate` is called each frame. `add`
 * only queues an entry, and the next `run` merges the queue before calling the hooks, so a
 * component added by a hook waits for the following run. An entry is removed by setting `alive` to
 * false from outside; `run` skips it and filters it out after the loop.
 */
import { raise } from '../core/errors';
import type { Component } from './Component';

type Hook = (component: Component, dt: number) => void;

export interface UpdateEntry {
  readonly component: Component;
  readonly order: number;
  alive: boolean;
}

/** Calls one hook on all running components, by order number, then by order of activation. */
export class UpdateList {
  private entries: UpdateEntry[] = [];
  private added: UpdateEntry[] = [];

  constructor(private readonly hook: Hook) {}

  /** Takes effect from the next run. */
  add(component: Component, order: number): UpdateEntry {
    const entry = { component, order, alive: true };
    this.added.push(entry);
    return entry;
  }

  run(dt: number): void {
    this.merge();
    let ended = false;
    for (const entry of this.entries) {
      if (!entry.alive) {
        ended = true;
        continue;
      }
      try {
        this.hook(entry.component, dt);
      } catch (error) {
        raise(error);
      }
    }
    if (ended) this.entries = this.entries.filter((entry) => entry.alive);
  }

  private merge(): void {
    if (this.added.length === 0) return;
    let last = this.entries.at(-1)?.order ?? Number.NEGATIVE_INFINITY;
    let unsorted = false;
    for (const entry of this.added) {
      if (!entry.alive) continue;
      // Sorting is needed only if an order number drops, as when 0 follows 5. The sort is stable,
      // so equal numbers keep their order of activation.
      unsorted ||= entry.order < last;
      last = entry.order;
      this.entries.push(entry);
    }
    this.added = [];
    if (unsorted) this.entries.sort((a, b) => a.order - b.order);
  }
}

export const updates = new UpdateList((component, dt) => component.update(dt));
export const lateUpdates = new UpdateList((component, dt) => component.lateUpdate(dt));
