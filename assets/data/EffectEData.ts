import { UnitType } from '../../src/dataEnum/scriptArguments';
import type { Data } from '../../src/dataEnum/tables';

const { SMALL, BIG, BOSS, GIANT } = UnitType;

/** What plays on a unit as long as a buff lasts grows with the unit. */
const states = Array.from({ length: 18 }, (_, i) => 12001 + i);
const bySize: [number, number][] = [
  [SMALL, 1],
  [BIG, 1.25],
  [BOSS, 1.6],
  [GIANT, 1.8],
];

export const EffectEData: Data<'EffectEData'> = {
  EffectEData: Object.fromEntries(states.map((key) => [key, { type: bySize }])),
};
