/** Expeditions. */

import { i8, i32 } from '../fields';
import { reply, request } from '../message';
import { i32List, list, record } from '../records';

/** Asks for the expeditions. */
export class CS12500 extends request(12500) {}

/** The conditions for the plant in a slot. */
const condition = { pos: i8, con_list: list({ type_1: i8, con: i8 }) };

/** The plants suitable for a slot. */
const slotPlants = { pos: i8, plant: i32List };

const state = { task_id: i8, name_id: i8, task_state: i32, time: i32, plant_list: i32List };

const expedition = {
  ...state,
  total_time: i32,
  plant_con: list(condition),
  pos_list: list(slotPlants),
};

/** The expeditions, and how many were replaced today. */
export class SC12500 extends reply(12500, {
  times: i8,
  plant_info: record({ list: list(expedition) }),
}) {}

/** Sends plants on an expedition. */
export class CS12501 extends request(12501, { task_id: i8, plant_list: i32List }) {}

/** The expedition that has started. */
export class SC12501 extends reply(12501, { code: i32, ...state }) {}

/** Claims an expedition's reward: normal (1), after a video (2) or the extra one (3). */
export class CS12502 extends request(12502, { task_id: i8, reward_type: i8 }) {}

/** An expedition's new state. */
export class SC12502 extends reply(12502, { code: i32, ...expedition, times: i8 }) {}

/** Replaces an expedition. */
export class CS12503 extends request(12503, { task_id: i8 }) {}

/** The result of replacing an expedition. */
export class SC12503 extends reply(12503, { code: i32 }) {}
