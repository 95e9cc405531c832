/** Records used by the messages of several features. Each message creates its own class from them. */

import { i8, i16, i32, i64, str } from '../fields';
import { attrVO, cAttrVO, i32List, list } from '../records';

/** A head adornment worn by a player. */
export const adornment = { type1: i8, adorn_id: i32 };

/** An amount of an item. */
export const amount = { bid: i32, num: i32 };

/** An amount of an item, with the field name that most offers use. */
export const itemAmount = { item_bid: i32, num: i32 };

/** An extra value with a one-byte key. */
export const extValue = { key: i8, val: i32 };

/** A value with a two-byte key. */
export const keyValue = { key: i16, val: i32 };

/** An amount of an item that may be bound to the account. */
export const boundAmount = { bid: i32, bind: i8, num: i32 };

/** A plant in a deck, and how far it has evolved. */
export const plantCard = { bids: i32, evo: i8 };

/** A player's decks; each holds plant groups by slot. */
export const decks = { cur_id: i8, list: list({ groups: i32List }) };

/** A text with its key. */
export const textPair = { key: str, val: str };

/** A card in a side's deck. */
export const deckCard = { bid: i32, lev: i16, evo: i8, base_attr: attrVO, cskill: i32List };

/** A plant that one of the next calls will bring. */
export const calledPlant = { index: i16, tid: i32, bid: i32 };

/** A plant on a cell. */
export const plant = {
  realm: i8,
  tid: i32,
  grid_id: i8,
  bid: i32,
  lev: i16,
  attr: attrVO,
  cskill: i32List,
};

/** A monster on its path; `pos` is in ten-thousandths of the path. */
export const monster = {
  realm: i8,
  tid: i32,
  bid: i32,
  hp: i64,
  pos: i16,
  type: i8,
  path_id: i8,
  attr: cAttrVO,
  cskill: i32List,
};

/** An object summoned onto a path by a plant. */
export const summoned = {
  realm: i8,
  plant_grid_id: i8,
  tid: i32,
  bid: i32,
  pos: i16,
  path_id: i8,
  attr: attrVO,
  cskill: i32List,
};
