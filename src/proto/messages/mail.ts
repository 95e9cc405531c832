/** Mail. */

import { i8, i32, str } from '../fields';
import { reply, request } from '../message';
import { list, record } from '../records';
import { boundAmount } from './shapes';

/** Asks for the mailbox. */
export class CS11000 extends request(11000) {}

const mail = {
  id: i32,
  group_id: i32,
  subject: str,
  content: str,
  send_time: i32,
  read_time: i32,
  get_time: i32,
  attach: record({ bid_num: list(boundAmount) }),
};

/** The whole mailbox. */
export class SC11000 extends reply(11000, { mails: list(mail) }) {}

/** Unused: asks for a new mail. */
export class CS11001 extends request(11001) {}

/** A new mail. */
export class SC11001 extends reply(11001, mail) {}

/** Deletes a mail. */
export class CS11002 extends request(11002, { id: i32 }) {}

/** The result of deleting a mail. */
export class SC11002 extends reply(11002, { id: i32, code: i8 }) {}

/** Unused: a mail. */
export class CS11003 extends request(11003, { id: i32 }) {}

/** Unused: a mail and a result. */
export class SC11003 extends reply(11003, { id: i32, code: i32 }) {}

/** Unused: asks for mails. */
export class CS11004 extends request(11004) {}

/** Unused: mails and a result. */
export class SC11004 extends reply(11004, { ids: list({ id: i32 }), code: i32 }) {}

/** The player has read a mail. */
export class CS11005 extends request(11005, { id: i32 }) {}

/** Unused: asks for a result. */
export class CS11006 extends request(11006) {}

/** Unused: a result. */
export class SC11006 extends reply(11006, { code: i32 }) {}

/** Claims the attachments of these mails. */
export class CS11007 extends request(11007, { ids: list({ id: i32 }) }) {}

/** The mails whose attachments were claimed. */
export class SC11007 extends reply(11007, { code: i32, ids: list({ id: i32 }) }) {}

/** Unused: mails. */
export class CS11008 extends request(11008, { ids: list({ id: i32 }) }) {}

/** Unused: mails. */
export class SC11008 extends reply(11008, { ids: list({ id: i32 }) }) {}
