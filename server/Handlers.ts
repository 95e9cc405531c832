import type * as proto from '../src/proto/ProtoMessages';

type Messages = typeof proto;

/** Requests by id: `Requests[11002]` is `CS11002`. */
export type Requests = {
  [Name in keyof Messages as Name extends `CS${infer Id extends number}`
    ? Id
    : never]: Messages[Name] extends new () => infer Request ? Request : never;
};

type Answer<Id> = Id extends keyof proto.Replies ? proto.Replies[Id] | undefined : undefined;

/**
 * Handlers by the id of their request. What they return is sent after everything they have sent
 * themselves. `Who` is the sender.
 */
export type Handlers<Who> = {
  // A handler without an answer may return nothing at all.
  // biome-ignore lint/suspicious/noConfusingVoidType: see above
  [Id in keyof Requests]?: (who: Who, request: Requests[Id]) => Answer<Id> | void;
};
