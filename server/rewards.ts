import { ItemEData } from '../assets/data/ItemEData';
import { SC10304 } from '../src/proto/ProtoMessages';
import { credit, isCurrency } from './assets';
import { openBox } from './openBox';
import type { Player } from './Player';

/** Pairs of item id and count, as in the data tables. */
export type Rewards = readonly (readonly [item: number, count: number])[];

/** The form used by most messages. */
export const listed = (rewards: Rewards) => rewards.map(([item_bid, num]) => ({ item_bid, num }));

/** Merges several rewards, so that the player sees each item once. */
export function together(all: readonly Rewards[]): Rewards {
  const sums = new Map<number, number>();
  for (const [item, count] of all.flat()) sums.set(item, (sums.get(item) ?? 0) + count);
  return [...sums];
}

/** How one kind of item is given to the player and shown. */
export interface Way {
  has(item: number): boolean;
  give(player: Player, item: number, count: number): void;
}

const boxes: Way = { has: (item) => !!ItemEData.ItemBoxGroupByIDEData?.[item], give: openBox };

/** Gives anything that the data tables list as a reward, and sends the client the new totals. */
export function give(player: Player, rewards: Rewards): void {
  const ways = [boxes, ...player.server.features.flatMap(({ gives }) => gives ?? [])];
  const currencies = rewards.filter(([item]) => isCurrency(item));
  const things = rewards
    .filter(([item]) => !isCurrency(item))
    .map(([item, count]) => {
      const way = ways.find(({ has }) => has(item));
      if (!way) throw new Error(`Item ${item} can't be given`);
      return () => way.give(player, item, count);
    });
  const args = currencies.map(([code, count]) => ({ code, value: credit(player, code, count) }));
  if (args.length > 0) player.send(SC10304.of({ args }));
  for (const giveIt of things) giveIt();
}
