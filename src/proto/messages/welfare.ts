/** Tutorial steps, notices, daily welfare, mini-game rewards and unlocked features. */

import { i8, i16, i32, i64, str } from '../fields';
import { reply, request } from '../message';
import { i32List, list } from '../records';

/** The player has finished a step of the tutorial. */
export class CS11300 extends request(11300, { id: i16 }) {}

/** The steps of the tutorial that the player has finished. */
export class SC11300 extends reply(11300, { ids: list({ id: i16 }) }) {}

/** A notice shown as a tip. */
export class SC11301 extends reply(11301, { code: i32, args: list({ arg: str }) }) {}

/** A notice shown as a dialog. */
export class SC11302 extends reply(11302, { code: i32, args: list({ arg: str }) }) {}

/** When the month card expires. */
export class SC11303 extends reply(11303, { month_card_timeout: i32 }) {}

/** Asks for the daily gold and card box. */
export class CS11304 extends request(11304) {}

/** How often the daily gold and card box have been claimed, and when they can be claimed again. */
export class SC11304 extends reply(11304, {
  gold_times: i8,
  gold_cd: i32,
  box_times: i8,
  box_cd: i32,
}) {}

/** Claims the daily gold or card box after its video. */
export class CS11305 extends request(11305, { type: i8 }) {}

/** The result of claiming it. */
export class SC11305 extends reply(11305, { code: i32 }) {}

/** Asks for the reward for adding the mini-game to the favourites. */
export class CS11306 extends request(11306) {}

/** The state of that reward. */
export class SC11306 extends reply(11306, { status: i8 }) {}

/** Claims that reward. */
export class CS11307 extends request(11307) {}

/** The result of claiming it. */
export class SC11307 extends reply(11307, { code: i32 }) {}

/** Claims a reward for invited friends. */
export class CS11308 extends request(11308, { id: i8 }) {}

/** The result of claiming it. */
export class SC11308 extends reply(11308, { code: i32, id: i8 }) {}

/** Forwards the platform's data about invited friends. */
export class CS11309 extends request(11309, { encryptedData: str, iv: str }) {}

/** How many friends have been invited, and the rewards for it. */
export class SC11309 extends reply(11309, { num: i8, items: list({ id: i8, status: i8 }) }) {}

/** Claims the ranking's reward. */
export class CS11310 extends request(11310) {}

/** The state of the ranking's reward. */
export class SC11310 extends reply(11310, { status: i8 }) {}

/** Reports that this new account was invited by a player. */
export class CS11311 extends request(11311, { id: i64 }) {}

/** A feature's window has been opened. */
export class CS11312 extends request(11312, { mod_id: i16 }) {}

/** A feature's window has been closed. */
export class CS11313 extends request(11313, { mod_id: i16 }) {}

/** The player skips the tutorial. */
export class CS11314 extends request(11314) {}

/** The unlocked features, one bit each. */
export class SC11350 extends reply(11350, { mod_bits: i32List }) {}
