import type { Data, Row } from '../../src/dataEnum/tables';
import { AssetVOCodeType } from '../../src/proto/codes';

/** Golden keys by tier and day, for this many yuan in total. */
const tiers: readonly (readonly [yuan: number, keys: readonly number[]])[] = [
  [30, [1, 1, 1]],
  [100, [3, 3, 2]],
  [300, [7, 7, 6]],
  [1000, [17, 17, 16]],
];

/** The window draws the rest itself. */
const looks = { item_bg: '', title: '', bg: '', icon: '' };

type Tier = Row<'ChargeEData', 'ChargeTiredChargeEData'>;

const tier = (con: number, keys: readonly number[], place: number): Tier => ({
  ...looks,
  con,
  name: `totle_charge_fst_${place}`,
  gain: keys.map((count) => [0, [[AssetVOCodeType.GOLD_KEY, count]]]),
  pic1: `totle_charge_pic${place}_1`,
  pic2: 'totle_charge_pic1_2',
  pic3: 'totle_charge_pic1_3',
  pic4: 'totle_charge_pic1_4',
});

/** `dec`: 4 is bought directly, 2 depends on the amount paid. */
const first = (place: number, dec: number, icon: string) => ({
  ...looks,
  icon,
  dec,
  name: `charge_fst_${place}`,
  pic1: `charge_pic${place}_1`,
  pic2: `charge_pic${place}_2`,
  pic3: `charge_pic${place}_3`,
  pic4: `charge_pic${place}_4`,
});

/** Gifts for paying players. The first and the consecutive ones aren't on sale yet. */
export const ChargeEData: Data<'ChargeEData'> = {
  ChargeTiredChargeEData: Object.fromEntries(
    tiers.map(([yuan, keys], i) => [i + 1, tier(yuan, keys, i + 1)]),
  ),
  ChargeStaticEData: { trophy_num: 300 },
  ChargeChargeFstEData: { 1: first(1, 4, 'first1'), 2: first(2, 2, 'first2') },
  ChargeConChargeEData: Object.fromEntries(
    [1, 2, 3, 4, 5].map((day) => [day, { name: `con_recharge_name${day}` }]),
  ),
};
