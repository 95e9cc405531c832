import type { Code, Monster, SkillRow, Unit } from '../types';

/** Temporary additions to the caster's attributes for a single hit; ratios are fractions. */
export type Extra = ReadonlyMap<Code, number>;

/** A shot that has landed, while its damage is calculated. */
export interface Hit {
  readonly caster: Unit;
  readonly target: Monster;
  readonly skill: SkillRow;
  readonly extra: Extra;
}

/** The caster's value, including additions for this hit. */
export const attrOf = ({ caster, extra }: Hit, code: Code): number =>
  Number(caster.getAllSubAttr(code)) + (extra.get(code) ?? 0);
