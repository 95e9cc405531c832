import type { Data, Row } from '../../src/dataEnum/tables';
import { numbered } from './curve';
import { gemGroups } from './gems';
import { plantId, plants } from './plants';

type Source = Row<'PlantsugEData', 'PlantsugPlantEData'>;
type LineUp = Row<'PlantsugEData', 'PlantsugZuheEData'>;

/**
 * The price in diamonds for a plant that isn't owned yet, by quality: higher than for its card in
 * the shop, but available at once.
 */
const prices = [0, 10, 30, 80, 200];
/** Ways to get cards: battle chests, the shop, and the trophy road for the rarer ones. */
const ways = [[], [3, 1], [3, 1], [3, 1, 5], [3, 1, 5]];

const plantSources = plants.map(({ quality }, i): [number, Source] => [
  plantId(i + 1),
  { jump_id: ways[quality] ?? [], buy: [[1, prices[quality] ?? 0]] },
]);

const ALL = 99_999;

interface Plan {
  /** In slot order. */
  readonly plants: readonly number[];
  /** The players it is meant for. */
  readonly trophies: [lowest: number, highest: number];
  /** How many of its plants the player must own. */
  readonly owned: number;
  /** Out of five stars. */
  readonly difficulty: number;
}

/** From 101 on for beginners, from 201 for trophies, from 301 for strength, from 401 for fun. */
const plans: Record<number, Plan> = {
  101: { plants: [1, 2, 4, 5, 10], trophies: [0, 400], owned: 5, difficulty: 1 },
  102: { plants: [13, 10, 3, 4, 6], trophies: [0, 900], owned: 5, difficulty: 1 },
  103: { plants: [1, 3, 4, 6, 13], trophies: [0, 1500], owned: 5, difficulty: 2 },
  201: { plants: [19, 13, 14, 5, 6], trophies: [100, 1500], owned: 4, difficulty: 2 },
  202: { plants: [18, 10, 21, 5, 6], trophies: [800, 3000], owned: 4, difficulty: 3 },
  203: { plants: [24, 26, 31, 5, 6], trophies: [1500, ALL], owned: 4, difficulty: 3 },
  301: { plants: [12, 11, 6, 9, 7], trophies: [300, ALL], owned: 4, difficulty: 3 },
  302: { plants: [32, 26, 35, 34, 6], trophies: [1000, ALL], owned: 4, difficulty: 4 },
  303: { plants: [36, 8, 17, 34, 5], trophies: [1500, ALL], owned: 4, difficulty: 5 },
  401: { plants: [16, 14, 21, 27, 29], trophies: [0, ALL], owned: 4, difficulty: 3 },
  402: { plants: [20, 3, 2, 21, 33], trophies: [0, ALL], owned: 4, difficulty: 2 },
  403: { plants: [23, 30, 17, 27, 34], trophies: [0, ALL], owned: 4, difficulty: 5 },
};

function lineUp(bid: number, { plants: numbers, trophies, owned, difficulty }: Plan): LineUp {
  const pos = Math.floor(bid / 100);
  return {
    bid,
    pos,
    paixu: 1,
    res_bid: trophies,
    you: owned,
    zuhe: numbers.map((number) => plantId(number)),
    name: `ps_title${bid}`,
    desc1: `ps_desc1_${bid}`,
    desc2: `ps_desc2_${bid}`,
    difficulty,
  };
}

export const PlantsugEData: Data<'PlantsugEData'> = {
  PlantsugPlantEData: Object.fromEntries([
    ...plantSources,
    ...gemGroups.map((group): [number, Source] => [group, { jump_id: [7, 4] }]),
  ]),
  PlantsugZhinanEData: numbered(1, 5, (page) => ({
    icon: `guide${page}`,
    title: `zhinan_title${page}`,
    desc1: `zhinan_desc1_${page}`,
    desc2: `zhinan_desc2_${page}`,
  })),
  PlantsugZuheEData: Object.fromEntries(
    Object.entries(plans).map(([bid, plan]) => [bid, lineUp(Number(bid), plan)]),
  ),
};
