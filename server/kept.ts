import type { Player } from './Player';
import { hasFields, type Owner } from './store/Records';

/** Everything that features keep, by name. */
export const keepers = new Map<string, (owner: never) => object>();

/** What is kept under one name, for each owner. */
export interface Shelf<T extends object, O extends Owner> {
  get(owner: O): T;
  /** For reading only: the state isn't checked for changes. */
  look(owner: O): Readonly<T>;
  /** Replaces the old state with a new one. */
  renew(owner: O): void;
  /** Whether the store has anything about this owner. */
  isStored(owner: O): boolean;
}

/**
 * Deleted fields are stored as undefined; otherwise the next start would fill them with their
 * initial values.
 */
function withGaps(state: object, fields: readonly string[]): object {
  const gaps = fields.filter((name) => !(name in state));
  if (gaps.length === 0) return state;
  return { ...state, ...Object.fromEntries(gaps.map((name) => [name, undefined])) };
}

export function shelf<T extends object, O extends Owner>(
  name: string,
  make: (owner: O) => T,
): Shelf<T, O> {
  const all = new WeakMap<O, { readonly state: T; readonly fields: readonly string[] }>();
  const keyOf = (owner: O) => `${name}/${owner.id}`;

  function put(owner: O, load = (made: T) => made) {
    const made = make(owner);
    const entry = { fields: hasFields(made) ? Object.keys(made) : [], state: load(made) };
    all.set(owner, entry);
    return entry;
  }

  const entryOf = (owner: O) =>
    all.get(owner) ?? put(owner, (made) => owner.records.load(keyOf(owner), made));

  function get(owner: O): T {
    const { state, fields } = entryOf(owner);
    owner.records.touch(keyOf(owner), () => withGaps(state, fields));
    return state;
  }

  if (keepers.has(name)) throw new Error(`Two features keep '${name}'`);
  keepers.set(name, get);
  return {
    get,
    look: (owner) => entryOf(owner).state,
    renew: (owner) => void put(owner),
    isStored: (owner) => owner.records.has(keyOf(owner)),
  };
}

/**
 * What a feature keeps for each player or for the server: `const boxOf = kept('mail', () => new
 * Mailbox())`, then `boxOf(player)`. It is stored under that name, and restored when the server
 * restarts.
 *
 * The state consists of plain data: numbers, strings, lists, maps, sets and objects of these, but
 * no functions, timers or players. Instances of classes may only be at the top, or in a field that
 * exists from the start. Get the state anew each time instead of holding on to it: each access
 * marks it as possibly changed.
 */
export function kept<T extends object, O extends Owner = Player>(
  name: string,
  make: (owner: O) => T,
): (owner: O) => T {
  return shelf(name, make).get;
}
