/** The adventure map. */

import { i32 } from '../fields';
import { reply, request } from '../message';
import { i32List } from '../records';

/** Asks for the adventure map. */
export class CS15800 extends request(15800) {}

/** The levels passed and the boxes claimed. */
export class SC15800 extends reply(15800, { list: i32List, box: i32List }) {}

/** Starts the battle of a level. */
export class CS15801 extends request(15801, { index: i32 }) {}

/** The result of starting a level. */
export class SC15801 extends reply(15801, { code: i32 }) {}

/** Claims the box of a level. */
export class CS15802 extends request(15802, { index: i32 }) {}

/** The level whose box was claimed. */
export class SC15802 extends reply(15802, { code: i32, index: i32 }) {}

/** A level that has been passed. */
export class SC15803 extends reply(15803, { index: i32 }) {}
