/** The medal pass. */

import { i8, i16, i32, i64 } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';

/** Asks for the medal pass. */
export class CS16300 extends request(16300) {}

const medalLevel = { lev: i16, gain: list({ privilege: i8, status: i8 }) };

/** The whole medal pass. */
export class SC16300 extends reply(16300, {
  round: i16,
  total_medals: i32,
  privilege: i8,
  end_season: i64,
  medal_list: list(medalLevel),
}) {}

/** Changes to the medal pass. */
export class SC16301 extends reply(16301, {
  total_medals: i32,
  privilege: i8,
  cdt_lev: i16,
  cdt_time: i64,
  medal_list: list(medalLevel),
}) {}

/** Claims a level's reward from one of the two tracks. */
export class CS16302 extends request(16302, { privilege: i8, lev: i16 }) {}

/** The result of claiming a level's reward. */
export class SC16302 extends reply(16302, { code: i32 }) {}

/** Buys the next level. */
export class CS16303 extends request(16303, { lev: i16 }) {}

/** The result of buying a level. */
export class SC16303 extends reply(16303, { code: i32 }) {}
