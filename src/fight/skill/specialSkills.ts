import { ActionFlagType, SkillEnum } from '../../dataEnum/FightSkillEnum';
import type { SkillArguments } from '../../dataEnum/scriptArguments';
import { dragSkills } from '../../rules/drop';
import { assetsMgr } from '../AssetMgr';
import type { PlayRoleData } from '../roleData/PlayRoleData';
import type { PlayRole } from '../roles/PlayRole';
import type { SkillRow } from '../types';
import { FITTING, SHOWS_OFF } from './flags';
import { giveBuff } from './giveBuff';
import { _checkCrossHasBid } from './plantsBeside';
import { getSkillDataScript } from './scriptArgs';

const { SKILL_FLAG_INC, SKILL_ODD_HURT, SKILL_AROUND_BUFF } = SkillEnum;
const { BUFF_LIGHT_CHANGE_SHAPE } = ActionFlagType;

type Counts = SkillArguments[SkillEnum.SKILL_FLAG_INC][2];

/** Plants with these skills are registered, as the skills depend on the others of the same kind. */
const filedSkills: readonly SkillEnum[] = [
  SkillEnum.SKILL_FLAG_LINK,
  SkillEnum.SKILL_GEAR_WHEEL,
  SKILL_FLAG_INC,
  SkillEnum.SKILL_SINGLE_WOLF,
  SkillEnum.SKILL_MAX_FIRE,
  SkillEnum.SKILL_SWAP_POS_EXT,
  SKILL_ODD_HURT,
  SKILL_AROUND_BUFF,
];

/** The first skill with a special script, and the last such script in it. */
function findSpecial(plant: PlayRole | null, merge: boolean): [SkillEnum, SkillRow] | null {
  const wanted = merge ? dragSkills : filedSkills;
  for (const id of (plant?.getIsValid() && plant.getData()?.skills) || []) {
    const skill = assetsMgr.getSkillData(id);
    const script = skill?.script?.findLast(([script]) => wanted.includes(script));
    if (skill && script) return [script[0], skill];
  }
  return null;
}

/** The script that affects dragging or, with `merge` off, the one for which a plant is registered. */
export function checkSpecialSkill(plant: PlayRole | null, merge = true): SkillEnum | null {
  return findSpecial(plant, merge)?.[0] ?? null;
}

/** Whether a special skill allows the merge. Any condition that holds forbids it. */
export function checkComposeCon(id: number, { lev }: PlayRoleData): boolean {
  const holds = ([name, value]: readonly [string, number]) => {
    if (name === 'comp_lev_greater') return lev > value;
    if (name === 'comp_lev_less') return lev < value;
    return true;
  };
  return !assetsMgr.getSkillData(id)?.condition?.some(holds);
}

/** Called when the number of plants with this special skill has changed. */
export function specialSkillTrigger(id: SkillEnum, plant: PlayRole, _added: boolean): void {
  if (id === SKILL_FLAG_INC) _runSpecialSkillFlagInc(plant);
  else if (id === SKILL_ODD_HURT) runOddHurt(plant);
  else if (id === SKILL_AROUND_BUFF) {
    // They update their count at once, but keep the timing of their shots.
    for (const other of filed(plant, id)) {
      const skill = findSpecial(other, false)?.[1];
      if (skill) other.doExtSkill(skill);
    }
    const showing = assetsMgr.getSpecialSkillScriptRolesBy(plant.getMapType(), SKILL_FLAG_INC);
    for (const other of showing ?? []) if (other) _runSpecialSkillFlagInc(other, true);
  }
}

/** The living plants of the same kind with a special skill. */
export function filed(plant: PlayRole, id: SkillEnum): PlayRole[] {
  const plants = assetsMgr.getSpecialSkillScriptRoles(plant, id) ?? [];
  return plants.filter((other): other is PlayRole => !!other?.getIsValid());
}

/** The plants have the buff if their number is odd. */
function runOddHurt(plant: PlayRole): void {
  const skill = findSpecial(plant, false)?.[1];
  const args = getSkillDataScript(skill ?? null, SKILL_ODD_HURT);
  if (!skill || !args) return;
  const plants = filed(plant, SKILL_ODD_HURT);
  for (const caster of plants) {
    if (plants.length % 2 === 0) caster.offActionFlag(FITTING);
    else {
      caster.onActionFlag(FITTING);
      giveBuff(caster, { caster, skill }, args[1], 1, FITTING);
    }
  }
}

/**
 * The plants transform if their number matches, or if they have certain neighbours. `single`: only
 * updates this one.
 */
function _runSpecialSkillFlagInc(plant: PlayRole, single = false): void {
  const skill = findSpecial(plant, false)?.[1];
  const args = getSkillDataScript(skill ?? null, SKILL_FLAG_INC);
  if (!skill || !args) return;
  const plants = filed(plant, SKILL_FLAG_INC);
  const fits = plainCounts(args[2]).includes(plants.length);
  for (const caster of single ? [plant] : plants) {
    caster.onActionFlag(SHOWS_OFF);
    if (fits || _checkCrossHasBid(caster, wantedNeighbours(args[2]))) {
      caster.onActionFlag(BUFF_LIGHT_CHANGE_SHAPE);
      giveBuff(caster, { caster, skill }, args[4]);
    } else caster.offActionFlag(BUFF_LIGHT_CHANGE_SHAPE);
  }
}

/** The counts are either given alone, or followed by the kinds of neighbours. */
export function plainCounts(counts: Counts): readonly number[] {
  const [first] = counts;
  return typeof first === 'object' ? first : (counts as readonly number[]);
}

function wantedNeighbours(counts: Counts): readonly number[] {
  const [first, second] = counts;
  return typeof first === 'object' && typeof second === 'object' ? second : [];
}
