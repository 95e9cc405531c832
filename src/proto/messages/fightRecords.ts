/** Recent battles. */

import { i8, i16, i32, i64, str } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';
import { plantCard } from './shapes';

/** Asks for the recent battles. */
export class CS10900 extends request(10900) {}

/** The recent battles. */
export class SC10900 extends reply(10900, {
  role: list({
    id: i64,
    lv: i32,
    name: str,
    score_max: i32,
    lev: i32,
    score: i32,
    type: i16,
    is_win: i32,
    round: i16,
    sex: i8,
    plants: list(plantCard),
  }),
}) {}

/** Reports the opponent of a battle for cheating. */
export class CS10901 extends request(10901, { id: i64 }) {}

/** The result of the report. */
export class SC10901 extends reply(10901, { code: i32 }) {}
