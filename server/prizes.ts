import type { Prize } from '../assets/data/prizes';
import { choosePlant } from './garden';
import type { Player } from './Player';

/**
 * The reward that this player gets for a prize. Cards of a quality belong to a single plant:
 * `chosen` records it under the prize's number, so that the player gets what they were shown.
 */
export function rewardFor(
  player: Player,
  { item, quality = 1, count }: Prize,
  chosen: Map<number, number>,
  number: number,
): readonly [item: number, count: number] {
  if (item) return [item, count];
  const plant = chosen.get(number) ?? choosePlant(player, quality);
  chosen.set(number, plant);
  return [plant, count];
}
