import { MonsterSortType } from '../enums';
import { isMonster } from '../kinds';
import type { Amount, Monster, Run, Unit } from '../types';
import { type Hurter, hurt } from './hurt';

/** The next monster on the path. */
export const follower = (monster: Monster): Monster | null =>
  monster.tail[MonsterSortType.POSITION] ?? null;

/** Visits the living monsters behind one, as far as a radius reaches. */
export function walkTail(start: Unit, radius: number, visit: (monster: Monster) => void): void {
  let next = isMonster(start) ? follower(start) : null;
  while (next?.getIsValid(false)) {
    const monster = next;
    next = follower(monster);
    const distance = start.distance(monster);
    if (distance > radius) return;
    if (!Number.isNaN(distance) && monster.getIsValid()) visit(monster);
  }
}

/** Visits all targets, and what stands behind each. */
export function walkArea({ targets }: Run, radius: number, visit: (unit: Unit) => void): void {
  for (const target of targets) {
    if (!target.getIsValid(false)) continue;
    if (target.getIsValid()) visit(target);
    walkTail(target, radius, visit);
  }
}

/** Hurts the monsters behind one. */
export function walkTailHurt(start: Unit, hurter: Hurter, value: Amount, radius: number): void {
  walkTail(start, radius, (monster) => hurt(monster, hurter, value));
}
