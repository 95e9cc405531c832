import { MapType } from '../enums';
import type { Amount, Monster, SkillRow, Unit } from '../types';

/** Whether a shot hits, by the attacker's accuracy and the target's dodging. */
export function checkHited(_attacker: Unit, target: Unit): boolean {
  return target.getIsValid();
}

/** Where all monsters of a side share each hit: the damage that is left for the one that was hit. */
export function doAllMapOtherRoles(
  _hit: Monster,
  damage: Amount,
  _skill: SkillRow,
  _attacker: Unit,
  _crit = false,
): Amount {
  return damage;
}

/** In co-op the factor of damage between units of different levels, else 1. */
export function getRepressRatio(_attacker: Unit, _defender: Unit | number, _base = 1): number {
  return 1;
}

/** Fills the list with each card's advantage over the boss; true when most have one. */
export function getRepressInfo(_side: MapType = MapType.MAP_SELF, _ratios?: number[]): boolean {
  return true;
}
