import type { MatchType } from '../src/proto/codes';
import { SC10511 } from '../src/proto/ProtoMessages';
import type { Player } from './Player';

export type Bonus = readonly [attribute: number, value: number];

/** All that features add to the player's plants, each attribute once; in a battle also what holds only there. */
export function bonusesOf(
  player: Player,
  battle?: MatchType,
): [attribute: number, value: number][] {
  const sums = new Map<number, number>();
  for (const feature of player.server.features) {
    for (const [code, value] of feature.bonuses?.(player, battle) ?? []) {
      if (value) sums.set(code, (sums.get(code) ?? 0) + value);
    }
  }
  return [...sums];
}

/** As it travels. */
export const bonusList = (player: Player) => bonusesOf(player).map(([key, val]) => ({ key, val }));

/** One of them has changed. */
export const tellBonuses = (player: Player): void =>
  player.send(SC10511.of({ attr: bonusList(player) }));
