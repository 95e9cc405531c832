import { deserialize, serialize } from 'node:v8';
import type { Store } from './Store';

/** Whoever something is kept for: a player, or the whole server. */
export interface Owner {
  readonly id: string;
  readonly records: Records;
}

type Fields = Record<string, unknown>;

const hasFields = (value: unknown): value is Fields =>
  typeof value === 'object' &&
  value !== null &&
  ![Array, Map, Set, Date, Uint8Array].some((whole) => value instanceof whole);

/**
 * Puts what was stored into a state as it is made today: so it has its class again, and fields that are
 * newer than the record begin as they do for a new player.
 */
function revive<T>(made: T, stored: unknown): T {
  if (!hasFields(made) || !hasFields(stored)) return stored as T;
  for (const [name, value] of Object.entries(stored)) {
    (made as Fields)[name] = revive(made[name], value);
  }
  return made;
}

const isSame = (a: Uint8Array | undefined, b: Uint8Array) => !!a && Buffer.compare(a, b) === 0;

/** States of players and features on their way into the store and back. */
export class Records {
  /** What may have changed since the last `save`, by key. */
  private touched = new Map<string, () => object>();

  constructor(private readonly store: Store) {}

  /** What was stored, or `made` if that is nothing. */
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

  /** The next `save` looks whether the state has changed. */
  touch(key: string, state: () => object): void {
    this.touched.set(key, state);
  }

  /** Stores all changes at once. What fails is tried again with the next ones. */
  async save(): Promise<void> {
    const { touched } = this;
    this.touched = new Map();
    const changes = new Map<string, Uint8Array>();
    for (const [key, state] of touched) {
      try {
        const record = serialize(state());
        if (!isSame(this.store.get(key), record)) changes.set(key, record);
      } catch (error) {
        console.error(`'${key}' holds what can't be stored`, error);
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
