/** Friends and their gifts. */

import { i8, i16, i32, i64, str } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';
import { adornment, extValue } from './shapes';

/** Asks for the friends. */
export class CS11400 extends request(11400) {}

const friend = {
  id: i64,
  name: str,
  sex: i8,
  face_id: list(adornment),
  lev: i16,
  score: i32,
  is_online: i8,
  login_time: i32,
  is_send: i8,
  is_recv: i8,
  recv_time: i32,
  last_time: i32,
};

/** All friends, and how many gifts were sent and received today. */
export class SC11400 extends reply(11400, {
  close_recommend: i8,
  send_times: i16,
  recv_times: i16,
  friends: list(friend),
}) {}

/** Asks for friend suggestions. */
export class CS11401 extends request(11401) {}

/** Friend suggestions. */
export class SC11401 extends reply(11401, {
  friends: list({ id: i64, name: str, sex: i8, face_id: list(adornment), lev: i16, is_apply: i8 }),
}) {}

/** Asks for the friend requests. */
export class CS11402 extends request(11402) {}

/** A player who has sent a friend request. */
const applicant = { id: i64, name: str, sex: i8, face_id: list(adornment), lev: i16, score: i32 };

/** The friend requests. */
export class SC11402 extends reply(11402, { applies: list(applicant) }) {}

/** New or changed friends. */
export class SC11403 extends reply(11403, { friends: list(friend) }) {}

const playerId = { id: i64 };

/** Searches for a player by id. */
export class CS11404 extends request(11404, playerId) {}

/** The result of the search. */
export class SC11404 extends reply(11404, { code: i32 }) {}

/** Sends a player a friend request. */
export class CS11405 extends request(11405, playerId) {}

/** The result of a friend request. */
export class SC11405 extends reply(11405, { id: i64, code: i32 }) {}

/** Sends a friend request to all suggested players. */
export class CS11406 extends request(11406) {}

/** The result of those requests. */
export class SC11406 extends reply(11406, { code: i32 }) {}

/** Accepts or declines a friend request. */
export class CS11407 extends request(11407, { is_agree: i8, id: i64 }) {}

/** The result of accepting or declining. */
export class SC11407 extends reply(11407, { code: i32, id: i64 }) {}

/** Accepts or declines all friend requests. */
export class CS11408 extends request(11408, { is_agree: i8 }) {}

/** The result of accepting or declining all. */
export class SC11408 extends reply(11408, { code: i32 }) {}

/** Removes a friend. */
export class CS11409 extends request(11409, playerId) {}

/** The result of removing a friend. */
export class SC11409 extends reply(11409, { code: i32, id: i64 }) {}

/** A new friend request. */
export class SC11410 extends reply(11410, { apply: record(applicant) }) {}

/** Changed fields of friends. */
export class SC11411 extends reply(11411, { friends: list({ id: i64, kvs: list(extValue) }) }) {}

/** Sends friendship points to a friend. */
export class CS11412 extends request(11412, playerId) {}

/** The result of sending points. */
export class SC11412 extends reply(11412, { code: i32, id: i64 }) {}

/** Collects the points sent by a friend. */
export class CS11413 extends request(11413, playerId) {}

/** The result of collecting points. */
export class SC11413 extends reply(11413, { code: i32, id: i64 }) {}

/** Sends points to all friends. */
export class CS11414 extends request(11414) {}

/** The friends who received points. */
export class SC11414 extends reply(11414, { code: i32, ids: list(playerId) }) {}

/** Collects the points from all friends and sends points back. */
export class CS11415 extends request(11415) {}

/** The friends who received points in return, and those whose points were collected. */
export class SC11415 extends reply(11415, {
  code: i32,
  ids_send: list(playerId),
  ids_recv: list(playerId),
}) {}

/** Turns off friend suggestions. */
export class CS11416 extends request(11416) {}

/** The result of turning off suggestions. */
export class SC11416 extends reply(11416, { code: i32 }) {}

/** How many gifts were sent and received today. */
export class SC11417 extends reply(11417, { send_times: i16, recv_times: i16 }) {}

/** Removes all friends who haven't been online for a long time. */
export class CS11418 extends request(11418) {}

/** The friends who were removed. */
export class SC11418 extends reply(11418, { code: i32, ids: list(playerId) }) {}
