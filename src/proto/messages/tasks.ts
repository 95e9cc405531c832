/** Daily tasks, the task board and card chests. */

import { i8, i16, i32 } from '../fields';
import { reply, request } from '../message';
import { i32List, list } from '../records';

/** Asks for the task board. */
export class CS10800 extends request(10800) {}

const task = {
  id: i32,
  condition: i16,
  cur_completion: i16,
  status: i8,
  gain: list({ id: i32, num: i16 }),
};

/** The task board with its daily rewards. */
export class SC10800 extends reply(10800, {
  box_open_score: i16,
  task_score_now: i16,
  status: i8,
  items: list({ id: i32, num: i16, status: i8 }),
  flush_time: i16,
  tasks: list(task),
}) {}

/** Claims the task board's box. */
export class CS10801 extends request(10801) {}

/** The result of claiming the box. */
export class SC10801 extends reply(10801, { code: i32, status: i32 }) {}

/** Claims a daily reward. */
export class CS10802 extends request(10802, { index: i16 }) {}

/** The daily reward's new state. */
export class SC10802 extends reply(10802, { index: i16, code: i32, status: i32 }) {}

/** Claims a task's reward. */
export class CS10803 extends request(10803, { id: i32 }) {}

/** The result of claiming a task's reward. */
export class SC10803 extends reply(10803, { id: i32, code: i32, status: i32 }) {}

/** Replaces a task. */
export class CS10804 extends request(10804, { id: i32 }) {}

/** The tasks that replace it. */
export class SC10804 extends reply(10804, { id: i32, code: i32, tasks: list(task) }) {}

/** Unused: asks for a card chest's state. */
export class CS10805 extends request(10805) {}

/** Unused: a card chest's state. */
export class SC10805 extends reply(10805, { card_now: i32, status: i8 }) {}

/** Opens the co-op card chest. */
export class CS10806 extends request(10806) {}

/** The result of opening the co-op card chest. */
export class SC10806 extends reply(10806, { code: i32 }) {}

/** Asks for the co-op card chest. */
export class CS10807 extends request(10807) {}

/** The co-op card chest and how many cards it takes. */
export class SC10807 extends reply(10807, { chest_id: i32, cards: i32, code: i32 }) {}

/** Asks for the daily tasks. */
export class CS13000 extends request(13000) {}

/** The daily tasks, and the boxes opened by their points. */
export class SC13000 extends reply(13000, {
  time: i32,
  score: i32,
  score_list: i32List,
  tasks: list(task),
  id_list: i32List,
}) {}

/** Claims a task's reward. */
export class CS13001 extends request(13001, { id: i32 }) {}

/** The task's new state and the day's points. */
export class SC13001 extends reply(13001, { code: i32, score: i32, id: i32, status: i32 }) {}

/** Opens a box earned by the day's points. */
export class CS13002 extends request(13002, { id: i32 }) {}

/** The box that has been opened. */
export class SC13002 extends reply(13002, { code: i32, id: i32 }) {}
