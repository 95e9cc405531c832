import { SkillEnum } from '../../dataEnum/FightSkillEnum';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { isUnit } from '../kinds';
import type { SkillHurtPlayer } from '../player/SkillHurtPlayer';
import type { Amount, BuffRow, Caster, Code, Run, SkillRow, Unit } from '../types';
import { calcAttrFix } from './scaling';

/** The source of damage: the caster and the skill. */
export type Hurter = Pick<Run, 'caster' | 'skill'>;

export const wholePart = (value: Amount): Amount =>
  typeof value === 'string' ? value.replace(/\..*/, '') : Math.floor(value);

interface Origin {
  skill?: SkillRow | null;
  buff?: BuffRow | null;
  /** Heals instead of damaging. */
  add?: true;
  /** Doesn't trigger the caster's `SKILL_X_Y_HURT`. */
  skipXYHurt?: true;
}

/** Sends damage or healing to a unit. A source that isn't a unit is identified by its uid. */
export function addSkillHurtPlayer(
  target: Unit,
  caster: Caster | number | null,
  value: Amount,
  { skill = null, buff = null, add, skipXYHurt }: Origin = {},
): SkillHurtPlayer | null {
  const whole = wholePart(value);
  if (!Number(whole)) return null;
  const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_SKILL_HURT);
  player.setArgs(caster, whole, skill, !!add, buff);
  target.addPlayer(player);
  target.doPreHurt(whole, add);
  if (!skipXYHurt && isUnit(caster) && caster.getIsValid()) {
    caster.runSkillScript(SkillEnum.SKILL_X_Y_HURT, [target]);
  }
  return player;
}

/** Used by most scripts to damage a target. */
export function hurt(
  target: Unit,
  { caster, skill }: Hurter,
  value: Amount,
): SkillHurtPlayer | null {
  return addSkillHurtPlayer(target, caster, value, { skill });
}

/** A value of the caster times a share in millionths. */
export const casterValue = ({ caster }: Hurter, code: Code, share?: number): Amount =>
  calcAttrFix(isUnit(caster) ? caster : null, code, share);
