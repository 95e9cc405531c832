import { SC10511 } from '../src/proto/ProtoMessages';
import type { Player } from './Player';

type Bonus = readonly [attribute: number, value: number];

/** What adds to all plants of a player. Features put theirs in. */
export const bonusSources: ((player: Player) => readonly Bonus[])[] = [];

/** All that the player's level, battlefield and gems add to the plants, each attribute once. */
export function bonusesOf(player: Player): [attribute: number, value: number][] {
  const sums = new Map<number, number>();
  for (const [code, value] of bonusSources.flatMap((source) => source(player))) {
    if (value) sums.set(code, (sums.get(code) ?? 0) + value);
  }
  return [...sums];
}

/** As it travels. */
export const bonusList = (player: Player) => bonusesOf(player).map(([key, val]) => ({ key, val }));

/** One of them has changed. */
export const tellBonuses = (player: Player): void =>
  player.send(SC10511.of({ attr: bonusList(player) }));
