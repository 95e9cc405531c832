/*
 * Calculates the parts of a hit's damage that depend on marks, flags, distance and merges. Each
 * function takes the hit, looks up the arguments of its script and returns a neutral value if they
 * are missing: 0 for additions, 1 for the factor. Attributes are read through attrOf with the hit.
 * Apart from _calcNormalExtHurt, which uses up marks, the functions change nothing on the units.
 */
import { SkillEnum } from '../../dataEnum/FightSkillEnum';
import { AttrVOCodeType } from '../../proto/codes';
import { assetsMgr } from '../AssetMgr';
import { unitType } from '../kinds';
import type { Monster } from '../types';
import { DOUBLED, FITTING, HARDER, JOINED, LUCKY } from './flags';
import { attrOf, type Hit } from './Hit';
import { getLevRoleData } from './plantAttributes';
import { ratioValue } from './scaling';
import { _getActionTypeScripts, getSkillDataScript } from './scriptArgs';

const { ATK, ATK_PER_COM, ATK_PER_DIS, LINK } = AttrVOCodeType;

/** The attack value; random if the target is marked for that. */
export function attackOn(hit: Hit): number {
  const { caster, target, skill } = hit;
  const attack = attrOf(hit, ATK);
  const luck = _getActionTypeScripts(target, LUCKY, SkillEnum.SKILL_RANDOM, skill);
  // The card supplies the plant's own attack, which is the only part that luck changes.
  const card = luck && getLevRoleData(caster.getData()?.getBid() ?? 0, caster.getMapType());
  if (!luck || !card) return attack;
  const [lowest, highest = lowest] = luck;
  const own = Number(card.attr?.getSubVal(ATK) ?? 0);
  // Adding own * (draw - 1) replaces the own part by its random multiple: an attack of 120 with
  // 100 of its own becomes 170 at 1.5 and 70 at 0.5.
  return attack + own * (assetsMgr.randomRange(lowest, highest) - 1);
}

/** Added to the attack for the merges of the caster's side. */
export function comboAttack(hit: Hit, rate: number): number {
  const [factor] = getSkillDataScript(hit.skill, SkillEnum.SKILL_COMPOSE_HURT) ?? [0];
  const combo = assetsMgr.getCharacterData(hit.caster.getMapType())?.combo ?? 0;
  if (!factor || combo < 1) return 0;
  // Grows with the square of the combo: a factor of 2 and a combo of 3 give 2 * 4 * 3 = 24 times
  // the attribute and rate.
  return factor * (combo + 1) * combo * attrOf(hit, ATK_PER_COM) * rate;
}

/** Added to the attack for the distance; negative if the target is close. */
export function distanceAttack(hit: Hit): number {
  const args = getSkillDataScript(hit.skill, SkillEnum.SKILL_PIXEL_HURT);
  const distance = args ? hit.caster.distance(hit.target) : 0;
  if (!args || !(distance > 0)) return 0;
  const [from, step, divisor] = args;
  // With from 100, step 50, divisor 10 and an attribute of 1, a distance of 200 adds 40, and one
  // of 60 adds -4.8.
  return (attrOf(hit, ATK_PER_DIS) * (distance - from) * distance) / step / divisor;
}

/** Added to the damage rate. */
export function markedRate(hit: Hit): number {
  const { caster, target, skill } = hit;
  const marked = getSkillDataScript(skill, SkillEnum.SKILL_BUFF_HURT);
  const odd = _getActionTypeScripts(caster, FITTING, SkillEnum.SKILL_ODD_HURT, skill);
  // Grows with the number of special buffs counted on the target.
  const byMarks = marked ? attrOf(hit, marked[1]) * target.getSpecialBuffCount(marked[0]) : 0;
  return byMarks + (odd ? attrOf(hit, odd[0]) : 0);
}

/** The factor for all damage. */
export function damageFactor(hit: Hit): number {
  const { caster, target, skill } = hit;
  const frozen = getSkillDataScript(skill, SkillEnum.SKILL_FROZE_S);
  const typed = getSkillDataScript(skill, SkillEnum.SKILL_TYPE_EXT_HURT);
  let factor = 1;
  // The first attribute applies to marked targets and the second to the others, so the factor
  // changes either way.
  if (frozen) factor *= attrOf(hit, frozen[isMarked(target, frozen[2]) ? 0 : 1]);
  if (typed?.[1].includes(unitType(target))) factor *= attrOf(hit, typed[0]);
  // A LINK of 0.2 multiplies the damage by 1.2.
  if (caster.isActionFlagOn(JOINED)) factor *= 1 + attrOf(hit, LINK);
  return factor;
}

/** Extra damage from a mark on the target. This uses up the mark. */
export function _calcNormalExtHurt({ target, skill }: Hit, damage: number): number {
  const doubled = _getActionTypeScripts(target, DOUBLED, SkillEnum.SKILL_DOUBLE, skill);
  if (doubled) {
    // Used up even if the type doesn't match and nothing is added. Returning here leaves a HARDER
    // mark for a later hit.
    target.useMark(DOUBLED);
    // This is added to the damage, so returning the same amount doubles it.
    return doubled.includes(unitType(target)) ? damage : 0;
  }
  const harder = _getActionTypeScripts(target, HARDER, SkillEnum.SKILL_DOUBLE_EXT, skill);
  if (!harder) return 0;
  target.useMark(HARDER);
  const row = harder.find(([type]) => type === unitType(target));
  return row ? Number(ratioValue(damage, row[1])) : 0;
}

/** The effect shown on marked targets instead of the skill's own impact. */
export function markedEffect({ target, skill }: Hit): string | null {
  const hastened = getSkillDataScript(skill, SkillEnum.SKILL_IMM_DO_BUFF);
  // Checked first, so this effect wins if both scripts have one to show.
  if (hastened?.[2] && target.hasSpecialBuffUid(hastened[0])) return hastened[2];
  const frozen = getSkillDataScript(skill, SkillEnum.SKILL_FROZE_S);
  return frozen?.[3] && isMarked(target, frozen[2]) ? frozen[3] : null;
}

const isMarked = (target: Monster, marks: readonly number[]): boolean =>
  marks.some((mark) => target.hasSpecialBuffUid(mark));
