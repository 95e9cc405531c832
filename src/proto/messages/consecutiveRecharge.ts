/** The consecutive recharge. */

import { f32, i8, i32, str } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';
import { itemAmount } from './shapes';

/** Asks for the consecutive recharge. */
export class CS12800 extends request(12800) {}

/** The tiers of the consecutive recharge. */
export class SC12800 extends reply(12800, {
  con_charge: list({
    chargeid: i32,
    price: i32,
    cur_proc: i32,
    max_proc: i32,
    day: i32,
    a_gain: list(itemAmount),
    p_gain: list(itemAmount),
    status: i8,
    target: list({ id: i32, status: i8, g_gain: list(itemAmount) }),
  }),
}) {}

/** Claims the reward of a tier's day. */
export class CS12801 extends request(12801, { chargeid: i32, id: i32 }) {}

/** The result of claiming a day's reward. */
export class SC12801 extends reply(12801, { chargeid: i32, id: i32, status: i8, code: i32 }) {}

/** A day's new state. */
export class SC12802 extends reply(12802, { chargeid: i32, id: i32, cur_proc: i32, status: i8 }) {}

/** The new state of a tier's final reward. */
export class SC12803 extends reply(12803, { chargeid: i32, status: i8 }) {}

/** Starts the purchase of a tier's day. */
export class CS12804 extends request(12804, { id: i32 }) {}

/** The purchase for that day. */
export class SC12804 extends reply(12804, {
  id: i32,
  day: i32,
  charge: record({ id: str, price: f32, name: i32, desc: str }),
}) {}

/** Claims a tier's final reward. */
export class CS12805 extends request(12805, { id: i32 }) {}

/** The result of claiming the final reward. */
export class SC12805 extends reply(12805, { id: i32, status: i8, code: i32 }) {}

/** The consecutive recharge has opened. */
export class SC12806 extends reply(12806, { code: i32 }) {}
