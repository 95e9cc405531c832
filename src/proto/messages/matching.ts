/** Matchmaking. */

import { i8, i32 } from '../fields';
import { reply, request } from '../message';

/** Looks for a battle of a given mode (`MatchType`). */
export class CS10250 extends request(10250, { type: i8 }) {}

/** Whether the search has started. */
export class SC10250 extends reply(10250, { code: i32 }) {}

/** Cancels the search. */
export class CS10251 extends request(10251) {}

/** Whether the search was cancelled. */
export class SC10251 extends reply(10251, { code: i32 }) {}

/** Tells whether the player is on the main screen. */
export class CS10252 extends request(10252, { is_in_main: i8 }) {}
