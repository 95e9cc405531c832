/*
 * Gathers the protocol's modules behind one import and, while loading, registers the received
 * message classes by id so that incoming frames can be turned into objects.
 */
import type { MessageClass } from './message';
import * as messages from './messages';
import { protoRegister } from './ProtoRegister';

export * from './filledRecords';
export { KeyInt, KeyString } from './lists';
export type { MessageClass, Some } from './message';
export * from './messages';
export { type Message, ProtoBase as default } from './ProtoBase';
export { protoRegister } from './ProtoRegister';
export { type Item, recordClasses, recordOf } from './records';

type Messages = typeof messages;

/** Received messages by id: `Replies[11000]` is `SC11000`. */
export type Replies = {
  /**
   * `SC11000` gives the numeric key 11000; `CS` names give never and drop out.
   */
  [Name in keyof Messages as Name extends `SC${infer Id extends number}`
    ? Id
    : never]: InstanceType<Messages[Name]>;
};

type ReplyIds = { readonly [Id in keyof Replies as `PROTO_SC${Id}`]: Id };

/** All message classes by name. */
export const messageClasses: ReadonlyMap<string, MessageClass> = new Map(Object.entries(messages));

/** Requests by id, for the server. */
export const requestClasses: ReadonlyMap<number, MessageClass> = new Map(
  Object.values(messages)
    .filter((cls) => cls.className.startsWith('CS'))
    .map((cls) => [cls.id, cls]),
);

/** The ids of all messages that the client can receive. */
export const ProtoEnum = {} as ReplyIds;

for (const [name, cls] of messageClasses) {
  // The class name is built from the declared id, so an export SC12201 declared with reply(12210)
  // is called SC12210 and stops loading here.
  if (name !== cls.className) throw new Error(`${name} is declared with the number ${cls.id}`);
  // The registry holds one class per id, and CS12200 and SC12200 share theirs, so requests must
  // stay out.
  if (!cls.className.startsWith('SC')) continue;
  protoRegister.registerCls(cls.id, cls);
  Object.assign(ProtoEnum, { [`PROTO_${cls.className}`]: cls.id });
}
