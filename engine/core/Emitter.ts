import { EngineObject } from './EngineObject';
import { raise } from './errors';

// biome-ignore lint/suspicious/noExplicitAny: handlers of every event share one table
export type Handler = (...args: any[]) => void;

declare const brings: unique symbol;

/** The name of an event, typed by its arguments: `emit`, `on` and `once` are checked against it. */
export type EventName<Args extends unknown[] = unknown[]> = string & { readonly [brings]: Args };

/** The arguments an event's handlers receive; any at all if its name isn't typed. */
export type EventArgs<Name> = Name extends EventName<infer Args> ? Args : Parameters<Handler>;

/** `DELETE_MAIL: event<[id: number]>('DELETE_MAIL')` */
export function event<Args extends unknown[] = []>(name: string): EventName<Args> {
  return name as EventName<Args>;
}

/** A family of events, one per id: `UPDATE_(id)` is the name of the event for `id`. */
export function eventFamily<Args extends unknown[] = []>(
  prefix: string,
): (id: number | string) => EventName<Args> {
  return (id) => event<Args>(prefix + id);
}

interface Listener {
  readonly handler: Handler;
  readonly target: unknown;
  readonly once: boolean;
  removed: boolean;
}

const NONE: readonly Listener[] = [];

/**
 * Named events, delivered synchronously in order of registration. The same handler with the same
 * target counts once. An exception in a handler propagates to the caller of `emit`.
 */
export class Emitter<Names extends string = string> {
  private readonly lists = new Map<string, readonly Listener[]>();

  /** Returns the handler, as `once` does, for use with `off`. */
  on<Name extends Names>(
    name: Name,
    handler: (...args: EventArgs<Name>) => void,
    target?: unknown,
  ): Handler {
    this.add(name, handler, target, false);
    return handler;
  }

  once<Name extends Names>(
    name: Name,
    handler: (...args: EventArgs<Name>) => void,
    target?: unknown,
  ): Handler {
    this.add(name, handler, target, true);
    return handler;
  }

  off(name: Names, handler: Handler, target?: unknown): void {
    this.remove(name, (listener) => listener.handler === handler && listener.target === target);
  }

  /** Removes all listeners of one event. */
  clear(name: Names): void {
    this.remove(name, () => true);
  }

  offTarget(target: unknown): void {
    for (const name of [...this.lists.keys()]) {
      this.remove(name, (listener) => listener.target === target);
    }
  }

  /** Removes the listeners of one event that were added with `once`. */
  offOnce(name: Names): void {
    this.remove(name, (listener) => listener.once);
  }

  has(name: Names): boolean {
    return this.lists.has(name);
  }

  /** Number of listeners across all events; if it keeps growing, there is a leak. */
  get size(): number {
    return [...this.lists.values()].reduce((sum, list) => sum + list.length, 0);
  }

  emit<Name extends Names>(name: Name, ...args: EventArgs<Name>): void {
    for (const listener of this.lists.get(name) ?? NONE) this.call(name, listener, args);
  }

  /** Like `emit`, but an exception in a handler is reported and the remaining handlers still run. */
  emitGuarded<Name extends Names>(name: Name, ...args: EventArgs<Name>): void {
    for (const listener of this.lists.get(name) ?? NONE) {
      try {
        this.call(name, listener, args);
      } catch (error) {
        raise(error);
      }
    }
  }

  private call(name: string, listener: Listener, args: unknown[]): void {
    if (listener.removed) return;
    if (listener.once) this.remove(name, (other) => other === listener);
    listener.handler.apply(listener.target, args);
  }

  private add(name: string, handler: Handler, target: unknown, once: boolean): void {
    const list = this.lists.get(name) ?? NONE;
    if (list.some((known) => known.handler === handler && known.target === target)) return;
    if (target instanceof EngineObject && !target.noteSubscription(this)) return;
    this.lists.set(name, [...list, { handler, target, once, removed: false }]);
  }

  private remove(name: string, matches: (listener: Listener) => boolean): void {
    const list = this.lists.get(name);
    if (!list?.some(matches)) return;
    const kept: Listener[] = [];
    for (const listener of list) {
      if (matches(listener)) listener.removed = true;
      else kept.push(listener);
    }
    if (kept.length > 0) this.lists.set(name, kept);
    else this.lists.delete(name);
  }
}

/** The engine's own events: page and frame events, and messages from native code. */
export const engineEvents = new Emitter();

export const EngineEvent = {
  AFTER_UPDATE: 'after update',
  HIDDEN: 'hidden',
  SHOWN: 'shown',
  /** The device is online again. */
  ONLINE: 'online',
  KEY_DOWN: 'key down',
  /** The visible size changed: the window was resized or the device rotated. */
  RESIZED: 'resized',
} as const;
