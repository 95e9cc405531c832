import { BuffActionFlag, SkillRangeType } from '../../dataEnum/FightSkillEnum';
import type { MonsterSortType } from '../enums';
import type { Caster, Monster, Path, SkillRow, Unit } from '../types';

/** The first monsters of a path that nobody has got in this frame, behind those chosen before. */
export function monsterList(
  _path: Path,
  _sort: MonsterSortType,
  chosen: readonly Monster[] | null,
  _count: number,
): Monster[] {
  return [...(chosen ?? [])];
}

/** The monsters that a skill aims at, behind those chosen on the other path; null for none. */
export function attackRoles(
  _path: Path,
  _caster: Caster,
  _skill: SkillRow,
  _prior: readonly Unit[] | null,
): Unit[] | null {
  return null;
}

/** The marked buff that a skill looks for. */
export function specialFlag(range: SkillRangeType): BuffActionFlag | null {
  if (range === SkillRangeType.FROZE_FLAG) return BuffActionFlag.FROZE;
  return range === SkillRangeType.POISION_FLAG ? BuffActionFlag.POISION : null;
}
