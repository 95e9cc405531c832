/** Head adornments. */

import { i8, i32 } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';
import { amount } from './shapes';

/** Asks for the head adornments. */
export class CS12600 extends request(12600) {}

/** The head adornments, by kind. */
export class SC12600 extends reply(12600, {
  adorn_info: record({
    list: list({ adorn_type: i8, info_list: list({ id: i32, state: i8, is_new: i8 }) }),
  }),
}) {}

/** Wears an adornment. */
export class CS12601 extends request(12601, { adorn_type: i8, id: i32, state: i8 }) {}

/** The adornment's new state. */
export class SC12601 extends reply(12601, {
  code: i32,
  adorn_type: i8,
  id: i32,
  state: i8,
  is_new: i8,
}) {}

/** The player has looked at a new adornment. */
export class CS12602 extends request(12602, { adorn_type: i8, id: i32 }) {}

/** The adornment no longer counts as new. */
export class SC12602 extends reply(12602) {}

/** An adornment that the player has just gained. */
export class SC12603 extends reply(12603, amount) {}
