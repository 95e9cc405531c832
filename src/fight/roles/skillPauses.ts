import { AttrVOCodeType } from '../../proto/codes';
import { EDataUtil } from '../../util/EDataUtil';
import type { SkillRow } from '../types';
import type { RoleBody } from './RoleBody';

/** The value of an attribute, or of several together; not-a-number without a code. */
function total(unit: RoleBody, codes: SkillRow['cd']): number {
  if (typeof codes !== 'object') return codes ? unit.getAttrSub(codes) : Number.NaN;
  if (codes.length === 0) return Number.NaN;
  let sum = 0;
  for (const code of codes) sum += unit.getAttrSub(code);
  return sum;
}

const orFixed = (value: number, fixed = Number.NaN) => (Number.isNaN(value) ? fixed : value);

/** Milliseconds before the first play of a skill that has a pause of its own for it. */
export function firstPause(unit: RoleBody, { fcd, fcd1 }: SkillRow): number {
  return orFixed(total(unit, fcd), fcd1);
}

/** Milliseconds between two plays. Higher levels, and haste, shorten them. */
export function pause(unit: RoleBody, skill: SkillRow): number {
  const whole = orFixed(total(unit, skill.cd), skill.cd2);
  const each = Number(skill.max_trigger) > 0 ? whole : whole / unit.getLev();
  return skill.is_aspd_per && Number(skill.aspd_per) > 0 ? each * slowness(unit) : each;
}

function slowness(unit: RoleBody): number {
  const haste = unit.getAttrSub(AttrVOCodeType.ASPD_PER);
  return haste === 0 ? 1 : Math.max(1 - haste, EDataUtil.getSkillStaticEData('aspd_per_max') ?? 0);
}
