/** Gifts for purchases, and paying to skip rewarded videos. */

import { f32, i8, i32, str } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';
import { itemAmount } from './shapes';

/** Asks for the first-charge gifts. */
export class CS10682 extends request(10682) {}

/** A first-charge gift and its days. */
const chargeGift = { acid: i32, acidlist: list({ id: i32, status: i8, items: list(itemAmount) }) };

/** All first-charge gifts. */
export class SC10682 extends reply(10682, { datas: list(chargeGift) }) {}

/** All first-charge gifts, after a change. */
export class SC10683 extends reply(10683, { datas: list(chargeGift) }) {}

/** Claims the current day of a first-charge gift. */
export class CS10684 extends request(10684, { acid: i32, type: i8 }) {}

/** The result of claiming a day. */
export class SC10684 extends reply(10684, { acid: i32, type: i8, code: i32 }) {}

/** Asks how much the player has paid so far. */
export class CS10685 extends request(10685) {}

/** How much the player has paid so far. */
export class SC10685 extends reply(10685, { chargetotal: str }) {}

/** Asks whether the battle button has an effect. */
export class CS10686 extends request(10686) {}

/** Whether the battle button has an effect. */
export class SC10686 extends reply(10686, { ad_status: i8 }) {}

/** Opens the first-charge gift. */
export class SC10687 extends reply(10687, { push_type: i32 }) {}

/** Asks for the product and price of a gift. */
export class CS10688 extends request(10688, { id: i32 }) {}

/** The product and price of a gift. */
export class SC10688 extends reply(10688, {
  id: i32,
  charge: record({ id: str, price: f32, name: i32, desc: i32 }),
  price: str,
}) {}

/** Pays to skip a rewarded video. */
export class CS10689 extends request(10689, { type: i8 }) {}

/** The result of paying to skip. */
export class SC10689 extends reply(10689, { type: i8, code: i32 }) {}

/** Asks for the tiers of the accumulated-charge gift. */
export class CS10690 extends request(10690) {}

/** All tiers of the accumulated-charge gift. */
export class SC10690 extends reply(10690, {
  datas: list({
    reward_id: i32,
    acidlist: list({ day_id: i32, status: i8, items: list(itemAmount) }),
  }),
}) {}

/** Claims the current day of a tier. */
export class CS10691 extends request(10691, { reward_id: i8, type: i8 }) {}

/** The result of claiming a tier's day. */
export class SC10691 extends reply(10691, { reward_id: i32, day_id: i8, code: i32 }) {}

/** Asks how much counts towards the accumulated-charge gift. */
export class CS10692 extends request(10692) {}

/** How much counts towards the accumulated-charge gift. */
export class SC10692 extends reply(10692, { chargetotal: str }) {}

/** Whether the accumulated-charge gift is available. */
export class SC10693 extends reply(10693, { states: i8 }) {}
