/** The complete state of a battle. */

import { i8, i16, i32, i64, str } from '../fields';
import { reply } from '../message';
import { attrVO, list } from '../records';
import { adornment, calledPlant, deckCard, extValue, monster, plant, summoned } from './shapes';

const battleState = {
  timestamp: i32,
  timezone: i32,
  srv_id: i32,
  type: i32,
  risk_id: i32,
  map_bid: i32,
  dung_id: i32,
  dung_bid: i32,
  roles: list({
    role_id: i64,
    srv_id: i32,
    name: str,
    lev: i16,
    real_lev: i16,
    hp: i8,
    hp_max: i8,
    sp: i32,
    call_time: i16,
    realm: i8,
    skin_id: i32,
    is_master: i8,
    combo: i16,
    attr: attrVO,
    sex: i8,
    face_id: list(adornment),
    ext: list(extValue),
    base_plants: list(deckCard),
    random_plants: list(calledPlant),
  }),
  plants: list(plant),
  mons: list(monster),
  calls: list(summoned),
};

/** The battle begins: server time, the players and everything on the map. */
export class SC10200 extends reply(10200, battleState) {}

/** The complete state of the current battle, for a client that rejoins it. */
export class SC10221 extends reply(10221, battleState) {}
