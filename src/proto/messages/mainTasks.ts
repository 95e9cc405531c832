/** Main tasks. */

import { i16, i32 } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';

/** Asks for the main tasks. */
export class CS16200 extends request(16200) {}

/** The whole chain of main tasks. */
export class SC16200 extends reply(16200, {
  main_task: list({
    task_id: i32,
    process: i32,
    require: i32,
    reward: list({ reward_id: i32, num: i16 }),
    status: i32,
  }),
}) {}

/** Claims a main task's reward. */
export class CS16201 extends request(16201, { task_id: i32 }) {}

/** The result of claiming a main task's reward. */
export class SC16201 extends reply(16201, { code: i32 }) {}

/** A main task's progress. */
export class SC16202 extends reply(16202, { task_id: i32, process: i32, status: i32 }) {}
