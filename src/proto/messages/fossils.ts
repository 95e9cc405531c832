/** Evolution stones and fossil chests. */

import { i8, i16, i32 } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';
import { keyValue } from './shapes';

/** Evolves a plant. */
export class CS15900 extends request(15900, { bid: i32 }) {}

/** The plant that has evolved. */
export class SC15900 extends reply(15900, { code: i32, bid: i32 }) {}

/** Asks for the evolution stones. */
export class CS15901 extends request(15901) {}

/** The player's evolution stones. */
export class SC15901 extends reply(15901, { stones: list(keyValue) }) {}

/** Asks for the fossil chests. */
export class CS15902 extends request(15902) {}

/** Which fossil chests are open, and which conditions are met. */
export class SC15902 extends reply(15902, {
  unlock_status: list({ chest_id: i16, unlock: i8, cond: list({ cond_id: i16, finish: i8 }) }),
}) {}

/** Asks for the keys of the fossil chests. */
export class CS15903 extends request(15903) {}

/** The player's fossil chest keys. */
export class SC15903 extends reply(15903, { evo_chest_keys: list(keyValue) }) {}

/** Opens a fossil chest. */
export class CS15904 extends request(15904, { evo_chest_id: i16 }) {}

/** The stones found in the chest. */
export class SC15904 extends reply(15904, {
  code: i32,
  evo_chest_id: i16,
  stones: list(keyValue),
}) {}
