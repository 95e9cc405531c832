import { BuffActionFlag, SkillRangeType } from '../../dataEnum/FightSkillEnum';
import { assetsMgr } from '../AssetMgr';
import { MonsterSortType } from '../enums';
import type { Caster, Monster, Path, SkillRow, Unit } from '../types';

const Range = SkillRangeType;
/** Value of a skill's `num` that means all units. */
const ALL = -1;

type Chosen = readonly Unit[] | null;

/**
 * The first monsters on a path, added to those already chosen. If the search finds more than
 * needed, the rest are used first by the next call in the same frame.
 */
export function monsterList(path: Path, sort: MonsterSortType, chosen: Chosen, count: number) {
  const wanted = count - (chosen?.length ?? 0);
  path._curFrameRoles[sort] ??= [];
  const offered = path._curFrameRoles[sort];
  dropLeft(offered);
  if (offered.length < wanted) {
    const visit = (monster: Monster) => {
      if (!offered.includes(monster)) offered.push(monster);
      return offered.length < wanted;
    };
    assetsMgr.walkMonsterList(path.mapType, visit, sort);
  }
  return behind(chosen, offered.splice(0, Math.max(wanted, 0)));
}

const behind = (chosen: Chosen, found: Unit[]): Unit[] => (chosen ? [...chosen, ...found] : found);

/** Some may have left since they were found. */
function dropLeft(monsters: Monster[]): void {
  for (let i = monsters.length - 1; i >= 0; i--) {
    if (!monsters[i]?.getIsValid()) monsters.splice(i, 1);
  }
}

/** The monsters targeted by a skill, added to those chosen on the other path; null if there are none. */
export function attackRoles(
  path: Path,
  caster: Caster,
  skill: SkillRow,
  prior: Chosen,
): Unit[] | null {
  const { mapType: side } = path;
  const count = skill.num === ALL ? Number.POSITIVE_INFINITY : (skill.num ?? 0);
  switch (skill.target_type) {
    case Range.FORWARD:
      return monsterList(path, MonsterSortType.POSITION, prior, count);
    case Range.HP_MAX:
      return monsterList(path, MonsterSortType.HP, prior, count);
    case Range.RANDOM:
      return assetsMgr.getRandomRoles(caster, side, count);
    case Range.NOT_REPEAT_RANDOM:
      return assetsMgr.getRandomRoles(caster, side, count, { once: true });
    case Range.RANDOM_COUNT_FLOOR:
      return assetsMgr.getRandomRoles(caster, side, Number.NaN, { once: true });
    case Range.RANDOM_FIRST:
      return filledUp(assetsMgr.getRandomRoles(caster, side, count), count);
    case Range.FF_OTHER_RANDOM:
      return firstAndOthers(path, caster, count, prior);
    case Range.NOT_HIT_NEXT_FORWARD:
    case Range.TYPE_NOT_HIT_FORWARD:
    case Range.FROZE_FLAG:
    case Range.POISION_FLAG:
      return preferred(path, wish(caster, skill.target_type), count, prior);
    default:
      return null;
  }
}

/** If there aren't enough, repeats the first one. */
function filledUp(found: Unit[] | null, count: number): Unit[] | null {
  const [first] = found ?? [];
  while (found && first && found.length < count && count < Number.POSITIVE_INFINITY) {
    found.push(first);
  }
  return found;
}

function firstAndOthers(path: Path, caster: Caster, count: number, prior: Chosen): Unit[] | null {
  const found = monsterList(path, MonsterSortType.POSITION, prior, 1);
  const uid = found[0]?.getData()?.getUid();
  const known = caster.getRandomUids();
  if (uid !== undefined && !known.includes(uid)) known.push(uid);
  return assetsMgr.getRandomRoles(caster, path.mapType, count - 1, { once: true, found });
}

/** Which monsters a skill prefers. */
function wish(caster: Caster, range: SkillRangeType): (monster: Monster) => boolean {
  const flag = specialFlag(range);
  if (flag !== null) return (monster) => monster.hasSpecialBuffUid(flag);
  const record = caster.getData();
  const byUid = range === Range.NOT_HIT_NEXT_FORWARD;
  const key = (byUid ? record?.getUid() : record?.getBid()) ?? null;
  return (monster) => monster.checkCanHit(key, byUid);
}

/** Preferred monsters first, the last one found at the front; then the others in order. */
function preferred(
  path: Path,
  isWanted: (monster: Monster) => boolean,
  count: number,
  prior: Chosen,
): Unit[] {
  const wanted = count - (prior?.length ?? 0);
  const list: Monster[] = [];
  let found = 0;
  assetsMgr.walkMonsterList(path.mapType, (monster) => {
    if (isWanted(monster)) {
      list.unshift(monster);
      found++;
    } else list.push(monster);
    return found < wanted;
  });
  return behind(prior, list.slice(0, Math.max(wanted, 0)));
}

/** The buff mark that a skill looks for. */
export function specialFlag(range: SkillRangeType): BuffActionFlag | null {
  if (range === Range.FROZE_FLAG) return BuffActionFlag.FROZE;
  return range === Range.POISION_FLAG ? BuffActionFlag.POISION : null;
}
