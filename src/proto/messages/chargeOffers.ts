/** What can be bought with money. */

import { f32, i8, i16, i32, str } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';

/** Asks for everything that can be bought with money. */
export class CS11200 extends request(11200) {}

const chargeItem = { bid: i32, bind_type: i8, val: i32 };

const chargeOffer = {
  id: str,
  cli_mod_id: i16,
  type: i8,
  pos: i8,
  price: f32,
  name: i32,
  show_price: i32,
  old_price: i32,
  discount: i32,
  angle_icon: i32,
  icon: i32,
  icon2: i32,
  icon3: i32,
  effect: str,
  bg: i32,
  day_limit: i32,
  day_count: i32,
  rand_charge_id: i32,
  is_buy: i8,
  is_first: i8,
  desc: i32,
  show: list(chargeItem),
  present: list(chargeItem),
};

/** Everything that can be bought with money. */
export class SC11200 extends reply(11200, { charges: list(chargeOffer) }) {}

/** The new state of a single offer. */
export class SC11201 extends reply(11201, { charge: record(chargeOffer) }) {}
