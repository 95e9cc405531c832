import type { MatchType } from '../src/proto/codes';
import { SC10511 } from '../src/proto/ProtoMessages';
import type { Player } from './Player';

export type Bonus = readonly [attribute: number, value: number];

/**
 * Everything that features add to the player's plants, merged by attribute. With `battle`, includes
 * what applies only there.
 */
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

/** The bonuses in the form used by messages. */
export const bonusList = (player: Player) => bonusesOf(player).map(([key, val]) => ({ key, val }));

/** A bonus has changed. */
export const tellBonuses = (player: Player): void =>
  player.send(SC10511.of({ attr: bonusList(player) }));
