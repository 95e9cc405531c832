import type { Code, Monster, SkillRow, Unit } from '../types';

/** What a hit adds to the attributes of its caster; ratios are fractions. */
export type Extra = ReadonlyMap<Code, number>;

/** A shot that has arrived, while its damage is worked out. */
export interface Hit {
  readonly caster: Unit;
  readonly target: Monster;
  readonly skill: SkillRow;
  readonly extra: Extra;
}

/** The caster's value, with all that holds for this hit alone. */
export const attrOf = ({ caster, extra }: Hit, code: Code): number =>
  Number(caster.getAllSubAttr(code)) + (extra.get(code) ?? 0);
