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
 * From a unit's clock to the scripts of its skills, each step calls the next one:
 *
 * 1. `unit.doSkill`: which skills are due, and at whom they aim. Once a frame, and when a shot hits.
 * 2. `unit._doSkillAction`: plays one, and fires its shot.
 * 3. `doSkillScript`: shows it, and goes on at the moment of its scripts. Also for skills out of turn:
 *    `unit.doExtSkill`, what the server casts (`SkillEffectMgr`), what bursts out of the dead.
 * 4. `doSkillData`: each script waits for the caster's next turn, or runs now. Also for sides, which
 *    have no turns (`doCharSkill`).
 * 5. `runSkillScript`: one script does its work, in `handlers`.
 */

/** Read where the damage of a shot is worked out. */
type ForDamage =
  | SkillEnum.SKILL_COMPOSE_HURT
  | SkillEnum.SKILL_PIXEL_HURT
  | SkillEnum.SKILL_FROZE_S
  | SkillEnum.SKILL_BUFF_HURT
  | SkillEnum.SKILL_ODD_HURT
  | SkillEnum.SKILL_TYPE_EXT_HURT
  | SkillEnum.SKILL_OVER_ATTR
  | SkillEnum.SKILL_FLAG_INC;

/** Read when the plant is dragged, or its hits are counted. */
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

/** All others need a function. */
const SCRIPTS: Scripts = {
  ...hits,
  ...areas,
  ...links,
  ...buffs,
  ...marks,
  ...groups,
  ...others,
} satisfies Required<Omit<Scripts, ForDamage | ForPlants | ForServer>>;

/** Runs one entry of a skill's script list. */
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
  /** Its scripts run only when this is their moment. Without it, they do in any case. */
  moment?: SkillScriptPlayType;
  /** They don't wait for the caster's next turn. */
  atOnce?: true;
  /** Cast, warning and flight have been seen already. */
  silent?: true;
}

/** Plays a skill of a unit: shows it, and runs the scripts whose moment it is. */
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

/** Runs all scripts of a skill; false when there is no such skill, or nobody to hit. */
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

/** The script runs in the caster's next turn. */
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
