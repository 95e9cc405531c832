/** Rankings. */

import { i8, i16, i32, i64, str } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';
import { adornment, plantCard } from './shapes';

/** Asks for the versus ranking. */
export class CS11100 extends request(11100, { type: i16, page_size: i32, page_num: i16 }) {}

/** The versus ranking. */
export class SC11100 extends reply(11100, {
  type: i16,
  my_index: i32,
  my_value: i32,
  page_size: i32,
  page_num: i16,
  roles: list({
    index: i32,
    lv: i32,
    chg_index: i32,
    id: i64,
    name: str,
    sex: i8,
    list: list(adornment),
    first: i32,
    second: str,
    plants: list(plantCard),
  }),
}) {}

/** Asks for the season's co-op ranking. */
export class CS11101 extends request(11101, { type: i16, page_size: i32, page_num: i16 }) {}

/** The season's co-op ranking, by pairs of players. */
export class SC11101 extends reply(11101, {
  type: i16,
  page_size: i32,
  page_num: i16,
  my_index: i32,
  my_value: i32,
  stall: i32,
  end_time: i32,
  roles: list({
    index: i32,
    first: i32,
    second: str,
    sub_roles: list({
      id: i64,
      lv: i32,
      name: str,
      sex: i8,
      score: i32,
      list: list(adornment),
      plants: list(plantCard),
    }),
  }),
}) {}

/** Asks for the union ranking. */
export class CS11102 extends request(11102, { type: i16, page_size: i32, page_num: i16 }) {}

/** The union ranking. */
export class SC11102 extends reply(11102, {
  type: i16,
  page_size: i32,
  page_num: i16,
  roles: list({
    index: i32,
    first: i32,
    second: str,
    id: i32,
    name: str,
    icon: i32,
    cur_num: i16,
    max_num: i16,
  }),
}) {}

/** Asks for the adventure map ranking. */
export class CS11103 extends request(11103, { type: i16, page_size: i32, page_num: i16 }) {}

/** The adventure map ranking. */
export class SC11103 extends reply(11103, {
  type: i16,
  my_index: i32,
  my_value: i32,
  page_size: i32,
  page_num: i16,
  roles: list({ index: i32, name: str, sex: i8, list: list(adornment), first: i32, second: i32 }),
}) {}

/** Asks for the union ranking in the union dungeon. */
export class CS11104 extends request(11104, { type: i16, page_size: i32, page_num: i16 }) {}

/** The union ranking in the union dungeon. */
export class SC11104 extends reply(11104, {
  type: i16,
  my_index: i32,
  my_value: i32,
  page_size: i32,
  page_num: i16,
  roles: list({ index: i32, first: i32, second: str, id: i32, name: str, icon: i32 }),
}) {}
