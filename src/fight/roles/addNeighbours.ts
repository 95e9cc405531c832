import { MonsterSortType } from '../enums';
import { isOnOneWay } from '../skill/walks';
import type { Monster, Unit } from '../types';

const { POSITION } = MonsterSortType;
type Direction = 'front' | 'tail';

/** Adds the monsters behind and ahead, alternating, until they are too far away on the same path. */
export function addNeighbours(
  centre: Monster,
  isNear: (monster: Monster) => boolean,
  found: Unit[],
): void {
  /** Returns the next monster in this direction. */
  const take = (monster: Monster | null, direction: Direction): Monster | null => {
    if (!monster || found.includes(monster)) return null;
    if (isNear(monster)) found.push(monster);
    else if (isOnOneWay(centre, monster)) return null;
    return monster[direction][POSITION] ?? null;
  };
  let behind = centre.tail[POSITION] ?? null;
  let ahead = centre.front[POSITION] ?? null;
  while (behind || ahead) {
    behind = take(behind, 'tail');
    ahead = take(ahead, 'front');
  }
}
