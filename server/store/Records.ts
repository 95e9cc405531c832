import { deserialize, serialize } from 'node:v8';
import type { Store } from './Store';

/** The owner of a state: a player, or the whole server. */
export interface Owner {
  readonly id: string;
  readonly records: Records;
  /** The number of midnights so far. */
  readonly day: number;
}

type Fields = Record<string, unknown>;

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Whether it is neither a list nor anything else that is stored as a whole. */
export const hasFields = (value: unknown): value is Fields =>
  isObject(value) && ![Array, Map, Set, Date, Uint8Array].some((whole) => value instanceof whole);

const hasClass = (value: unknown): value is Fields =>
  hasFields(value) && ![Object.prototype, null].includes(Object.getPrototypeOf(value));

/**
 * Restores a stored state into a newly created one: so it has its class again, and fields newer
 * than the record start as for a new player. Anything deeper is restored as it was.
 */
function revive<T>(made: T, stored: unknown): T {
  if (!hasFields(made) || !hasFields(stored)) return stored as T;
  for (const [name, value] of Object.entries(stored)) {
    const field = made[name];
    if (value === undefined) delete made[name];
    else (made as Fields)[name] = hasClass(field) ? revive(field, value) : value;
  }
  return made;
}

/** The name of a class in it that would be lost: nothing recreates nested instances. */
function classIn(value: unknown, isMadeAnew = true): string | undefined {
  if (!isObject(value) || value instanceof Date || value instanceof Uint8Array) return undefined;
  if (hasClass(value) && !isMadeAnew) return value.constructor.name;
  const goesOn = isMadeAnew && hasFields(value);
  const parts = value instanceof Map ? [...value].flat() : Object.values(value);
  for (const part of value instanceof Set ? value : parts) {
    const found = classIn(part, goesOn && hasClass(part));
    if (found) return found;
  }
  return undefined;
}

const isSame = (a: Uint8Array | undefined, b: Uint8Array) => !!a && Buffer.compare(a, b) === 0;

/** Saves and loads the states of players and features. */
export class Records {
  /** What may have changed since the last `save`, by key. */
  private touched = new Map<string, () => object>();

  constructor(private readonly store: Store) {}

  has(key: string): boolean {
    return this.store.get(key) !== undefined;
  }

  /** The stored state, or `made` if there is none. */
  load<T extends object>(key: string, made: T): T {
    const record = this.store.get(key);
    return record ? revive(made, deserialize(record)) : made;
  }

  *loadAll<T extends object>(prefix: string, make: (stored: T) => T): Iterable<T> {
    for (const [, record] of this.store.scan(prefix)) {
      const stored = deserialize(record) as T;
      yield revive(make(stored), stored);
    }
  }

  /** The next `save` checks whether the state has changed. */
  touch(key: string, state: () => object): void {
    this.touched.set(key, state);
  }

  /** Stores all changes at once. Failed ones are retried with the next. */
  async save(): Promise<void> {
    const { touched } = this;
    this.touched = new Map();
    const changes = new Map<string, Uint8Array>();
    for (const [key, state] of touched) {
      try {
        const whole = state();
        const record = serialize(whole);
        if (isSame(this.store.get(key), record)) continue;
        changes.set(key, record);
        const lost = classIn(whole);
        if (lost)
          console.error(
            `'${key}' holds a ${lost} too deep inside: it will be loaded without its class`,
          );
      } catch (error) {
        console.error(`'${key}' holds something that can't be stored`, error);
      }
    }
    if (changes.size === 0) return;
    try {
      await this.store.write(changes);
    } catch (error) {
      this.touched = new Map([...touched, ...this.touched]);
      throw error;
    }
  }
}
