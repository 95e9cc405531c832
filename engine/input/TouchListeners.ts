import { raise } from '../core/errors';
import type { TouchEvent, TouchType } from './TouchEvent';

export type TouchHandler = (event: TouchEvent) => void;

export interface TouchListenerOptions {
  /** Hears the touch on its way down, before the target does. */
  capture?: boolean;
  /** Runs before listeners without this flag: for the engine's own widgets. */
  widget?: boolean;
  /** Keeps hearing the real events after a scroll view has taken over the finger: for scroll views. */
  exempt?: boolean;
}

interface Listener extends TouchListenerOptions {
  readonly type: TouchType;
  readonly handler: TouchHandler;
  readonly target: unknown;
  removed: boolean;
}

/**
 * The touch listeners of a node. The object exists only while there are listeners, so `swallow` is
 * reset with the first new one.
 */
export class TouchListeners {
  /** Whether touches handled by this node are hidden from the nodes beneath it. */
  swallow = true;
  private list: readonly Listener[] = [];

  get empty(): boolean {
    return this.list.length === 0;
  }

  hasCapture(): boolean {
    return this.list.some((listener) => listener.capture);
  }

  add(
    type: TouchType,
    handler: TouchHandler,
    target?: unknown,
    options?: TouchListenerOptions,
  ): void {
    if (this.list.some((known) => same(known, type, handler, target, options))) return;
    const listener = { ...options, type, handler, target, removed: false };
    const at = options?.widget ? this.list.findIndex((known) => !known.widget) : -1;
    const list = [...this.list];
    list.splice(at < 0 ? list.length : at, 0, listener);
    this.list = list;
  }

  remove(
    type: TouchType,
    handler: TouchHandler,
    target?: unknown,
    options?: TouchListenerOptions,
  ): void {
    this.drop((known) => same(known, type, handler, target, options));
  }

  removeTarget(target: unknown): void {
    this.drop((known) => known.target === target);
  }

  /** Runs the listeners of one step, each guarded separately. */
  deliver(event: TouchEvent, capture: boolean, exempt: boolean): void {
    for (const listener of this.list) {
      if (listener.removed || listener.type !== event.type) continue;
      if (!!listener.capture !== capture || !!listener.exempt !== exempt) continue;
      try {
        listener.handler.call(listener.target, event);
      } catch (error) {
        raise(error);
      }
    }
  }

  private drop(matches: (listener: Listener) => boolean): void {
    for (const listener of this.list) if (matches(listener)) listener.removed = true;
    this.list = this.list.filter((listener) => !listener.removed);
  }
}

function same(
  known: Listener,
  type: TouchType,
  handler: TouchHandler,
  target: unknown,
  options?: TouchListenerOptions,
): boolean {
  return (
    known.type === type &&
    known.handler === handler &&
    known.target === target &&
    !!known.capture === !!options?.capture
  );
}
