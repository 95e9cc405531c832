/** The lucky wheel. */

import { i8, i32 } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';
import { amount } from './shapes';

/** Asks for the lucky wheel. */
export class CS13300 extends request(13300) {}

/** The lucky wheel: its prizes, price and luck. */
export class SC13300 extends reply(13300, {
  code: i32,
  menu: record({
    item_bid: i32,
    lucky_num: i8,
    lucky_max: i8,
    draw_times: i8,
    draw_max: i8,
    cost: list(amount),
    gain: list({ bid: i32, num: i32, index: i8 }),
  }),
}) {}

/** Spins the wheel. */
export class CS13301 extends request(13301, { type: i8 }) {}

/** Where the wheel stops. */
export class SC13301 extends reply(13301, { code: i32, index: i8 }) {}

/** Claims the prize once the wheel has stopped. */
export class CS13302 extends request(13302) {}

/** Luck and number of draws after the prize. */
export class SC13302 extends reply(13302, { code: i32, lucky_num: i8, draw_times: i8 }) {}
