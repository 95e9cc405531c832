import { MapType, MonsterSortType } from '../enums';
import { isMonster } from '../kinds';
import type { Amount, Monster, Run, Unit } from '../types';
import { type Hurter, hurt } from './hurt';

const { POSITION } = MonsterSortType;

/**
 * A side's monsters are in a single list, although adventures may have two paths. Partners share a
 * section.
 */
export const isOnOneWay = (a: Monster, b: Monster): boolean =>
  a.getMap() === b.getMap() || a.getMapType() === MapType.MAP_COMMON;

/** The next monster on the same path. */
export function follower(monster: Monster): Monster | null {
  let next = monster.tail[POSITION] ?? null;
  while (next?.getIsValid(false) && !isOnOneWay(monster, next)) next = next.tail[POSITION] ?? null;
  return next;
}

/** Calls `visit` for the living monsters behind this one within a radius. */
export function walkTail(start: Unit, radius: number, visit: (monster: Monster) => void): void {
  if (!isMonster(start)) return;
  let next = start.tail[POSITION] ?? null;
  while (next?.getIsValid(false)) {
    const monster = next;
    next = monster.tail[POSITION] ?? null;
    const distance = start.distance(monster);
    // Where two paths meet, a monster further back on the other path may be closer.
    if (distance > radius && isOnOneWay(start, monster)) return;
    if (distance <= radius && monster.getIsValid()) visit(monster);
  }
}

/** Calls `visit` for all targets and the monsters behind each. */
export function walkArea({ targets }: Run, radius: number, visit: (unit: Unit) => void): void {
  for (const target of targets) {
    if (!target.getIsValid(false)) continue;
    if (target.getIsValid()) visit(target);
    walkTail(target, radius, visit);
  }
}

/** Damages the monsters behind this one. */
export function walkTailHurt(start: Unit, hurter: Hurter, value: Amount, radius: number): void {
  walkTail(start, radius, (monster) => hurt(monster, hurter, value));
}
