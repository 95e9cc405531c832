/** The growth fund. */

import { i8, i32 } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';

/** Asks for the growth fund. */
export class CS11500 extends request(11500) {}

const reward = { item_bid: i32, bind: i8, num: i32, effect: i8 };

/** The growth fund: its days, targets and big rewards. */
export class SC11500 extends reply(11500, {
  code: i32,
  day: i8,
  big: list({ id: i8, cur_proc: i32, max_proc: i32, status: i8, item: list(reward) }),
  growth_fund: list({
    day: i8,
    status: i8,
    item: list(reward),
    target: list({
      id: i32,
      status: i8,
      cur_proc: i32,
      max_proc: i32,
      item: list(reward),
      vip_status: i8,
      vip_item: list(reward),
    }),
  }),
}) {}

/** Claims a target's reward. */
export class CS11501 extends request(11501, { id: i32, is_vip: i8 }) {}

/** The result of claiming a target's reward. */
export class SC11501 extends reply(11501, { id: i32, code: i32 }) {}

/** Claims a day's reward. */
export class CS11502 extends request(11502, { day: i8 }) {}

/** The result of claiming a day's reward. */
export class SC11502 extends reply(11502, { day: i8, code: i32 }) {}

/** A target's progress. */
export class SC11503 extends reply(11503, { id: i32, cur_proc: i32, status: i8, vip_status: i8 }) {}

/** A day's new state. */
export class SC11504 extends reply(11504, { day: i8, status: i8 }) {}

/** Claims a big reward. */
export class CS11505 extends request(11505, { id: i8 }) {}

/** The result of claiming a big reward. */
export class SC11505 extends reply(11505, { id: i8, code: i32 }) {}

/** A big reward's new state. */
export class SC11506 extends reply(11506, { id: i8, status: i8 }) {}
