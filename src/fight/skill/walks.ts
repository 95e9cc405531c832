import { MapType, MonsterSortType } from '../enums';
import { isMonster } from '../kinds';
import type { Amount, Monster, Run, Unit } from '../types';
import { type Hurter, hurt } from './hurt';

const { POSITION } = MonsterSortType;

/** A side's monsters have one order, though adventures may have two paths. Partners share a stretch. */
export const isOnOneWay = (a: Monster, b: Monster): boolean =>
  a.getMap() === b.getMap() || a.getMapType() === MapType.MAP_COMMON;

/** The next monster on the same way. */
export function follower(monster: Monster): Monster | null {
  let next = monster.tail[POSITION] ?? null;
  while (next?.getIsValid(false) && !isOnOneWay(monster, next)) next = next.tail[POSITION] ?? null;
  return next;
}

/** Visits the living monsters behind one, as far as a radius reaches. */
export function walkTail(start: Unit, radius: number, visit: (monster: Monster) => void): void {
  if (!isMonster(start)) return;
  let next = start.tail[POSITION] ?? null;
  while (next?.getIsValid(false)) {
    const monster = next;
    next = monster.tail[POSITION] ?? null;
    const distance = start.distance(monster);
    // Where two ways meet, somebody further back on the other one may be nearer.
    if (distance > radius && isOnOneWay(start, monster)) return;
    if (distance <= radius && monster.getIsValid()) visit(monster);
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
