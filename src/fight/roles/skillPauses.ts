import { AttrVOCodeType } from '../../proto/codes';
import { EDataUtil } from '../../util/EDataUtil';
import type { SkillRow } from '../types';
import type { RoleBody } from './RoleBody';

/** The value of an attribute, or the sum of several; NaN if there is no code. */
function total(unit: RoleBody, codes: SkillRow['cd']): number {
  if (typeof codes !== 'object') return codes ? unit.getAttrSub(codes) : Number.NaN;
  if (codes.length === 0) return Number.NaN;
  let sum = 0;
  for (const code of codes) sum += unit.getAttrSub(code);
  return sum;
}

const orFixed = (value: number, fixed = Number.NaN) => (Number.isNaN(value) ? fixed : value);

/** Ms before the first use of a skill, if it has a separate delay for that. */
export function firstPause(unit: RoleBody, { fcd, fcd1 }: SkillRow): number {
  return orFixed(total(unit, fcd), fcd1);
}

/** Ms between two uses. Higher levels and haste shorten it. */
export function pause(unit: RoleBody, skill: SkillRow): number {
  const whole = orFixed(total(unit, skill.cd), skill.cd2);
  const each = Number(skill.max_trigger) > 0 ? whole : whole / unit.getLev();
  return skill.is_aspd_per && Number(skill.aspd_per) > 0 ? each * slowness(unit) : each;
}

function slowness(unit: RoleBody): number {
  const haste = unit.getAttrSub(AttrVOCodeType.ASPD_PER);
  return haste === 0 ? 1 : Math.max(1 - haste, EDataUtil.getSkillStaticEData('aspd_per_max') ?? 0);
}
