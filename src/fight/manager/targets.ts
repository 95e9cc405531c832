import { SkillRangeType, SkillTargetType } from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { type MapType, RoleDataEqualType } from '../enums';
import { homeOf } from '../kinds';
import type { Caster, SkillRow, Unit, UnitKind } from '../types';

const { SELF_MONSTER, TARGET_MONSTER, ALL_MONSTER, SELF_PLANT, TARGET_PLANT } = SkillTargetType;
const { RANDOM, NOT_REPEAT_RANDOM, SAME_BID } = SkillRangeType;
const { TYPE_ROLE_PLAY, TYPE_ROLE_MONSTER } = PoolType;

/** All other ways of aiming are handled by the unit itself. */
const ANSWERED: ReadonlySet<SkillRangeType | undefined> = new Set([
  SkillRangeType.FORWARD,
  SkillRangeType.HP_MAX,
  SkillRangeType.FROZE_FLAG,
  SkillRangeType.POISION_FLAG,
  SkillRangeType.TYPE_NOT_HIT_FORWARD,
  SkillRangeType.NOT_HIT_NEXT_FORWARD,
  RANDOM,
  NOT_REPEAT_RANDOM,
  SAME_BID,
]);

/** The targets of a skill, for those ways of aiming that units don't handle themselves. */
export function getSkillTargets(skill: SkillRow | null, caster: Caster): Unit[] | null {
  if (!skill || !ANSWERED.has(skill.target_type)) return null;
  const side = homeOf(caster);
  const other = assetsMgr.getTargetMapType(side);
  switch (skill.type ?? SELF_MONSTER) {
    case SELF_MONSTER:
      return caster.getMap()?.getAttackRoles(caster, skill) ?? null;
    case TARGET_MONSTER:
      return assetsMgr.getTargetMap(side)?.getAttackRoles(caster, skill) ?? null;
    case ALL_MONSTER: {
      const own = caster.getMap()?.getAttackRoles(caster, skill) ?? null;
      const path = assetsMgr.getTargetMap(side);
      return path ? path.getAttackRoles(caster, skill, own) : own;
    }
    case SELF_PLANT:
      return plantTargets(skill, caster, side);
    case TARGET_PLANT:
      return plantTargets(skill, caster, other);
    default:
      return null;
  }
}

function plantTargets(skill: SkillRow, caster: Caster, side: MapType): Unit[] | null {
  const { target_type: range, num = 0 } = skill;
  if (range === SAME_BID) {
    const bid = caster.getData()?.getBid();
    return bid === undefined ? null : assetsMgr.getPlayRole(bid, side, RoleDataEqualType.BY_BID);
  }
  if (range !== RANDOM && range !== NOT_REPEAT_RANDOM) return null;
  const count = num < 0 ? Number.POSITIVE_INFINITY : num;
  const once = range === NOT_REPEAT_RANDOM;
  return assetsMgr.getRandomRoles(caster, side, count, { once, kind: TYPE_ROLE_PLAY });
}

interface Choice {
  /** Doesn't pick a unit again until all have been picked. */
  once?: boolean;
  /** Whether to start over once all have been picked. */
  again?: boolean;
  kind?: UnitKind;
  /** Units chosen earlier; the new ones are added after them. */
  found?: Unit[] | null;
}

/** Picks random units. If the count is NaN, half of them. */
export function getRandomRoles(
  caster: Caster,
  side: MapType,
  count = 1,
  { once = false, again = true, kind = TYPE_ROLE_MONSTER, found = null }: Choice = {},
): Unit[] | null {
  const all = candidates(side, kind);
  if (!all) return found;
  const picked = once && caster.getIsValid() ? caster.getRandomUids() : null;
  let left = picked ? all.filter((unit) => !picked.includes(uidOf(unit))) : [...all];
  if (left.length === 0 && picked && again) {
    picked.length = 0;
    left = [...all];
  }
  const chosen = found ?? [];
  const wanted = Number.isNaN(count) ? Math.floor(all.length / 2) : count;
  for (let i = Math.min(wanted, left.length); i > 0; i--) {
    const [unit] = left.splice(assetsMgr.randomRangeInt(0, left.length), 1);
    if (!unit) break;
    if (!chosen.includes(unit)) chosen.push(unit);
    if (picked && !picked.includes(uidOf(unit))) picked.push(uidOf(unit));
  }
  return chosen;
}

const uidOf = (unit: Unit): number => unit.getData()?.getUid() ?? 0;

/**
 * The living units of a kind; null if there have never been any. In co-op, includes those on the
 * shared section.
 */
function candidates(side: MapType, kind: UnitKind): Unit[] | null {
  if (kind === TYPE_ROLE_MONSTER && assetsMgr.checkIsTeam()) {
    const monsters: Unit[] = [];
    assetsMgr.walkMonsterList(side, (monster) => monsters.push(monster) > 0);
    return monsters;
  }
  const units: readonly (Unit | null)[] | null = assetsMgr.getMapRoleTypeRoles(side, kind);
  return units && (units.filter((unit) => unit?.getIsValid()) as Unit[]);
}
