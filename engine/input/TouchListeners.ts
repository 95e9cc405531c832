import { raise } from '../core/errors';
import type { TouchEvent, TouchType } from './TouchEvent';

export type TouchHandler = (event: TouchEvent) => void;

export interface TouchListenerOptions {
  /** Hears the touch on its way down, before the target. */
  capture?: boolean;
  /** Runs before listeners without it: for the engine's own widgets. */
  widget?: boolean;
  /** Goes on hearing the true events after a scroll view has taken the finger: for scroll views. */
  exempt?: boolean;
}

interface Listener extends TouchListenerOptions {
  readonly type: TouchType;
  readonly handler: TouchHandler;
  readonly target: unknown;
  removed: boolean;
}

/** The touch listeners of a node. There are none without a listener, so the switch starts anew with the first. */
export class TouchListeners {
  /** Whether touches that this node takes are kept from the nodes beneath. */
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

  /** Runs the listeners of one step, each guarded alone. */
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
