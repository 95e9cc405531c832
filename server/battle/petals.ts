import { petals } from '../../assets/data/skills/supporters';
import { AttrVOCodeType } from '../../src/proto/ProtoVO';
import type { Random } from '../../src/rules/chance';
import { sageEnergy } from '../../src/rules/energy';
import type { Card } from './cards';
import type { Side } from './Side';

const chanceOf = ({ attr }: Card) => Number(attr.getSubVal(AttrVOCodeType.GAIN_SP));

/** Whether a dead monster leaves petals. Clients may claim that only for a side with a Sage. */
export const hasPetals = ({ cards }: Side, buff: number): boolean =>
  buff === petals.bid && cards.some((card) => chanceOf(card) > 0);

/** The energy of a monster with petals. The best Sage on the side gives it a chance of more. */
export function petalEnergy({ plants }: Side, energy: number, random: Random): number {
  const chances = [...plants.values()].map(({ card, lev }) => chanceOf(card) * lev);
  return sageEnergy(energy, Math.max(0, ...chances), random());
}
