/*
 * Describes the content of the shop, charge, growth fund, chest and screen reward data files with
 * the field builders from `./field`. No rows are read here: the tables index spreads these exports
 * into `dataTables` and infers the content types from them. The name of an export therefore
 * becomes the name of a data file and a key inside it the name of a table, so renaming either
 * changes what `DataFile` and `Row` accept.
 */
import {
  asset,
  constants,
  flag,
  item,
  items,
  jump,
  list,
  map,
  num,
  pair,
  plant,
  prices,
  record,
  rows,
  str,
  text,
  tuple,
} from './field';

/**
 * A bare `num` in these rows is shorthand: it declares a field called `num` that is also of the
 * type `num`.
 */
export const ShopEData = {
  /** Shops by kind. */
  ShopEData: rows({ name: text }),
  ShopAdEData: rows({
    name: text,
    box_reward: items,
    times: num,
    ad_times: num,
    type: num,
    ad_desc: text,
    ad_reward: items,
  }),
  /** What the daily shop can offer. With `icon` 0, any item of that quality. */
  ShopCheckEData: rows({
    name: text,
    qult: num,
    icon: item,
    num,
    asset_type: asset,
    asset_num: num,
  }),
  ShopGoodsEData: rows({
    name: text,
    /** 1 currency, 2 plant, 3 item. */
    type: num,
    item_bid: item,
    num,
    icon: str,
    tag: text,
    bg: str,
    buy: num,
    asset_type: asset,
    asset_val: num,
    asset_old_val: num,
    /** Other prices in order of preference; code 0 means a video. */
    assets: list(pair),
  }),
  ShopStaticEData: constants({
    daily_shop_unlock: list(num),
    super_item_bid: item,
    super_asset_type: asset,
    super_asset_val: num,
    super_month_card_asset_val: num,
    super_is_ad: flag,
    super_desc_lang_code1: text,
    super_desc_lang_code2: text,
    super_month_card_lang_code: text,
    wish_item_bid: item,
    wish_value: num,
    wish_name: text,
    wish_desc: text,
    buy_emoji_ids: list(num),
    buy_emoji_cost: prices,
    buy_emoji_name: text,
  }),
  ShopWishEData: rows({ zw_bid: plant }),
};

/**
 * Spread into two of the charge tables, so a field added here appears in the rows of both.
 */
const gift = {
  name: text,
  pic1: text,
  pic2: text,
  pic3: text,
  pic4: text,
  item_bg: str,
  title: str,
  bg: str,
  icon: str,
};

/**
 * Fields after the spread would replace a shared one of the same name. A `gain` entry pairs a day
 * with its items, so the first day's entry starts with 0.
 */
export const ChargeEData = {
  ChargeChargeFstEData: rows({ ...gift, dec: num }),
  ChargeConChargeEData: rows({ name: text }),
  ChargeStaticEData: constants({ trophy_num: num }),
  /** `gain` is listed by day, from 0. */
  ChargeTiredChargeEData: rows({ ...gift, con: num, gain: list(tuple(num, items)) }, [1, 127]),
};

/**
 * Gives `open_cond` of a fund and `con` of its sub-entries the same shape: pairs of a string and a
 * number.
 */
const condition = list(tuple(str, num));

export const GrowthFundEData = {
  GrowthFundEData: rows({ title: text, desc: text, open_cond: condition }, [1, 127]),
  GrowthFundSubEData: rows({ title: text, desc: text, con: condition, jump_id: jump }),
  GrowthBigEData: rows({ title: text, desc: text }, [1, 127]),
};

export const ChestEData = {
  /** Fossil chests by item id. */
  ChestEData: rows({ chest_id: item, cost_key: items, unlock_cond: list(pair) }, [1, 32767]),
  ChestGainWayEData: rows({ icon: str, decs: text, uiId: jump }),
  ChestTaskDescEData: rows({ cond_desc: text }, [1, 32767]),
};

/**
 * Finding a level takes two steps: the round, then the entry in its list. As `medal_require` is a
 * total, levels with 10 and 25 lie 15 medals apart.
 */
export const ScreenRewardEData = {
  /** Levels of the medal pass, by season round. */
  ScreenRewardBossChestEData: map(
    list(
      record({
        lev: num,
        /** Total number of medals needed. */
        medal_require: num,
        reward: items,
        privilege_reward: items,
        lev_cost: prices,
      }),
    ),
    [1, 32767],
  ),
  ScreenRewardStaticEData: constants({
    boss_chest_reward: tuple(num, tuple(item, num)),
    boss_chest_max_coin: num,
    show_plant: list(tuple(num, str, str, num)),
    show_tips: list(num),
  }),
};
