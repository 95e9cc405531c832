/*
 * Builds the tables of the shops: their names, the goods with prices and purchase limits, the
 * boxes for videos, the offers of the daily shop and the plants to wish for. Goods pass through
 * `good`, which fills in a complete row and lets its last argument override the defaults; `choice`
 * and `cards` are shorthands on top of it. Plants come from the plant list by quality, so a new
 * plant there gets its goods here without further edits. Nothing is computed later: the tables are
 * finished once the module has loaded.
 */
import { EVOLUTION_KEY } from '../../src/dataEnum/FossilEnum';
import { ShopGoodType, ShopType, VIDEO } from '../../src/dataEnum/ShopEnum';
import type { Data, Row } from '../../src/dataEnum/tables';
import { AssetVOCodeType } from '../../src/proto/codes';
import { FRAGMENT } from './gems';
import { cardsGood, Goods } from './goods';
import { numbersOf, plantId } from './plants';

/**
 * `good` returns this whole type from defaults plus a partial, so a field that becomes required in
 * the row needs a default there or the module no longer compiles.
 */
type Good = Row<'ShopEData', 'ShopGoodsEData'>;
/**
 * The code comes first: `[GOLD, 150]` ends up as `asset_type` GOLD and `asset_val` 150. Both
 * halves are plain numbers, so the compiler can't notice a swapped pair.
 */
type Price = readonly [code: number, amount: number];

/**
 * These codes serve as prices and as goods alike: tickets are sold for gold, and five of them pay
 * for good 4003. For goods, `good` also puts the code into the default text key, `asset_desc` plus
 * the number.
 */
const { DIAMOND, GOLD, FRIEND_VALUE, GOLD_KEY, SLIVER_KEY, ARENA_TICKETS, UNION_COIN, HAMMER } =
  AssetVOCodeType;
/**
 * A price of nothing still names a currency, unlike the `[0, 0]` in `choice`, where the real
 * prices are in `assets`.
 */
const FREE: Price = [GOLD, 0];

/**
 * The type goes with the text key: assets keep the default name from `good`, while plants and
 * items pass their own. `choice` makes an Item of whatever it sells, so the keys in 4001 to 4003
 * have to ask for their `asset_desc` text.
 */
const { Asset, Plant, Item } = ShopGoodType;

/** `buy`: how often it can be bought until the shop has new goods; 0 for no limit. */
const good = (
  type: ShopGoodType,
  [item_bid, num]: readonly [item: number, num: number],
  [asset_type, asset_val]: Price,
  buy: number,
  more: Partial<Good> = {},
): Good => ({
  ...{ type, item_bid, num, buy, asset_type, asset_val, asset_old_val: 0 },
  ...{ name: `asset_desc${item_bid}`, icon: '', tag: '', bg: '', assets: [] },
  ...more,
});

/** A good with several prices: the player pays the first one they can afford. */
const choice = (
  item: readonly [item: number, num: number],
  assets: [code: number, amount: number][],
  buy: number,
  name = `item${item[0]}`,
) => good(Item, item, [0, 0], buy, { name, assets });

/** Each plant of a quality as a good of its own, since a shop might sell it. */
const cards = (
  shop: ShopType,
  quality: number,
  num: number,
  price: Price,
  buy: number,
): [number, Good][] =>
  numbersOf(quality).map((number) => [
    cardsGood(shop, plantId(number)),
    good(Plant, [plantId(number), num], price, buy, { name: `plant_name${number + 1}` }),
  ]);

/**
 * Two places must agree by hand: `ShopCheckEData` repeats the amounts and prices of the daily
 * goods, such as 15 cards for 150 gold at quality 1, so change both together. Legendary cards are
 * sold in three shops, and `cardsGood` gets the shop as well as the plant to tell them apart. Ids
 * must not collide, since a later entry silently replaces an earlier one. Wishes are numbered by
 * place among the legendary plants, not by plant: entry 1 is plant 11, id 11101.
 */
