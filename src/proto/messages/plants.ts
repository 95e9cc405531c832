/** Plants, decks, battlefield skins and line-ups. */

import { i8, i16, i32 } from '../fields';
import { reply, request } from '../message';
import { i32List, list, record } from '../records';
import { amount, decks, keyValue } from './shapes';

/** Asks for the decks and plants. */
export class CS10500 extends request(10500) {}

/** The decks, the plants and the attributes shared by all plants. */
export class SC10500 extends reply(10500, {
  fight: record(decks),
  plants: list({ bid: i32, num: i32, evolved: i32 }),
  attr: list(keyValue),
}) {}

/** Upgrades a plant. */
export class CS10501 extends request(10501, { bid: i32 }) {}

/** The upgraded plant and its remaining cards. */
export class SC10501 extends reply(10501, {
  code: i32,
  bid: i32,
  new_bid: i32,
  num: i32,
  attr: list(keyValue),
}) {}

/** Puts a plant into a slot of a deck. */
export class CS10502 extends request(10502, { group: i32, id: i8, index: i8 }) {}

/** The plant now in the slot. */
export class SC10502 extends reply(10502, { code: i32, group: i32, id: i8, index: i8 }) {}

/** Selects a deck. */
export class CS10503 extends request(10503, { id: i8 }) {}

/** The selected deck. */
export class SC10503 extends reply(10503, { code: i32, id: i8 }) {}

/** Asks for the battlefield skins. */
export class CS10504 extends request(10504) {}

const skin = { id: i32, status: i16 };

/** The battlefield skins and the progress towards the next one. */
export class SC10504 extends reply(10504, { total: i32, now: i32, skin: list(skin) }) {}

/** Buys a skin. */
export class CS10505 extends request(10505, { id: i16 }) {}

/** The result of buying a skin. */
export class SC10505 extends reply(10505, { id: i16, code: i32 }) {}

/** Selects a skin. */
export class CS10506 extends request(10506, { id: i16 }) {}

/** The result of selecting a skin. */
export class SC10506 extends reply(10506, { id: i16, code: i32 }) {}

/** Skins whose state has changed. */
export class SC10507 extends reply(10507, { skin: list(skin) }) {}

/** Replaces all plants of the current deck at once. */
export class CS10508 extends request(10508, { gids: i32List }) {}

/** The plants now in the current deck. */
export class SC10508 extends reply(10508, { code: i32, gids: i32List }) {}

/** Buys a plant's card. */
export class CS10509 extends request(10509, { gid: i32 }) {}

/** The result of buying a card. */
export class SC10509 extends reply(10509, { code: i32 }) {}

/** The new number of a plant's cards. */
export class SC10510 extends reply(10510, amount) {}

/** The attributes shared by all plants. */
export class SC10511 extends reply(10511, { attr: list(keyValue) }) {}

/** Asks for the line-ups of the best players. */
export class CS12900 extends request(12900) {}

/** The line-ups of the best players. */
export class SC12900 extends reply(12900, { info: list({ score: i32, plant_bids: i32List }) }) {}

/** Asks whether the battle guide has news. */
export class CS12901 extends request(12901) {}

/** Whether the battle guide has news. */
export class SC12901 extends reply(12901, { red: i8 }) {}

/** The player has opened the battle guide. */
export class CS12902 extends request(12902) {}

/** Whether the battle guide still has news. */
export class SC12902 extends reply(12902, { red: i8 }) {}
