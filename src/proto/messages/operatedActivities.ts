/** Live activities, as configured by the operators. */

import { i8, i16, i32, str } from '../fields';
import { reply, request } from '../message';
import { i32List, list } from '../records';

/** Unused: asks for the live activities. */
export class CS13400 extends request(13400) {}

const activity = {
  id: i16,
  name: str,
  time_desc: str,
  desc: str,
  type: i8,
  view_type: i8,
  sort: i8,
  status: i8,
  start_time: i32,
  stop_time: i32,
  data: i32List,
  cur_stage: i8,
  week_day: i32List,
};

/** All live activities. */
export class SC13400 extends reply(13400, { act_ctrl: list(activity) }) {}

/** Unused: asks for changed activities. */
export class CS13450 extends request(13450) {}

/** Live activities that have changed. */
export class SC13450 extends reply(13450, { act_ctrl: list(activity) }) {}
