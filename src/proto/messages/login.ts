/** Login and keep-alive. */

import { i8, i32, i64, str } from '../fields';
import { reply, request } from '../message';
import { list } from '../records';
import { textPair } from './shapes';

/** Logs an account in to the selected server; the pairs describe account, device and channel. */
export class CS10100 extends request(10100, { args: list(textPair) }) {}

/** The result of the login, with the server time and the ticket for further logins. */
export class SC10100 extends reply(10100, {
  code: i32,
  srv_id: i32,
  srv_ids: list({ srv_id: i32 }),
  timestamp: i32,
  timezone: i32,
  ticket: str,
}) {}

/** Unused: a sex. */
export class CS10104 extends request(10104, { sex: i8 }) {}

/** Unused: a name. */
export class SC10104 extends reply(10104, { name: str }) {}

/** Logs the player in again on a new connection. */
export class CS10150 extends request(10150, { id: i64, ticket: str }) {}

/** The result of logging in again. */
export class SC10150 extends reply(10150, { code: i32 }) {}

/** Logs the player in to the battle server. */
export class CS10160 extends request(10160, { id: i64, srv_id: i32, ticket: str }) {}

/** The result of the login to the battle server. */
export class SC10160 extends reply(10160, { code: i32 }) {}

/** Ping. */
export class CS10400 extends request(10400) {}

/** Answer to the ping. */
export class SC10400 extends reply(10400) {}

/** Unused: a second ping. */
export class CS10401 extends request(10401) {}

/** Unused: answer to the second ping. */
export class SC10401 extends reply(10401) {}

/** Unused: a ping without an answer. */
export class CS10402 extends request(10402) {}
