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

const SCRIPTS: Scripts = { ...hits, ...areas, ...links, ...buffs, ...marks, ...groups, ...others };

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

/**
 * Plays a skill: shows it, and runs the scripts whose moment it is; null: all of them. `inTurn`: each in
 * the caster's next turn.
 */
export function doSkillScript(
  moment: SkillScriptPlayType | null,
  caster: Unit,
  skill: SkillRow,
  targets: readonly Unit[] | null,
  inTurn = true,
  showEffect = true,
): void {
  if (moment === SkillScriptPlayType.INTERVAL && caster.getIsValid()) {
    caster.setSkillPlayMS(skill.bid);
  }
  if (!targets?.length) return;
  const { full_screen_res: screen, board_res } = skill;
  if (screen) assetsMgr.getFullScreenEffect(screen, caster.getMapType(), Number(board_res ?? 1));
  if (showEffect && isShown(skill)) doPreSkill(caster, targets, skill);
  if (moment !== null && moment !== (skill.is_bullet ?? SkillScriptPlayType.HIT)) return;
  doSkillData(skill, targets, caster, 1, inTurn);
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
  if (!row || !hit) return false;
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
