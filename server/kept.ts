import type { Player } from './Player';
import { hasFields, type Owner } from './store/Records';

/** All that features keep, by name. */
export const keepers = new Map<string, (owner: never) => object>();

/** What is kept under one name, for each owner. */
export interface Shelf<T extends object, O extends Owner> {
  get(owner: O): T;
  /** Only to read it: it isn't looked through for changes. */
  look(owner: O): Readonly<T>;
  /** Puts a new state in the place of the old one. */
  renew(owner: O): void;
  /** Whether the store knows something of this owner. */
  isStored(owner: O): boolean;
}

/** Fields that are gone are stored as nothing, or the next start would take them from what is made. */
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
 * What a feature keeps for each player, or for the server: `const boxOf = kept('mail', () => new Mailbox())`,
 * then `boxOf(player)`. It is stored under that name and stands as it was when the server starts again.
 *
 * It holds plain data: numbers, texts, lists, maps, sets and objects of them, but no functions, timers or
 * players. Objects of classes stand only at the top, or in a field from the start. Ask for it anew each
 * time instead of holding it: that tells that it may change.
 */
export function kept<T extends object, O extends Owner = Player>(
  name: string,
  make: (owner: O) => T,
): (owner: O) => T {
  return shelf(name, make).get;
}
