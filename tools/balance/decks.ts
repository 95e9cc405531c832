import { numbersOf, plantId, plants } from '../../assets/data/plants';
import { pick, type Random } from '../../src/rules/chance';
import type { Fighter } from './Arena';

type Deck = Fighter['deck'];

const SIZE = 5;

/** The qualities of a deck, distributed like those of all plants. */
export const someQualities = (random: Random): number[] =>
  Array.from({ length: SIZE }, () => pick(plants, random)?.quality ?? 1);

/** Different plants of these qualities, all at the same level. */
export function someDeck(qualities: readonly number[], level: number, random: Random): Deck {
  const chosen: number[] = [];
  for (const quality of qualities) {
    const free = numbersOf(quality).filter((number) => !chosen.includes(number));
    chosen.push(pick(free, random) ?? 1);
  }
  return chosen.map((number) => ({ bid: plantId(number, level), evolved: 0 }));
}
