/** Activities and the arena. */

import { i8, i16, i32, i64 } from '../fields';
import { reply, request } from '../message';
import { i32List, list } from '../records';

/** Asks for the activities. */
export class CS12200 extends request(12200) {}

/** A mirror activity and its opening hours. */
const mirror = {
  id: i16,
  time_des: list({ s_time: i64, e_time: i64 }),
  status: i8,
  max_score: i32,
};

/** The activities, by kind. */
export class SC12200 extends reply(12200, {
  act_ids: i32List,
  activity_list: list({
    arena: list({
      id: i16,
      con_type: i8,
      con_need: i16,
      show_win: i16,
      show_loss: i16,
      status: i8,
      max_score: i32,
    }),
    mirr: list(mirror),
    risk: list({ id: i16, max_score: i32 }),
    union_dung: list({ id: i16, unionId: i16 }),
  }),
}) {}

/** Asks for the player's run in the arena. */
export class CS12201 extends request(12201, { id: i16 }) {}

const gain = { bid: i16, bid_value: i16 };

/** A step in the rewards of a run. */
const gainStep = { gid: i16, get_status: i8, gains: list(gain) };

/** The player's run in the arena. */
export class SC12201 extends reply(12201, {
  id: i16,
  set_status: i8,
  show_win: i16,
  show_loss: i16,
  plant_bids: i32List,
  plants_shows: i32List,
  gain_lists: list(gainStep),
}) {}

/** Picks a plant for the run. */
export class CS12202 extends request(12202, { bid: i16 }) {}

/** The plants picked so far, and those offered next. */
export class SC12202 extends reply(12202, {
  code: i32,
  plant_bids: i32List,
  plants_shows: i32List,
}) {}

/** Claims a reward from the run. */
export class CS12203 extends request(12203, { gid: i16 }) {}

/** The rewards whose state has changed. */
export class SC12203 extends reply(12203, { code: i32, gain_lists: list(gainStep) }) {}

/** Enters an activity (1) or ends it (2). */
export class CS12204 extends request(12204, { id: i16, option: i16 }) {}

/** The result of entering or ending an activity. */
export class SC12204 extends reply(12204, { id: i16, code: i32 }) {}

/** Unused: an activity. */
export class CS12205 extends request(12205, { id: i16 }) {}

/** Unused: what an activity needs and gives. */
export class SC12205 extends reply(12205, {
  id: i16,
  can_gains: list(gain),
  need_item: list(gain),
  status: i8,
}) {}

/** Unused: mirror activities. */
export class SC12206 extends reply(12206, { mirr: list(mirror) }) {}

/** Unused: an activity. */
export class CS12207 extends request(12207, { id: i16 }) {}

/** Unused: mirror activities. */
export class SC12207 extends reply(12207, { mirr: list(mirror) }) {}
