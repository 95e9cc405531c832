/** Chat. */

import { i8, i16, i32, i64, str } from '../fields';
import { reply, request } from '../message';
import { assetVO, i32List, list } from '../records';
import { adornment, amount } from './shapes';

/** Sends a message to the world or union channel. */
export class CS12000 extends request(12000, { type: i8, msg: str, voice_id: str, voice_sec: i8 }) {}

/** The result of sending to a channel. */
export class SC12000 extends reply(12000, { code: i32 }) {}

/** Sends a private message to a player. */
export class CS12001 extends request(12001, { rid: i64, msg: str, voice_id: str, voice_sec: i8 }) {}

/** The result of sending a private message. */
export class SC12001 extends reply(12001, { code: i32 }) {}

/** Switches to another sub-channel of the world channel. */
export class CS12002 extends request(12002, { language: i8, channel_sub: i8 }) {}

const channel = { channel: i32, language: i32, channel_sub: i32 };

/** The player's current sub-channel. */
export class SC12002 extends reply(12002, { channel_info: list(channel), code: i32 }) {}

/** Asks for the sub-channels of a language. */
export class CS12003 extends request(12003, { language: i8 }) {}

/** The sub-channels of a language, and which of them are full. */
export class SC12003 extends reply(12003, {
  code: i32,
  channel_list: list({ channel: i32, language: i32, channel_sub: i32, status: i8 }),
}) {}

/** The sender and the contents: a text, a voice message, an invitation or a deck. */
const written = {
  name: str,
  face_id: i32,
  sex: i8,
  lev: i16,
  vip_lev: i8,
  msg: str,
  voice_id: str,
  voice_sec: i8,
  roomid: i64,
  battle_type: i8,
  plant_bids: i32List,
  timestamp: i32,
  adorn_list: list(adornment),
};

const chatMessage = { channel_info: list(channel), from_id: i64, to_id: i64, ...written };

/** New chat messages. */
export class SC12004 extends reply(12004, { msgs: list(chatMessage) }) {}

/** Asks for the current sub-channel and its messages. */
export class CS12005 extends request(12005) {}

/** The current sub-channel and its latest messages. */
export class SC12005 extends reply(12005, {
  channel_info: list(channel),
  msgs: list(chatMessage),
}) {}

/** Asks for all private conversations. */
export class CS12006 extends request(12006) {}

/** All private conversations. */
export class SC12006 extends reply(12006, {
  msgs: list({
    id: i64,
    name: str,
    face_id: i32,
    lev: i16,
    sex: i8,
    unred_num: i16,
    msgs: list(chatMessage),
  }),
}) {}

/** The player has read a conversation. */
export class CS12007 extends request(12007, { id: i64 }) {}

/** The conversation that was marked as read. */
export class SC12007 extends reply(12007, { id: i64 }) {}

/** Asks for a player's profile. */
export class CS12010 extends request(12010, { rid: i64 }) {}

/** A player's profile. */
export class SC12010 extends reply(12010, {
  id: i64,
  name: str,
  face_id: i32,
  sex: i8,
  lev: i16,
  vip: i8,
  asset: assetVO,
  plant_bids: i32List,
  plants: list(amount),
  adorn_list: list(adornment),
}) {}

/** Unused: an id. */
export class CS12011 extends request(12011, { id: i16 }) {}

/** An announcement that runs across the screen. */
export class SC12012 extends reply(12012, { msg: str }) {}

/** New messages in the union channel. */
export class SC12013 extends reply(12013, { msgs: list({ from_id: i64, ...written }) }) {}
