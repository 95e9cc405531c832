import { type SkillEnum, SkillScriptPlayType } from '../../dataEnum/FightSkillEnum';
import type { SkillArguments, SkillScript } from '../../dataEnum/scriptArguments';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { isUnit } from '../kinds';
import type { Caster, Scripts, SkillRow, Unit } from '../types';
import { doPreSkill } from './firstStage';
import { areas } from './handlers/areas';
import { buffs } from './handlers/buffs';
import { groups } from './handlers/groups';
import { hits } from './handlers/hits';
import { links } from './handlers/links';
import { marks } from './handlers/marks';
import { others } from './handlers/others';

/*
 * How a skill gets from the unit's clock to its scripts, each step calling the next:
 *
 * 1. `unit.doSkill`: determines which skills are due and whom they target. Runs once per frame, and
 *    when a shot hits.
 * 2. `unit._doSkillAction`: uses a skill and fires its shot.
 * 3. `doSkillScript`: shows the skill, and continues when its scripts are due. Also used for skills
 *    out of turn: `unit.doExtSkill`, those cast by the server (`SkillEffectMgr`), and whatever
 *    bursts out of the dead.
 * 4. `doSkillData`: runs each script now, or queues it for the caster's next turn. Also used for
 *    sides, which have no turns (`doCharSkill`).
 * 5. `runSkillScript`: runs a single script from `handlers`.
 */

/** Only read when the damage of a shot is calculated. */
type ForDamage =
  | SkillEnum.SKILL_COMPOSE_HURT
  | SkillEnum.SKILL_PIXEL_HURT
  | SkillEnum.SKILL_FROZE_S
  | SkillEnum.SKILL_BUFF_HURT
  | SkillEnum.SKILL_ODD_HURT
  | SkillEnum.SKILL_TYPE_EXT_HURT
  | SkillEnum.SKILL_OVER_ATTR
  | SkillEnum.SKILL_FLAG_INC;

/** Only read when the plant is dragged or its hits are counted. */
type ForPlants =
  | SkillEnum.SKILL_SWAP_POS
  | SkillEnum.SKILL_SWAP_POS_EXT
  | SkillEnum.SKILL_COPY_TARGET
  | SkillEnum.SKILL_INC_LEV
  | SkillEnum.SKILL_INC_LEV_COMPOSE
  | SkillEnum.SKILL_ATK_COUNT;

type ForServer =
  | SkillEnum.SKILL_CALL
  | SkillEnum.SKILL_COMPOSE_CALL
  | SkillEnum.SKILL_EXPLODE
  | SkillEnum.SKILL_CLEAR;

/** All others must have a function. */
const SCRIPTS: Scripts = {
  ...hits,
  ...areas,
  ...links,
  ...buffs,
  ...marks,
  ...groups,
  ...others,
} satisfies Required<Omit<Scripts, ForDamage | ForPlants | ForServer>>;

/** Runs one entry in a skill's list of scripts. */
export function runSkillScript<Id extends SkillEnum>(
  skill: SkillRow,
  id: Id,
  caster: Caster | null,
  args: SkillArguments[Id],
  targets: readonly Unit[],
  count = 1,
): void {
  const script: Scripts[Id] = SCRIPTS[id];
  script?.({ caster, skill, id, targets, count }, args);
}

interface Play {
  caster: Unit;
  targets: readonly Unit[] | null;
  /** If set, the scripts only run if this is when they are due; otherwise they always run. */
  moment?: SkillScriptPlayType;
  /** Runs the scripts now instead of in the caster's next turn. */
  atOnce?: true;
  /** Cast, warning and flight have already been shown. */
  silent?: true;
}

/** Uses a unit's skill: shows it, and runs the scripts that are due. */
export function doSkillScript(
  skill: SkillRow,
  { caster, targets, moment, atOnce, silent }: Play,
): void {
  if (moment === SkillScriptPlayType.INTERVAL && caster.getIsValid()) {
    caster.setSkillPlayMS(skill.bid);
  }
  if (!targets?.length) return;
  const { full_screen_res: screen, board_res } = skill;
  if (screen) assetsMgr.getFullScreenEffect(screen, caster.getMapType(), Number(board_res ?? 1));
  if (!silent && isShown(skill)) doPreSkill(caster, targets, skill);
  if (moment !== undefined && moment !== (skill.is_bullet ?? SkillScriptPlayType.HIT)) return;
  doSkillData(skill, targets, caster, 1, !atOnce);
}

const isShown = ({ fly_res, fly_time, fly_time2, warning_res, magic_res }: SkillRow): boolean =>
  !!warning_res?.length || !!magic_res?.length || (!!fly_res?.length && !!(fly_time || fly_time2));

/** Runs all scripts of a skill; false if there is no such skill or no target. */
export function doSkillData(
  skill: SkillRow | number,
  targets: readonly Unit[] | null,
  caster: Caster,
  count = 1,
  inTurn = true,
): boolean {
  const row = typeof skill === 'number' ? assetsMgr.getSkillData(skill) : skill;
  const hit = row && (targets ?? assetsMgr.getSkillTargets(row, caster));
  if (!row || !hit?.length) return false;
  const actor = inTurn && isUnit(caster) && caster.getIsValid() ? caster : null;
  for (const script of row.script ?? []) {
    if (actor) queueScript(actor, row, script, hit);
    else runSkillScript<SkillEnum>(row, script[0], caster, script[1], hit, count);
  }
  return true;
}

/** Queues the script for the caster's next turn. */
function queueScript(
  caster: Unit,
  skill: SkillRow,
  script: SkillScript,
  targets: readonly Unit[],
): void {
  const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_SKILL_SCRIPT);
  player.setScriptArgs(skill, script, targets);
  caster.addPlayer(player);
}
