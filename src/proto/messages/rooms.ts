/** Rooms and invitations from the chat. */

import { i8, i32, i64, str } from '../fields';
import { reply, request } from '../message';
import { i32List, list, record } from '../records';
import { adornment, decks } from './shapes';

/** Opens a room for a game. */
export class CS12100 extends request(12100, { battle_type: i8 }) {}

/** The result of opening a room. */
export class SC12100 extends reply(12100, { code: i32 }) {}

/** A room opened by a player. */
export class SC12101 extends reply(12101, {
  channel: i8,
  langue: i8,
  roomid: i64,
  battle_type: i8,
  rid: i64,
  name: str,
  face_id: list(adornment),
  sex: i8,
  timestamp: i32,
}) {}

/** Joins a room, which starts its game. */
export class CS12102 extends request(12102, { battle_type: i8, roomid: i64 }) {}

/** The result of joining a room. */
export class SC12102 extends reply(12102, { code: i32 }) {}

/** Closes the player's own room. */
export class CS12103 extends request(12103) {}

/** The result of closing the room. */
export class SC12103 extends reply(12103, { code: i32 }) {}

/** Invites a player to a game. */
export class CS12104 extends request(12104, { battle_type: i8, rid: i64 }) {}

/** The result of inviting a player. */
export class SC12104 extends reply(12104, { battle_type: i8, code: i32 }) {}

/** An invitation from another player. */
export class SC12105 extends reply(12105, {
  battle_type: i8,
  rid: i64,
  name: str,
  face_id: list(adornment),
  sex: i8,
  plant_bids: i32List,
}) {}

/** Accepts (0) or declines (1) an invitation. */
export class CS12106 extends request(12106, { option: i8, rid: i64, battle_type: i8 }) {}

/** The result of answering an invitation. */
export class SC12106 extends reply(12106, { code: i32 }) {}

/** The invited player's answer. */
export class SC12107 extends reply(12107, { code: i32 }) {}

/** Blocks a player. */
export class CS12108 extends request(12108, { rid: i64 }) {}

/** The result of blocking a player. */
export class SC12108 extends reply(12108, { code: i32 }) {}

/** Unblocks a player. */
export class CS12109 extends request(12109, { rid: i64 }) {}

/** The result of unblocking a player. */
export class SC12109 extends reply(12109, { code: i32 }) {}

/** Asks whether the player accepts invitations. */
export class CS12110 extends request(12110) {}

/** Whether the player accepts invitations. */
export class SC12110 extends reply(12110, { status: i32 }) {}

/** Sets whether the player accepts invitations. */
export class CS12111 extends request(12111, { option: i32 }) {}

/** The result of changing that setting. */
export class SC12111 extends reply(12111, { code: i32 }) {}

/** Shares the player's deck in the chat. */
export class CS12112 extends request(12112) {}

/** The result of sharing the deck, or the time when it can be shared again. */
export class SC12112 extends reply(12112, { timestamp: i32, code: i32 }) {}

/** Unused: a player's decks. */
export class SC12113 extends reply(12113, { rid: i64, name: str, fight: record(decks) }) {}

/** Asks for the blocked players. */
export class CS12114 extends request(12114) {}

/** The blocked players. */
export class SC12114 extends reply(12114, { ignore_list: list({ rid: i64 }) }) {}

/** A room that has been closed. */
export class SC12115 extends reply(12115, { room_id: i64 }) {}
