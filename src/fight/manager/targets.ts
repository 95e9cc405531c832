import { PoolType } from '../../util/PoolType';
import type { MapType } from '../enums';
import type { Caster, SkillRow, Unit, UnitKind } from '../types';

/** The units that a skill aims at beyond those that a unit finds by itself. */
export function getSkillTargets(_skill: SkillRow | null, _caster: Caster): Unit[] | null {
  return null;
}

/** Units picked at random; `once`: none again until all have been picked. Not-a-number: half of them. */
export function getRandomRoles(
  _caster: Caster,
  _side: MapType,
  _count = 1,
  _once = false,
  _kind: UnitKind = PoolType.TYPE_ROLE_MONSTER,
  _again = true,
  found: Unit[] | null = null,
): Unit[] | null {
  return found;
}
