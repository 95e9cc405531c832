/** Messages for testing the protocol, one type of field each. */

import { i8, i16, i32, i64, str, u8, u16, u32 } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';
import { textPair } from './shapes';

/** Test: a text. */
export class CS10000 extends request(10000, { test: str }) {}

/** Test: the same text. */
export class SC10000 extends reply(10000, { test: str }) {}

/** Test: a signed byte. */
export class CS10001 extends request(10001, { test: i8 }) {}

/** Test: the same signed byte. */
export class SC10001 extends reply(10001, { test: i8 }) {}

/** Test: a byte. */
export class CS10002 extends request(10002, { test: i8 }) {}

/** Test: the same byte as unsigned. */
export class SC10002 extends reply(10002, { test: u8 }) {}

/** Test: an unsigned 16-bit integer. */
export class CS10003 extends request(10003, { test: u16 }) {}

/** Test: the same unsigned 16-bit integer. */
export class SC10003 extends reply(10003, { test: u16 }) {}

/** Test: a signed 16-bit integer. */
export class CS10004 extends request(10004, { test: i16 }) {}

/** Test: the same signed 16-bit integer. */
export class SC10004 extends reply(10004, { test: i16 }) {}

/** Test: an unsigned 32-bit integer. */
export class CS10005 extends request(10005, { test: u32 }) {}

/** Test: the same unsigned 32-bit integer. */
export class SC10005 extends reply(10005, { test: u32 }) {}

/** Test: a signed 32-bit integer. */
export class CS10006 extends request(10006, { test: i32 }) {}

/** Test: the same signed 32-bit integer. */
export class SC10006 extends reply(10006, { test: i32 }) {}

/** Test: a 64-bit integer. */
export class CS10007 extends request(10007, { test: i64 }) {}

/** Test: the same 64-bit integer. */
export class SC10007 extends reply(10007, { test: i64 }) {}

/** Test: a list of records. */
export class CS10008 extends request(10008, { args: list(textPair) }) {}

/** Test: the same list of records. */
export class SC10008 extends reply(10008, { args: list(textPair) }) {}

/** Test: a 64-bit integer that isn't sent back. */
export class CS10009 extends request(10009, { test: i64 }) {}

/** Test: an answer without fields. */
export class SC10009 extends reply(10009) {}
