/*
 * Names the limited-time packs and the gifts for spending. Rows that differ only in a number are
 * generated from short lists, whose order sets the number in each key, and are then spread into
 * one table with the handwritten rows.
 */
import { grouped } from '../../../../src/util/text/format';
import type { Texts } from '../Text';

const levelPacks = Object.fromEntries(
  [5, 10, 15, 20, 25].map((level, i) => [
    `lev_bag_${i + 1}`,
    [`${level}级礼包`, `Level ${level} pack`],
  ]),
);

/**
 * Goes on from the five level packs, with `lev_bag_6` to `lev_bag_8`. A sixth level pack would
 * also take `lev_bag_6` and be overwritten, as these are spread later.
 */
const upgrades = Object.fromEntries(
  [5, 7, 9].map((level, i) => [
    `lev_bag_${i + 6}`,
    [`植物首次升到${level}级`, `Your first level ${level} plant`],
  ]),
);

/**
 * Fills 21 to 23, the numbers that `chargesTexts` leaves out between its runs from 17 and 24.
 */
const gemPacks = Object.fromEntries(
  [60, 200, 350].map((count, i) => [
    `charge_name_${21 + i}`,
    [`${count}个宝石碎片`, `${count} gem fragments`],
  ]),
);

const days = Object.fromEntries(
  [1, 2, 3, 4, 5].map((day) => [`con_recharge_name${day}`, [`第${day}天`, `Day ${day}`]]),
);

/**
 * The third pair, 300 and 20, gives `totle_charge_fst_3` as ¥300 and `totle_charge_pic3_1` as 20
 * golden keys. The default of 0 is for the type only, since each pair has an amount.
 */
const tiers = Object.fromEntries(
  [
    [30, 3],
    [100, 8],
    [300, 20],
    [1000, 50],
  ].flatMap(([yuan = 0, keys], i) => [
    [`totle_charge_fst_${i + 1}`, [`¥${grouped(yuan)}`, `¥${grouped(yuan)}`]],
    [`totle_charge_pic${i + 1}_1`, [`3天共领${keys}把金钥匙`, `${keys} golden keys in 3 days`]],
  ]),
);

/** Limited-time packs, and gifts for paying players. */
export const packsTexts: Texts = {
  gift_bag_1: ['花园礼包', 'Garden pack'],
  gift_revenge: ['复仇礼包', 'Comeback pack'],
  gift_lev_9: ['升级礼包', 'Level-up pack'],
  ...levelPacks,
  ...upgrades,
  ...gemPacks,
  gem_pack_desc: ['自动补给最缺碎片的宝石', 'They go where they are needed most'],

  ...tiers,
  totle_charge_pic1_2: ['每把钥匙可开启1个黄金宝箱。', 'Each key opens a golden chest.'],
  totle_charge_pic1_3: ['', ''],
  totle_charge_pic1_4: ['', ''],

  charge_fst_1: ['6元礼包', '¥6 pack'],
  charge_pic1_1: ['玫瑰女爵', 'Lady Rose'],
  charge_pic1_2: ['史诗植物，第一天就送你', 'An epic plant, yours on the first day'],
  charge_pic1_3: ['第二天和第三天还有好礼', 'More on days 2 and 3'],
  charge_pic1_4: [
    '限购一次，每天的奖励不会过期。',
    'Once only. Rewards wait until you claim them.',
  ],
  charge_fst_2: ['30元礼包', '¥30 pack'],
  charge_pic2_1: ['金币和钥匙', 'Gold and keys'],
  charge_pic2_2: ['累计充值30元即可激活', 'for ¥30 in total'],
  charge_pic2_3: ['连续三天领取', 'Three days in a row'],
  charge_pic2_4: ['每天的奖励不会过期。', 'Rewards wait until you claim them.'],
  ...days,
};
