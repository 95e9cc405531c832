/*
 * Turns two price tables into the charges that the feature offers: diamond packs, built row by
 * row, and fixed packs with a daily or weekly limit. The diamond packs share one set of ids per
 * player, which isFirst reads and deliver fills. The fixed packs keep no state here.
 */
import { WEEKLY_PACK } from '../../../src/dataEnum/ChargeEnum';
import { EVOLUTION_KEY } from '../../../src/dataEnum/FossilEnum';
import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { AssetVOCodeType } from '../../../src/proto/ProtoVO';
import type { Charge } from '../../charges';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import { tellCharges } from './charge';

const { DIAMOND, GOLD, GOLD_KEY } = AssetVOCodeType;

/** The diamond packs bought since the bonus for first purchases was last renewed. */
const doubledOf = kept('doubledDiamonds', () => ({ ids: new Set<string>() }));

const diamonds = [
  [6, 60],
  [30, 320],
  [68, 750],
  [128, 1450],
  [328, 3900],
  [648, 8000],
].map(([price = 0, amount = 0], i): Charge => {
  // Comes from the row's position and is kept in doubledOf, so a row inserted higher up would
  // shift existing marks to other amounts.
  const id = `diamonds${i + 1}`;
  return {
    id,
    feature: Mod.SHOPDIAMOND,
    pos: i + 1,
    price,
    name: `charge_name_${11 + i}`,
    desc: 'charge_first_desc',
    icons: [10401 + i],
    gives: [[DIAMOND, amount]],
    present: [[DIAMOND, amount]],
    isFirst: (player) => !doubledOf(player).ids.has(id),
    deliver(player) {
      const { ids } = doubledOf(player);
      // The size is taken after adding, and buying the same pack twice doesn't raise it. With six
      // packs, the sixth different one gets past this line and empties the set, so isFirst holds
      // for all six again before tellCharges runs.
      if (ids.add(id).size < diamonds.length) return;
      ids.clear();
      tellCharges(player);
    },
  };
});

const packs: readonly Charge[] = [
  {
    id: 'smallPack',
    feature: Mod.SHOPLIMIT,
    pos: 1,
    price: 6,
    worth: 18,
    name: 'charge_name_3',
    tag: 'charge_angle_icon_1',
    gives: [
      [DIAMOND, 60],
      [GOLD_KEY, 1],
    ],
    limit: [1, 'day'],
  },
  {
    id: 'largePack',
    feature: Mod.SHOPLIMIT,
    pos: 2,
    price: 12,
    worth: 36,
    name: 'charge_name_4',
    tag: 'charge_angle_icon_1',
    gives: [
      [DIAMOND, 120],
      [GOLD_KEY, 2],
    ],
    limit: [1, 'day'],
  },
  {
    id: WEEKLY_PACK,
    feature: Mod.SHOPLIMIT,
    pos: 3,
    price: 30,
    worth: 96,
    name: 'charge_name_5',
    desc: 'charge_name2_5',
    tag: 'charge_angle_icon_2',
    gives: [
      [DIAMOND, 300],
      [GOLD_KEY, 3],
      [GOLD, 6000],
      [EVOLUTION_KEY, 5],
    ],
    limit: [2, 'week'],
  },
];

/** Diamonds, and packs at a discount. */
export const moneyShop: Feature = {
  charges: [...diamonds, ...packs],
};
