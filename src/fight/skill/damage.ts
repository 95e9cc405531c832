import { AttrVOCodeType } from '../../proto/codes';
import { ATTR_RATIO } from '../../proto/ProtoVO';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { playFollowing } from '../effect/playFollowing';
import { RunAttrType } from '../enums';
import { unitType } from '../kinds';
import type { Amount, Monster, SkillRow, Unit } from '../types';
import { creditCard } from './creditCard';
import { _calcNormalExtHurt, _fixSkillAttr } from './hitAttributes';
import {
  attackOn,
  attrOf,
  comboAttack,
  damageFactor,
  distanceAttack,
  markedEffect,
  markedRate,
} from './hitFactors';
import { triggerRatioAttr } from './scaling';

const { CRIT, CRIT_DMG, DEATH, DE_HURT, HURT } = AttrVOCodeType;
const { CALC_HURT } = RunAttrType;

/** The damage of a hit; a deadly one takes all life. */
export function calcNormalHurt(
  caster: Unit,
  target: Monster,
  skill: SkillRow,
  showEffects = false,
): Amount {
  _fixSkillAttr(caster, target, skill);
  const isDeath = isDeadly(caster, target, skill);
  const isCrit = !isDeath && attrOf(caster, CRIT) >= assetsMgr.randomRange(0, 1);
  const whole = isDeath ? kill(caster, target) : damageOf(caster, target, skill, isCrit);
  const damage = assetsMgr.doAllMapOtherRoles(target, whole, skill, caster, isCrit);
  if (showEffects && Number(damage) !== 0 && target.getMapGridIndex() >= 0) {
    showImpact(target, skill);
    if (!isDeath) assetsMgr.showLabel(target, damage, isCrit);
  }
  caster.clearRunAttr(CALC_HURT);
  target.clearRunAttr(CALC_HURT);
  if (assetsMgr.selfIsMaster) caster.addAttkVal(damage);
  creditCard(caster.getMapType(), caster.getData()?.getBid() ?? 0, damage);
  return damage;
}

/** Whether the hit kills at once. Only the master client decides that. */
function isDeadly(caster: Unit, target: Monster, skill: SkillRow): boolean {
  if (!(Number(skill.is_death) > 0) || !assetsMgr.selfIsMaster) return false;
  if (!assetsMgr.canUseDeathSkill()) return false;
  if (!EDataUtil.getSkillStaticEData('death')?.includes(unitType(target))) return false;
  const chance = attrOf(caster, DEATH);
  return chance > 0 && chance >= assetsMgr.randomRange(0, 1);
}

/** All life that the target has. */
function kill(caster: Unit, target: Monster): Amount {
  triggerRatioAttr(caster, DEATH);
  playFollowing(target, EDataUtil.getSkillStaticEData('death_effect'));
  return target.getHp();
}

function damageOf(caster: Unit, target: Monster, skill: SkillRow, isCrit: boolean): number {
  const rate = 1 + attrOf(caster, HURT) - attrOf(target, DE_HURT);
  const attack =
    attackOn(caster, target, skill) +
    comboAttack(caster, skill, rate) +
    distanceAttack(caster, target, skill);
  const share = (skill.dmg_per ?? 0) / ATTR_RATIO;
  const more = markedRate(caster, target, skill);
  const hit = attack * share * (rate + more) * damageFactor(caster, target, skill);
  const hurt = hit + _calcNormalExtHurt(caster, target, skill, hit);
  const repress = assetsMgr.getRepressRatio(caster, target);
  if (isCrit) return Math.round(hurt * attrOf(caster, CRIT_DMG) * repress);
  return Math.ceil(hurt * repress);
}

/** Plays the impact on the target, unless such a one plays on its cell already. */
function showImpact(target: Monster, skill: SkillRow): void {
  const replacement = markedEffect(target, skill);
  const own = Number(skill.as_script_res) > 0 ? null : assetsMgr.getFightTypeRes(skill.res);
  const effect = replacement ?? own;
  const cell = target.getMap()?.getGridByIndex(target.getMapGridIndex());
  if (!effect || !cell?.checkCanAdd(effect)) return;
  const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_EXPLODE);
  player.setSkillData(skill, replacement);
  target.addPlayer(player);
}
