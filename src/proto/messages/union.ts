/** Unions. */

import { i8, i16, i32, i64, str } from '../fields';
import { reply, request } from '../message';
import { i32List, list, record } from '../records';
import { adornment } from './shapes';

/** Asks for unions that can be joined. */
export class CS15700 extends request(15700) {}

/** A union in a list. */
const unionEntry = {
  id: i32,
  name: str,
  icon: i32,
  cur_num: i16,
  max_num: i16,
  lev_limit: i16,
  score: i32,
  desc: str,
};

/** Unions that can be joined. */
export class SC15700 extends reply(15700, { list: list(unionEntry) }) {}

/** Asks for the unions the player has applied to. */
export class CS15701 extends request(15701) {}

/** The unions the player has applied to. */
export class SC15701 extends reply(15701, { list: list(unionEntry) }) {}

/** Founds a union. */
export class CS15702 extends request(15702, {
  name: str,
  icon: i32,
  is_audit: i8,
  lev_limit: i16,
}) {}

/** The result of founding a union. */
export class SC15702 extends reply(15702, { code: i32 }) {}

/** Applies to a union. */
export class CS15703 extends request(15703, { id: i32 }) {}

/** The result of applying. */
export class SC15703 extends reply(15703, { code: i32 }) {}

/** Leaves the union. */
export class CS15704 extends request(15704) {}

/** The result of leaving. */
export class SC15704 extends reply(15704, { code: i32 }) {}

/** Changes a member's rank. */
export class CS15705 extends request(15705, { id: i64, pos: i8 }) {}

/** The member's new rank. */
export class SC15705 extends reply(15705, { code: i32, id: i64, pos: i8 }) {}

/** Removes a member. */
export class CS15706 extends request(15706, { id: i64 }) {}

/** The member who has been removed. */
export class SC15706 extends reply(15706, { code: i32, id: i64 }) {}

/** Unused: donates to the union. */
export class CS15707 extends request(15707) {}

/** The result of a donation. */
export class SC15707 extends reply(15707, { code: i32, times: i16 }) {}

/** Claims the reward of a union target. */
export class CS15708 extends request(15708, { id: i32 }) {}

/** The target whose reward was claimed. */
export class SC15708 extends reply(15708, { code: i32, id: i32 }) {}

/** Searches for unions by name. */
export class CS15709 extends request(15709, { name: str }) {}

/** The unions found. */
export class SC15709 extends reply(15709, { code: i32, list: list(unionEntry) }) {}

/** Asks for the player's union. */
export class CS15710 extends request(15710) {}

/** A player in a union's lists. */
const player = {
  id: i64,
  name: str,
  sex: i8,
  list: list(adornment),
  career: i8,
  lev: i16,
  score: i32,
};

const unionTarget = { type: i16, cur: i16 };

/** The player's union. */
export class SC15710 extends reply(15710, {
  pos: i8,
  times: i16,
  self_target_status: i32List,
  guild: record({
    id: i32,
    name: str,
    icon: i32,
    cur_num: i16,
    max_num: i16,
    is_audit: i8,
    lev_limit: i16,
    desc: str,
    donate_id: i16,
    donate_cur: i16,
    target: list(unionTarget),
    applies: list(player),
  }),
}) {}

/** Accepts or declines an applicant. */
export class CS15711 extends request(15711, { is_agree: i8, id: i64 }) {}

/** The applicant who has been answered. */
export class SC15711 extends reply(15711, { code: i32, id: i64 }) {}

/** Accepts or declines all applicants. */
export class CS15712 extends request(15712, { is_agree: i8 }) {}

/** The result of answering all applicants. */
export class SC15712 extends reply(15712, { code: i32 }) {}

/** Asks for the members. */
export class CS15713 extends request(15713) {}

/** The members of the player's union. */
export class SC15713 extends reply(15713, {
  score: i32,
  cur_num: i16,
  max_num: i16,
  create_name: str,
  create_time: i32,
  members: list({ ...player, is_online: i8, pos: i8 }),
}) {}

const settings = { icon: i32, is_audit: i8, lev_limit: i16, desc: str };

/** Changes the union's logo, conditions and declaration. */
export class CS15714 extends request(15714, settings) {}

/** The union's settings after the change. */
export class SC15714 extends reply(15714, { code: i32, ...settings }) {}

/** Unions the player has just applied to. */
export class SC15715 extends reply(15715, { list: list(unionEntry) }) {}

/** Unions the player no longer has an application with. */
export class SC15716 extends reply(15716, { id: i32List }) {}

/** The state of the union's donations. */
export class SC15717 extends reply(15717, { donate_id: i16, donate_cur: i16 }) {}

/** The progress of the union's targets. */
export class SC15718 extends reply(15718, { target: list(unionTarget) }) {}

/** Withdraws an application. */
export class CS15719 extends request(15719, { id: i32 }) {}

/** The result of withdrawing an application. */
export class SC15719 extends reply(15719, { code: i32 }) {}

/** New applicants to the player's union. */
export class SC15720 extends reply(15720, { applies: list(player) }) {}

/** Applicants who are no longer waiting. */
export class SC15721 extends reply(15721, { ids: list({ id: i64 }) }) {}

/** The union's score and number of members. */
export class SC15722 extends reply(15722, {
  score: i32,
  online_num: i16,
  cur_num: i16,
  max_num: i16,
}) {}

/** Asks for the union's buildings. */
export class CS15723 extends request(15723) {}

/** The union's level and buildings. */
export class SC15723 extends reply(15723, {
  lev: i8,
  exp: i32,
  build_list: list({ id: i8, times: i8 }),
}) {}

/** Contributes to one of the buildings. */
export class CS15724 extends request(15724, { id: i8 }) {}

/** The result of contributing. */
export class SC15724 extends reply(15724, { code: i32 }) {}

/** Asks for the union dungeon. */
export class CS15725 extends request(15725) {}

/** The union dungeon: attempts used, score and rank. */
export class SC15725 extends reply(15725, {
  id: i32,
  num: i8,
  score: i32,
  index: i16,
  time: i32,
}) {}

/** Asks for the members' ranking in the union dungeon. */
export class CS15726 extends request(15726) {}

/** The members' ranking in the union dungeon. */
export class SC15726 extends reply(15726, {
  index: i16,
  dung_score: i32,
  roles: list({ index: i16, ...player, is_online: i8, dung_score: i32 }),
}) {}
