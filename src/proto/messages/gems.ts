/** Gems. */

import { i8, i32, i64 } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';
import { amount } from './shapes';

/** Asks for the gems. */
export class CS12700 extends request(12700) {}

const gem = { gem_assets: i64, bid: i32, pos: i8, lv: i8 };

/** The gems and their score. */
export class SC12700 extends reply(12700, {
  code: i32,
  score: i64,
  total_lv: i64,
  talent_info: record({ list: list(gem) }),
}) {}

/** Upgrades a gem. */
export class CS12701 extends request(12701, { id: i32 }) {}

/** The gems after an upgrade. */
export class SC12701 extends reply(12701, { code: i32, total_lv: i64, list: list(gem) }) {}

/** The new amount of a gem's material. */
export class SC12703 extends reply(12703, amount) {}
