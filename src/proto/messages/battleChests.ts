/** Battle chests. */

import { i8, i16, i32 } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';

/** The row of battle chests. */
export class SC16400 extends reply(16400, {
  vip: i32,
  chest_list: list({ chest_pos: i16, chest_state: i16, chest_id: i32, time: i32, times: i8 }),
}) {}

/** Opens, unlocks or speeds up the chest of a slot. */
export class CS16401 extends request(16401, { opt: i16, pos: i16, id: i32 }) {}

/** A slot's new state. */
export class SC16401 extends reply(16401, {
  code: i32,
  chest_pos: i16,
  chest_state: i16,
  chest_id: i32,
  time: i32,
}) {}

/** Chests that were just won. */
export class SC16402 extends reply(16402, { items: list({ chest_Id: i32, pos: i8 }) }) {}
