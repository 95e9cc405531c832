import { MonsterSortType } from '../enums';
import type { Monster, Unit } from '../types';

const { POSITION } = MonsterSortType;
type Direction = 'front' | 'tail';

/** Adds the monsters behind and ahead of one, in turn, as far as each is near enough. */
export function addNeighbours(
  { front, tail }: Monster,
  isNear: (monster: Monster) => boolean,
  found: Unit[],
): void {
  /** Answers who comes next in this direction. */
  const take = (monster: Monster | null, direction: Direction): Monster | null => {
    if (!monster || found.includes(monster) || !isNear(monster)) return null;
    found.push(monster);
    return monster[direction][POSITION] ?? null;
  };
  let behind = tail[POSITION] ?? null;
  let ahead = front[POSITION] ?? null;
  while (behind || ahead) {
    behind = take(behind, 'tail');
    ahead = take(ahead, 'front');
  }
}
