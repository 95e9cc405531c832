/*
 * Works out how much health a landed shot costs, without subtracting it here. The temporary
 * additions are collected once in a Hit that the helpers read; the result is then a deadly,
 * critical or plain one, which is adjusted, shown, credited and returned. Both units keep their
 * CALC_HURT values until the amount is final and lose them before the next hit.
 */
import { AttrVOCodeType } from '../../proto/codes';
import { ATTR_RATIO } from '../../proto/ProtoVO';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { playFollowing } from '../effect/playFollowing';
import { RunAttrType } from '../enums';
import { unitType } from '../kinds';
import type { Amount, Monster, SkillRow, Unit } from '../types';
import { creditHit } from './credit';
import { attrOf, type Hit } from './Hit';
import { _fixSkillAttr } from './hitAttributes';
import {
  _calcNormalExtHurt,
  attackOn,
  comboAttack,
  damageFactor,
  distanceAttack,
  markedEffect,
  markedRate,
} from './hitFactors';
import { hurtBehind } from './hurtBehind';
import { triggerRatioAttr } from './scaling';

const { CRIT, CRIT_DMG, DEATH, DE_HURT, HURT } = AttrVOCodeType;
const { CALC_HURT } = RunAttrType;

/** The damage of a hit; a deadly one takes all remaining health. */
export function calcNormalHurt(
  caster: Unit,
  target: Monster,
  skill: SkillRow,
  showEffects = false,
): Amount {
  const hit: Hit = { caster, target, skill, extra: _fixSkillAttr(caster, target, skill) };
  hurtBehind(hit);
  const isDeath = isDeadly(hit);
  // A deadly hit is never critical, and no number is drawn for it.
  const isCrit = !isDeath && attrOf(hit, CRIT) >= assetsMgr.randomRange(0, 1);
  const whole = isDeath ? kill(hit) : damageOf(hit, isCrit);
  // This result, not the whole, is what gets shown, credited and returned, even for a deadly hit.
  const damage = assetsMgr.doAllMapOtherRoles(target, whole, skill, caster, isCrit);
  if (showEffects && Number(damage) !== 0 && target.getMapGridIndex() >= 0) {
    showImpact(hit);
    if (!isDeath) assetsMgr.showLabel(target, damage, isCrit);
  }
  // Clears what buffs have added for this hit.
  caster.clearRunAttr(CALC_HURT);
  target.clearRunAttr(CALC_HURT);
  creditHit(caster, damage);
  return damage;
}

/** Whether the hit kills instantly. Only the client responsible for the target decides that. */
function isDeadly(hit: Hit): boolean {
  if (!(Number(hit.skill.is_death) > 0)) return false;
  if (!assetsMgr.speaksFor(hit.target.getMapType())) return false;
  if (!assetsMgr.canUseDeathSkill()) return false;
  // Without a list in the static data, no target can be killed instantly.
  if (!EDataUtil.getSkillStaticEData('death')?.includes(unitType(hit.target))) return false;
  const chance = attrOf(hit, DEATH);
  // A chance of 0 must fail even if the draw is 0.
  return chance > 0 && chance >= assetsMgr.randomRange(0, 1);
}

/** Returns all the health that the target has left. */
function kill({ caster, target }: Hit): Amount {
  triggerRatioAttr(caster, DEATH);
  playFollowing(target, EDataUtil.getSkillStaticEData('death_effect'));
  return target.getHp();
}

function damageOf(hit: Hit, isCrit: boolean): number {
  const { caster, target, skill } = hit;
  const rate = 1 + attrOf(hit, HURT) - Number(target.getAllSubAttr(DE_HURT));
  const attack = attackOn(hit) + comboAttack(hit, rate) + distanceAttack(hit);
  const share = (skill.dmg_per ?? 0) / ATTR_RATIO;
  // With an attack of 200, a share of 1.5, a rate of 1 + 0.5 - 0.25 = 1.25, no marked rate and a
  // factor of 1, this is 375.
  const plain = attack * share * (rate + markedRate(hit)) * damageFactor(hit);
  const damage = plain + _calcNormalExtHurt(hit, plain);
  const repress = assetsMgr.getRepressRatio(caster, target);
  if (isCrit) return Math.max(0, Math.round(damage * attrOf(hit, CRIT_DMG) * repress));
  // A plain hit rounds up, so any fraction above 0 costs at least 1, while a critical one rounds
  // to the nearest. Reductions that outweigh the rest give 0, not a negative amount.
  return Math.max(0, Math.ceil(damage * repress));
}

/** Plays the impact on the target, unless the same one is already playing on its cell. */
function showImpact(hit: Hit): void {
  const { target, skill } = hit;
  const replacement = markedEffect(hit);
  const own = Number(skill.as_script_res) > 0 ? null : assetsMgr.getFightTypeRes(skill.res);
  const effect = replacement ?? own;
  const cell = target.getMap()?.getGridByIndex(target.getMapGridIndex());
  if (!effect || !cell?.checkCanAdd(effect)) return;
  const player = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_EXPLODE);
  player.setSkillData(skill, replacement);
  target.addPlayer(player);
}
