import type { Player } from './Player';
import type { Owner } from './store/Records';

/** All that features keep, by name. */
export const keepers = new Map<string, (owner: never) => object>();

/**
 * What a feature keeps for each player, or for the server: `const boxOf = kept('mail', () => new Mailbox())`,
 * then `boxOf(player)`. It is stored under that name and stands as it was when the server starts again.
 *
 * It holds data: numbers, texts, lists, maps, sets, objects and classes of them, but no functions,
 * timers or players. Ask for it anew each time instead of holding it: that tells that it may change.
 */
export function kept<T extends object, O extends Owner = Player>(
  name: string,
  make: (owner: O) => T,
): (owner: O) => T {
  const all = new WeakMap<O, T>();
  const get = (owner: O): T => {
    const key = `${name}/${owner.id}`;
    const state = all.get(owner) ?? owner.records.load(key, make(owner));
    all.set(owner, state);
    owner.records.touch(key, () => state);
    return state;
  };
  if (keepers.has(name)) throw new Error(`Two features keep '${name}'`);
  keepers.set(name, get);
  return get;
}
