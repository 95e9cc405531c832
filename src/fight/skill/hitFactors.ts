import { ActionFlagType, SkillEnum } from '../../dataEnum/FightSkillEnum';
import { AttrVOCodeType } from '../../proto/codes';
import { assetsMgr } from '../AssetMgr';
import { unitType } from '../kinds';
import type { Code, Monster, SkillRow, Unit } from '../types';
import { getLevRoleData } from './plantAttributes';
import { _getActionTypeScripts, getSkillDataScript } from './scriptArgs';

const { ATK, ATK_PER_COM, ATK_PER_DIS, LINK } = AttrVOCodeType;
const { USE_SKILL_1005, USE_SKILL_1030, BUFF_REFLECT } = ActionFlagType;

/** A value with everything that holds for this hit. */
export const attrOf = (unit: Unit, code: Code): number => Number(unit.getAllSubAttr(code));

/** The attack; a marked target makes it a matter of luck. */
export function attackOn(caster: Unit, target: Monster, skill: SkillRow): number {
  const attack = attrOf(caster, ATK);
  const luck = _getActionTypeScripts(target, USE_SKILL_1005, SkillEnum.SKILL_RANDOM, skill);
  const card = luck && getLevRoleData(caster.getData()?.getBid() ?? 0, caster.getMapType());
  if (!luck || !card) return attack;
  const [lowest, highest = lowest] = luck;
  const own = Number(card.attr?.getSubVal(ATK) ?? 0);
  return attack + own * (assetsMgr.randomRange(lowest, highest) - 1);
}

/** What the merges of its side add to the attack. */
export function comboAttack(caster: Unit, skill: SkillRow, rate: number): number {
  const [factor] = getSkillDataScript(skill, SkillEnum.SKILL_COMPOSE_HURT) ?? [0];
  const combo = assetsMgr.getCharacterData(caster.getMapType())?.combo ?? 0;
  if (!factor || combo < 1) return 0;
  return factor * (combo + 1) * combo * attrOf(caster, ATK_PER_COM) * rate;
}

/** What the distance adds; a near target takes some away. */
export function distanceAttack(caster: Unit, target: Monster, skill: SkillRow): number {
  const args = getSkillDataScript(skill, SkillEnum.SKILL_PIXEL_HURT);
  const distance = args ? caster.distance(target) : 0;
  if (!args || !(distance > 0)) return 0;
  const [from, step, divisor] = args;
  return (attrOf(caster, ATK_PER_DIS) * (distance - from) * distance) / step / divisor;
}

/** Adds to the rate of damage. */
export function markedRate(caster: Unit, target: Monster, skill: SkillRow): number {
  const marked = getSkillDataScript(skill, SkillEnum.SKILL_BUFF_HURT);
  const odd = _getActionTypeScripts(caster, BUFF_REFLECT, SkillEnum.SKILL_ODD_HURT, skill);
  const byMarks = marked ? attrOf(caster, marked[1]) * target.getSpecialBuffCount(marked[0]) : 0;
  return byMarks + (odd ? attrOf(caster, odd[0]) : 0);
}

/** By which all damage is multiplied. */
export function damageFactor(caster: Unit, target: Monster, skill: SkillRow): number {
  const frozen = getSkillDataScript(skill, SkillEnum.SKILL_FROZE_S);
  const typed = getSkillDataScript(skill, SkillEnum.SKILL_TYPE_EXT_HURT);
  let factor = 1;
  if (frozen) factor *= attrOf(caster, frozen[isMarked(target, frozen[2]) ? 0 : 1]);
  if (typed?.[1].includes(unitType(target))) factor *= attrOf(caster, typed[0]);
  if (caster.isActionFlagOn(USE_SKILL_1030)) factor *= 1 + attrOf(caster, LINK);
  return factor;
}

/** What marked targets show in place of the skill's own impact. */
export function markedEffect(target: Monster, skill: SkillRow): string | null {
  const hastened = getSkillDataScript(skill, SkillEnum.SKILL_IMM_DO_BUFF);
  if (hastened?.[2] && target.hasSpecialBuffUid(hastened[0])) return hastened[2];
  const frozen = getSkillDataScript(skill, SkillEnum.SKILL_FROZE_S);
  return frozen?.[3] && isMarked(target, frozen[2]) ? frozen[3] : null;
}

const isMarked = (target: Monster, marks: readonly number[]): boolean =>
  marks.some((mark) => target.hasSpecialBuffUid(mark));
