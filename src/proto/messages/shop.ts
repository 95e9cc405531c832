/** Shops. */

import { i8, i16, i32 } from '../fields';
import { reply, request } from '../message';
import { i32List, list } from '../records';

/** Asks for a shop's goods. */
export class CS10700 extends request(10700, { shop_id: i8 }) {}

/** A shop's goods and when they are replaced. */
export class SC10700 extends reply(10700, {
  shop_id: i8,
  timestamp: i32,
  refresh_timeout: i32,
  refresh_times: i8,
  ad_cd: i32,
  times: i16,
  is_new: i8,
  items: list({ goods_id: i32, goods_num: i32, bought_times: i16 }),
}) {}

/** Buys an item. */
export class CS10701 extends request(10701, { shop_id: i8, index: i16, num: i32 }) {}

/** The result of buying an item. */
export class SC10701 extends reply(10701, { shop_id: i8, index: i16, num: i32, code: i32 }) {}

/** Replaces a shop's goods. */
export class CS10702 extends request(10702, { shop_id: i8 }) {}

/** The result of replacing a shop's goods. */
export class SC10702 extends reply(10702, { code: i32 }) {}

/** Unused: three counters for each shop. */
export class SC10703 extends reply(10703, {
  info: list({ shop_id: i8, free_times: i16, times: i16, max_times: i16 }),
}) {}

/** Buys ten super boxes at once. */
export class CS10704 extends request(10704) {}

/** The result of buying ten super boxes. */
export class SC10704 extends reply(10704, { code: i32 }) {}

/** Buys a wish box with three chosen plants. */
export class CS10705 extends request(10705, { item_bids: i32List }) {}

/** The result of buying a wish box. */
export class SC10705 extends reply(10705, { code: i32 }) {}

/** Buys the emoji pack. */
export class CS10706 extends request(10706) {}

/** The result of buying the emoji pack. */
export class SC10706 extends reply(10706, { code: i32 }) {}

/** Whether the player owns the emoji pack. */
export class SC10707 extends reply(10707, { is_buy: i8 }) {}

/** The player has visited a shop. */
export class CS10708 extends request(10708, { shop_id: i8 }) {}

/** Claims a free box after its video. */
export class CS10750 extends request(10750, { goods_id: i32 }) {}

/** The free boxes and the videos still to watch for them. */
export class SC10750 extends reply(10750, {
  items: list({ goods_id: i32, bought_times: i16, ad_times: i16, cd: i32 }),
}) {}

/** Claims a free box once all its videos have been watched. */
export class CS10751 extends request(10751, { goods_id: i32 }) {}
