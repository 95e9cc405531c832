import type { MatchType } from '../../src/proto/codes';
import { kept } from '../kept';
import type { Player } from '../Player';

/** The highest dungeon that a player has passed, by mode: adventure levels and tutorial battles. */
export const passedOf = kept('dungeons', () => new Map<number, number>());

/** Records a won battle. Returns false if it was passed before. */
export function pass(player: Player, type: MatchType, dungeon: number): boolean {
  const passed = passedOf(player);
  if (dungeon <= (passed.get(type) ?? 0)) return false;
  passed.set(type, dungeon);
  return true;
}
