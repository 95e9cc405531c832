/** The season's trophy road, and rewards for videos. */

import { i16, i32, i64 } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';
import { itemAmount } from './shapes';

/** Asks for the season's trophy road. */
export class CS10600 extends request(10600) {}

/** The season's trophy road and its rewards. */
export class SC10600 extends reply(10600, {
  end_timestamp: i32,
  scoreNow: i32,
  scoreMax: i32,
  alllist: list({
    score: i32,
    level: i32,
    gain: list({ id: i32, status: i32, item: list({ id: i32, item: i32 }) }),
  }),
}) {}

/** Claims a reward on the road. */
export class CS10601 extends request(10601, { id: i32 }) {}

/** The result of claiming a reward on the road. */
export class SC10601 extends reply(10601, { code: i32, id: i32 }) {}

/** Asks when the battle result will offer a video again. */
export class CS10602 extends request(10602) {}

/** When the battle result will offer a video again. */
export class SC10602 extends reply(10602, { timestamp: i64 }) {}

/** The player has watched the video on the battle result. */
export class CS10603 extends request(10603) {}

/** The result for that video, and when the next one is offered. */
export class SC10603 extends reply(10603, { code: i32, timestamp: i64 }) {}

/** Unused: a level. */
export class SC10604 extends reply(10604, { lev: i32 }) {}

/** Buys co-op battles with diamonds. */
export class CS10605 extends request(10605) {}

/** The result of buying co-op battles. */
export class SC10605 extends reply(10605, { code: i32 }) {}

/** The player has watched the video for more co-op battles. */
export class CS10606 extends request(10606) {}

/** The result of that video. */
export class SC10606 extends reply(10606, { code: i32 }) {}

/** Asks when the co-op battles will be fully restored. */
export class CS10607 extends request(10607) {}

/** When the co-op battles will be fully restored. */
export class SC10607 extends reply(10607, { timestamp: i64 }) {}

/** Asks for a box that can be opened by watching a video. */
export class CS10608 extends request(10608) {}

/** A box that can be opened by watching a video. */
export class SC10608 extends reply(10608, { bid: i16 }) {}

/** Accepts or declines the offered box. */
export class CS10609 extends request(10609, { option: i16 }) {}

/** The result of accepting or declining. */
export class SC10609 extends reply(10609, { code: i32 }) {}

/** Claims the extra reward of a co-op battle after its video. */
export class CS10610 extends request(10610) {}

/** The extra reward of a co-op battle. */
export class SC10610 extends reply(10610, { code: i32, items: list(itemAmount) }) {}

/** Claims the extra reward of a step on the road after its video. */
export class CS10611 extends request(10611, { id: i32 }) {}

/** The extra reward of a step on the road. */
export class SC10611 extends reply(10611, { code: i32, items: list(itemAmount) }) {}
