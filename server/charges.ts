import { configKeys } from '../src/dataEnum/configKeys';
import { EVOLUTION_KEY } from '../src/dataEnum/FossilEnum';
import { CliModIndex } from '../src/dataEnum/ModEDataEnum';
import { isChestOpen } from './features/garden/fossil';
import type { Player } from './Player';
import type { Rewards } from './rewards';

/** Something that is sold for money. */
export interface Charge {
  /** Under which the store knows it. */
  readonly id: string;
  /** The feature that sells it, and its place there. */
  readonly feature: CliModIndex;
  readonly pos: number;
  /** In yuan. */
  readonly price: number;
  /** Numbers of texts. */
  readonly name: number;
  readonly showPrice: number;
  readonly desc: number;
  readonly gives: Rewards;
  /** How often a week. */
  readonly limit: number;
  /** Whether it is for sale now. */
  isSold(player: Player): boolean;
}

const text = (key: string): number => configKeys.get(key) ?? 0;

/** Keys for the evolution chests, one pack for each quality. */
const evolutionPacks = [
  [12, 10],
  [18, 15],
  [30, 25],
  [45, 40],
].map(
  ([price = 0, keys = 0], i): Charge => ({
    id: `evolution${i + 1}`,
    feature: CliModIndex.EDU_EVO_GIFT,
    pos: i + 1,
    price,
    name: text(`charge_name_${31 + i}`),
    showPrice: text(`charge_price_${31 + i}`),
    desc: text('item6000_desc'),
    gives: [[EVOLUTION_KEY, keys]],
    limit: 1,
    isSold: (player) => isChestOpen(player, i + 1),
  }),
);

export const charges: ReadonlyMap<string, Charge> = new Map(
  evolutionPacks.map((charge) => [charge.id, charge]),
);
