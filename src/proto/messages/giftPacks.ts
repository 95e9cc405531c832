/** Gift packs: two channels of pushed offers, those after a defeat, and those for upgrades. */

import { f32, i8, i32, str } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';
import { amount } from './shapes';

/** The purchase for a pack. */
const charge = { id: str, price: f32, name: i32, desc: i32, show_price: i32, old_price: i32 };

const offer = {
  price: list(amount),
  now_price: list(amount),
  plus: i8,
  gain: list(amount),
  charge: record(charge),
  time: i32,
  is_old: i8,
};

const giftPack = { id: i32, name: i32, icon: i32, ...offer };

/** All gift packs on offer. */
export class SC12300 extends reply(12300, { tasks: list(giftPack) }) {}

/** Buys a gift pack. */
export class CS12301 extends request(12301, { id: i32 }) {}

/** The gift pack that was bought. */
export class SC12301 extends reply(12301, { code: i32, id: i32 }) {}

/** New gift packs. */
export class SC12302 extends reply(12302, { tasks: list(giftPack) }) {}

/** All revenge packs on offer. */
export class SC13100 extends reply(13100, { tasks: list(giftPack) }) {}

/** Buys a revenge pack. */
export class CS13101 extends request(13101, { id: i32 }) {}

/** The revenge pack that was bought. */
export class SC13101 extends reply(13101, { code: i32, id: i32 }) {}

/** New revenge packs. */
export class SC13102 extends reply(13102, { tasks: list(giftPack) }) {}

const upgradePack = { id: i32, name: i32, icon: i32, desc: i32, ...offer };

/** All upgrade packs on offer. */
export class SC13200 extends reply(13200, { tasks: list(upgradePack) }) {}

/** Buys an upgrade pack. */
export class CS13201 extends request(13201, { id: i32 }) {}

/** The upgrade pack that was bought. */
export class SC13201 extends reply(13201, { code: i32, id: i32 }) {}

/** New upgrade packs. */
export class SC13202 extends reply(13202, { tasks: list(upgradePack) }) {}

/** All gift packs on offer in the second channel. */
export class SC16100 extends reply(16100, { tasks: list(giftPack) }) {}

/** Buys a gift pack from the second channel. */
export class CS16101 extends request(16101, { id: i32 }) {}

/** The gift pack from the second channel that was bought. */
export class SC16101 extends reply(16101, { code: i32, id: i32 }) {}

/** New gift packs in the second channel. */
export class SC16102 extends reply(16102, { tasks: list(giftPack) }) {}
