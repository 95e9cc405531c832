/** What the client does in a battle. */

import { f32, i8, i16, i32, i64 } from '../fields';
import { request } from '../message';
import { i32List, list } from '../records';
import { extValue } from './shapes';

/** Unused: a player's progress. */
export class CS10201 extends request(10201, { role_id: i64, progress: f32 }) {}

/** The client has entered the battle map. */
export class CS10202 extends request(10202) {}

/** Calls a new plant onto a cell. */
export class CS10203 extends request(10203, { grid_id: i8 }) {}

/** Levels up a card in the player's deck. */
export class CS10204 extends request(10204, { plant_bid: i32 }) {}

/** Drags a plant to another cell: to move, swap or merge it. */
export class CS10205 extends request(10205, { grid_id: i32, tar_grid_id: i32 }) {}

/** Gives up the battle. */
export class CS10206 extends request(10206) {}

/** Shows an emoji to the other player. */
export class CS10207 extends request(10207, { emoji: i32 }) {}

/** Monsters that have died or reached the end. */
export class CS10208 extends request(10208, {
  mons: list({
    realm: i8,
    tid: i32,
    grid_id: i32,
    infected_buff: i32,
    infected_user_tid: i32,
    pos: i16,
    hp: i32,
  }),
}) {}

/** Summoned objects that have died. */
export class CS10209 extends request(10209, { tid: i32List }) {}

/** Positions and health of the monsters, sent by the leading client. */
export class CS10213 extends request(10213, {
  type_mons: list({ map_type: i8, mons: list({ tid: i32, hp: i64, pos: i16 }) }),
}) {}

/** Unused: asks for the complete state of the current battle. */
export class CS10221 extends request(10221) {}

/** Heartbeat of the battle connection. */
export class CS10224 extends request(10224) {}

/** Pauses the battle. */
export class CS10225 extends request(10225) {}

/** Resumes the battle. */
export class CS10226 extends request(10226) {}

/** The damage done so far, as requested by the server. */
export class CS10238 extends request(10238, { score: i32 }) {}

/** Unused: extra values of a side. */
export class CS10240 extends request(10240, { realm: i8, ext: list(extValue) }) {}

/** Unused: a plant on a cell. */
export class CS10242 extends request(10242, { grid_id: i8, bid: i32, lev: i16 }) {}

/** How often each plant has attacked. */
export class CS10243 extends request(10243, {
  arr: list({ realm: i8, tid: i32, ext: list(extValue) }),
}) {}

/** The monster now in the lead on a side's path. */
export class CS10244 extends request(10244, { realm: i8, tid: i32 }) {}

/** Damage dealt so far by the plants of each deck card. */
export class CS10245 extends request(10245, { ext: list({ realm: i8, bid: i32, val: i64 }) }) {}
