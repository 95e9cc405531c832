/** What happens in a battle. */

import { f32, i8, i16, i32, i64 } from '../fields';
import { reply } from '../message';
import { i32List, list } from '../records';
import { calledPlant, deckCard, extValue, monster, plant, summoned } from './shapes';

/** Unused: a player's progress. */
export class SC10201 extends reply(10201, { role_id: i64, progress: f32 }) {}

/** Unused: answer to `CS10202`. */
export class SC10202 extends reply(10202) {}

/** The emoji that a player shows. */
export class SC10207 extends reply(10207, { role_id: i64, emoji: i32 }) {}

/** Units that have left the map. */
export class SC10208 extends reply(10208, { mons: list({ realm: i8, tid: i32List }) }) {}

/** New or changed deck cards of a side. */
export class SC10210 extends reply(10210, { role_id: i64, base_plants: list(deckCard) }) {}

/** New or changed plants. */
export class SC10211 extends reply(10211, { plants: list(plant) }) {}

/** New or changed monsters. */
export class SC10212 extends reply(10212, { mons: list(monster) }) {}

/** Positions and health of the monsters, as reported by the leading client. */
export class SC10213 extends reply(10213, {
  type_mons: list({ map_type: i8, mons: list({ tid: i32, hp: i64, pos: i16 }) }),
}) {}

/** This client now leads: it reports the monsters. */
export class SC10214 extends reply(10214) {}

/** A side's energy and number of calls after a call. */
export class SC10215 extends reply(10215, { realm: i8, sp: i32, call_time: i16 }) {}

/** A side's lives. */
export class SC10216 extends reply(10216, { realm: i8, hp: i8 }) {}

/** The battle's round, and the countdown to its boss. */
export class SC10217 extends reply(10217, {
  type: i8,
  bid: i32,
  delay: i32,
  countdown: i32,
  round: i16,
}) {}

/** New or changed summoned objects. */
export class SC10218 extends reply(10218, { calls: list(summoned) }) {}

/** When the adventure battle times out. */
export class SC10219 extends reply(10219, { timeout: i32 }) {}

const resultItem = { code: i32, value: i32 };

/** The end of the battle: each player's result and rewards. */
export class SC10220 extends reply(10220, {
  roles: list({
    role_id: i64,
    score: i32,
    win: i32,
    loss: i32,
    is_win: i8,
    round: i16,
    con_win: i16,
    normal: list(resultItem),
    combo: list(resultItem),
    ads: list(resultItem),
    extra: list(resultItem),
  }),
}) {}

/** The plants that the player's next calls will bring. */
export class SC10222 extends reply(10222, { role_id: i64, random_plants: list(calledPlant) }) {}

/** A unit hit by a skill. */
const target = { tid: i32, grid_id: i8, realm: i8 };

/** A unit casts a skill. */
export class SC10223 extends reply(10223, { user_tid: i32, skill_bid: i32, tars: list(target) }) {}

/** Answer to the battle connection's heartbeat. */
export class SC10224 extends reply(10224) {}

/** The battle resumes. */
export class SC10226 extends reply(10226) {}

/** A skill is cast from a cell. */
export class SC10227 extends reply(10227, {
  user_tid: i32,
  grid_id: i8,
  realm: i8,
  skill_bid: i32,
  tars: list(target),
}) {}

/** The account is in a battle that it can rejoin. */
export class SC10228 extends reply(10228) {}

/** Unused: a battle state. */
export class SC10229 extends reply(10229) {}

/** A side's merge combo. */
export class SC10230 extends reply(10230, { realm: i8, combo: i16 }) {}

/** Energy gained by a side at a point of its path. */
export class SC10235 extends reply(10235, { realm: i8, pos: i16, sp: i16 }) {}

/** Energy gained by a side at a cell. */
export class SC10236 extends reply(10236, { realm: i8, grid_id: i8, sp: i16 }) {}

/** Energy gained by a side. */
export class SC10237 extends reply(10237, { realm: i8, sp: i16 }) {}

/** Asks the client for the damage done so far. */
export class SC10238 extends reply(10238) {}

/** Sets the damage done so far. */
export class SC10239 extends reply(10239, { score: i32 }) {}

/** A side's extra values. */
export class SC10240 extends reply(10240, { realm: i8, ext: list(extValue) }) {}

/** Sets a side's energy and number of calls. */
export class SC10241 extends reply(10241, { realm: i8, sp: i32, call_time: i16 }) {}

/** How often each plant has attacked. */
export class SC10243 extends reply(10243, {
  arr: list({ realm: i8, tid: i32, ext: list(extValue) }),
}) {}

/** Damage dealt so far by the plants of each deck card. */
export class SC10245 extends reply(10245, { ext: list({ realm: i8, bid: i32, val: i64 }) }) {}

/** Switches a helper of the tutorial battle on or off. */
export class SC10253 extends reply(10253, { id: i32 }) {}
