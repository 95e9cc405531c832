import type { Point } from '../../util/layout/place';
import type { SkillRow, Unit } from '../types';

/** A unit, or the middle of a cell. */
export type Spot = Unit | Point;

/** Shows a skill on its way: cast, warning, flight, impact. */
export function doPreSkill(_caster: Spot, _targets: readonly Spot[], _skill: SkillRow): void {}

/** How long the skill flies, in ms. */
export function getFlyTime(_skill: SkillRow, _from: Spot, _to: Spot): number {
  return 0;
}