export const ShopEData: Data<'ShopEData'> = {
  ShopEData: {
    [ShopType.Limit]: { name: 'shop_name1' },
    [ShopType.Daily]: { name: 'shop_name2' },
    [ShopType.Box]: { name: 'shop_name3' },
    [ShopType.Diamond]: { name: 'shop_name4' },
    [ShopType.High]: { name: 'shop_name5' },
    [ShopType.Gold]: { name: 'shop_name6' },
    [ShopType.Free]: { name: 'shop_name7' },
    [ShopType.Union]: { name: 'shop_name9' },
    [ShopType.Legend]: { name: 'shop_name10' },
    [ShopType.Exchange]: { name: 'shop_name11' },
    [ShopType.UnionBuild]: { name: 'shop_name8' },
    [ShopType.Fossil]: { name: 'shop_name12' },
  },

  ShopGoodsEData: {
    [Goods.DAILY_GOLD]: good(Asset, [GOLD, 100], FREE, 1),
    [Goods.TICKET]: good(Asset, [ARENA_TICKETS, 1], [GOLD, 300], 1),
    ...Object.fromEntries([
      ...cards(ShopType.Daily, 1, 15, [GOLD, 150], 1),
      ...cards(ShopType.Daily, 2, 8, [GOLD, 240], 1),
      ...cards(ShopType.Daily, 3, 3, [GOLD, 360], 1),
      ...cards(ShopType.Daily, 4, 1, [GOLD, 800], 1),
      ...cards(ShopType.Legend, 4, 5, [DIAMOND, 130], 2),
      ...cards(ShopType.Union, 3, 6, [UNION_COIN, 100], 1),
      ...cards(ShopType.Union, 4, 2, [UNION_COIN, 150], 1),
    ]),

    1001: choice(
      [1001, 1],
      [
        [VIDEO, 1],
        [FRIEND_VALUE, 50],
        [DIAMOND, 10],
      ],
      3,
    ),
    // Unlimited for keys. The server counts the purchases for diamonds.
    1011: choice(
      [1011, 1],
      [
        [SLIVER_KEY, 1],
        [DIAMOND, 50],
      ],
      0,
    ),
    1012: choice(
      [1012, 1],
      [
        [GOLD_KEY, 1],
        [DIAMOND, 120],
      ],
      0,
    ),

    6001: good(Asset, [GOLD, 1500], [DIAMOND, 60], 3, { name: 'shop6001', icon: '10601' }),
    6002: good(Asset, [GOLD, 5500], [DIAMOND, 200], 1, { name: 'shop6002', icon: '10602' }),
    6003: good(Asset, [GOLD, 18_000], [DIAMOND, 600], 1, { name: 'shop6003', icon: '10603' }),

    4001: choice([SLIVER_KEY, 1], [[UNION_COIN, 100]], 3, `asset_desc${SLIVER_KEY}`),
    4002: choice([GOLD_KEY, 1], [[EVOLUTION_KEY, 8]], 3, `asset_desc${GOLD_KEY}`),
    4003: choice([SLIVER_KEY, 1], [[ARENA_TICKETS, 5]], 3, `asset_desc${SLIVER_KEY}`),

    8001: good(Item, [EVOLUTION_KEY, 2], [UNION_COIN, 60], 1, { name: `item${EVOLUTION_KEY}` }),
    8002: good(Item, [FRAGMENT, 15], [UNION_COIN, 80], 1, { name: `item${FRAGMENT}` }),
    8003: good(Asset, [SLIVER_KEY, 1], [UNION_COIN, 60], 2),
    9001: good(Asset, [HAMMER, 1], [DIAMOND, 20], 0),
    9002: good(Asset, [HAMMER, 10], [DIAMOND, 180], 0, { asset_old_val: 200 }),
  },

  /** Boxes for videos. The first two cost one each. */
  ShopAdEData: {
    1: {
      ...{ name: 'shopad1', box_reward: [[1001, 1]], times: 2, ad_times: 1, type: 1 },
      ...{ ad_desc: 'shop_ad_one', ad_reward: [] },
    },
    2: {
      ...{ name: 'shopad2', box_reward: [[1021, 1]], times: 1, ad_times: 1, type: 1 },
      ...{ ad_desc: 'shop_ad_one', ad_reward: [] },
    },
    3: {
      ...{ name: 'shopad3', box_reward: [[1011, 1]], times: 1, ad_times: 4, type: 2 },
      ...{ ad_desc: 'shop_ad_fmt', ad_reward: [[GOLD, 50]] },
    },
  },

  /** What the daily shop can hold. */
  ShopCheckEData: Object.fromEntries(
    [
      { qult: 2, icon: GOLD, num: 100, asset_num: 0 },
      { qult: 1, icon: 0, num: 15, asset_num: 150 },
      { qult: 2, icon: 0, num: 8, asset_num: 240 },
      { qult: 3, icon: 0, num: 3, asset_num: 360 },
      { qult: 4, icon: 0, num: 1, asset_num: 800 },
      { qult: 2, icon: ARENA_TICKETS, num: 1, asset_num: 300 },
    ].map((row, i) => [i + 1, { name: `limite_shop_desc_${i + 1}`, asset_type: GOLD, ...row }]),
  ),

  ShopStaticEData: {
    daily_shop_unlock: [150, 150, 150, 400, 800, 1200],
    super_item_bid: 1020,
    super_asset_type: DIAMOND,
    super_asset_val: 450,
    super_month_card_asset_val: 400,
    super_is_ad: 1,
    super_desc_lang_code1: 'shop_super_draws',
    super_desc_lang_code2: 'shop_superdesc',
    super_month_card_lang_code: 'shop_superpri',
    wish_item_bid: 1022,
    wish_value: 40,
    wish_name: 'item1022',
    wish_desc: 'shop_wishdesc',
    buy_emoji_ids: [9, 11, 12, 18],
    buy_emoji_cost: [[DIAMOND, 200]],
    buy_emoji_name: 'emoji_name',
  },

  ShopWishEData: Object.fromEntries(
    numbersOf(4).map((number, i) => [i + 1, { zw_bid: plantId(number) }]),
  ),
};
