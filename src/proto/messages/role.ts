/** The player's record and assets, and the switch to the battle server. */

import { f32, i8, i16, i32, i64, str } from '../fields';
import { reply, request } from '../message';
import { assetVO, list } from '../records';
import { adornment, boundAmount } from './shapes';

/** Enters the game and asks for the player's record. */
export class CS10300 extends request(10300) {}

/** The player's record has been loaded; includes its creation time. */
export class SC10300 extends reply(10300, { code: i32, create_timestamp: i32 }) {}

/** Unused: asks for the player's record. */
export class CS10301 extends request(10301) {}

/** The player's record. */
export class SC10301 extends reply(10301, {
  id: i64,
  name: str,
  sex: i8,
  lev: i16,
  vip: i8,
  info_list: list(adornment),
}) {}

/** Asks for all assets. */
export class CS10302 extends request(10302) {}

/** All assets of the account. */
export class SC10302 extends reply(10302, { asset: assetVO }) {}

/** The player's experience and level. */
export class SC10303 extends reply(10303, { exp: i32, real_lev: i16 }) {}

/** Assets that have changed. */
export class SC10304 extends reply(10304, { args: list({ code: i8, value: i32 }) }) {}

/** Asks for the names of the servers. */
export class CS10305 extends request(10305) {}

/** The names of the servers. */
export class SC10305 extends reply(10305, { args: list({ srv_id: i32, srv_name: str }) }) {}

/** Changed assets with fractional values. */
export class SC10308 extends reply(10308, { args: list({ code: i8, value: f32 }) }) {}

/** Asks how often the player has changed their name. */
export class CS10310 extends request(10310) {}

/** How often the player has changed their name, and whether the next change is free. */
export class SC10310 extends reply(10310, { rename_times: i16, free_rename: i8 }) {}

/** Sets the player's name and sex. */
export class CS10311 extends request(10311, { name: str, sex: i8 }) {}

/** The result of changing the name. */
export class SC10311 extends reply(10311, { code: i32, num: i32 }) {}

/** Unused: asks for points. */
export class CS10312 extends request(10312) {}

/** Unused: points, by id. */
export class SC10312 extends reply(10312, { points: list({ id: i32, val: i32 }) }) {}

/** Unused: asks for points. */
export class CS10313 extends request(10313) {}

/** Unused: points, by id. */
export class SC10313 extends reply(10313, { points: list({ id: i32, val: i32 }) }) {}

/** Heartbeat. */
export class CS10317 extends request(10317) {}

/** Answer to the heartbeat. */
export class SC10317 extends reply(10317) {}

/** Unused: a code in text form. */
export class SC10323 extends reply(10323, { code: str }) {}

/** Unused: asks for a box's rewards. */
export class CS10324 extends request(10324) {}

/** The rewards of an opened box. */
export class SC10324 extends reply(10324, { bid: i32, rewards: list(boundAmount) }) {}

/** The player has watched a rewarded video of this type to the end. */
export class CS10325 extends request(10325, { type: i8 }) {}

/** The dungeons that the player has passed. */
export class SC10327 extends reply(10327, { list: list({ type: i16, val: i32 }) }) {}

/** Whether the account is new. */
export class SC10328 extends reply(10328, { code: i32 }) {}

/** Unused: asks who is logged in to the account. */
export class CS10370 extends request(10370) {}

/** The account was logged in to from elsewhere. */
export class SC10370 extends reply(10370, { code: i32 }) {}

/** Address of the battle server, and the ticket for it. */
export class SC10390 extends reply(10390, { ip: str, port: i32, srv_id: i32, ticket: str }) {}

/** Unused: asks for the battle server's state. */
export class CS10391 extends request(10391) {}

/** The connection to the battle server was lost. */
export class SC10391 extends reply(10391, { code: i32 }) {}

/** Asks for the server time when the app returns to the foreground. */
export class CS10392 extends request(10392) {}

/** The server time. */
export class SC10392 extends reply(10392, { timestamp: i32, timezone: i32 }) {}

/** Resets the win rate. */
export class CS10393 extends request(10393) {}

/** The result of resetting the win rate. */
export class SC10393 extends reply(10393, { code: i32 }) {}

/** Unused: asks for an event's name. */
export class CS10394 extends request(10394) {}

/** Unused: an event's name. */
export class SC10394 extends reply(10394, { event_name: str }) {}
