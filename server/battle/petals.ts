import { petals } from '../../assets/data/skills/supporters';
import { AttrVOCodeType } from '../../src/proto/ProtoVO';
import type { Random } from '../../src/rules/chance';
import { sageEnergy } from '../../src/rules/energy';
import type { Card } from './cards';
import type { Side } from './Side';

const chanceOf = ({ attr }: Card) => Number(attr.getSubVal(AttrVOCodeType.GAIN_SP));

/** Whether a dead monster leaves petals: clients may only say so of a side that has a Sage. */
export const hasPetals = ({ cards }: Side, buff: number): boolean =>
  buff === petals.bid && cards.some((card) => chanceOf(card) > 0);

/** Energy of a monster with petals. There may be more of it, by the chance of the side's best Sage. */
export function petalEnergy({ plants }: Side, energy: number, random: Random): number {
  const chances = [...plants.values()].map(({ card, lev }) => chanceOf(card) * lev);
  return sageEnergy(energy, Math.max(0, ...chances), random());
}
