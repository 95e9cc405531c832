/** Rewards for login days. */

import { i8, i32 } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';

/** Asks for the login rewards. */
export class CS12400 extends request(12400) {}

/** The login days and their rewards. */
export class SC12400 extends reply(12400, {
  day: i32,
  type_id: i32,
  day_info: record({ list: list({ day_id: i8, is_reward: i8 }) }),
}) {}

/** Claims a day's reward, normal or doubled. */
export class CS12401 extends request(12401, { day: i8, day_reward: i8 }) {}

/** The day's new state and the items received. */
export class SC12401 extends reply(12401, {
  code: i32,
  day_id: i8,
  is_reward: i8,
  rewards: list({ id: i8, num: i8 }),
}) {}
