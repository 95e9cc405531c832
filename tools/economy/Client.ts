import type { Connection } from '../../server/Connection';
import type { GameServer } from '../../server/GameServer';
import type { Requests } from '../../server/Handlers';
import type { Player } from '../../server/Player';
import {
  type Message,
  protoRegister,
  type Replies,
  requestClasses,
} from '../../src/proto/ProtoMessages';
import { ByteArray } from '../../src/util/ByteBuffer';
import type { ServerClock } from '../../test/game/ServerClock';

/** A player silent for longer is disconnected. */
const BEAT_MS = 60_000;

/** The codes of refusals are even. */
export const isDone = (answer: { readonly code: number } | undefined): boolean =>
  answer !== undefined && answer.code % 2 === 1;

type Answer<Id> = Id extends keyof Replies ? Replies[Id] | undefined : undefined;

/** Sends requests like the real client, but decodes only the answers that are needed. */
export class Client {
  private line: Connection | undefined;
  private sequence = 0;
  /** The last frame of each message. */
  private readonly told = new Map<number, Uint8Array>();
  private readonly ears = new Map<number, () => void>();

  constructor(
    readonly server: GameServer,
    readonly clock: ServerClock,
    private readonly account: string,
  ) {}

  get player(): Player {
    const player = this.line?.player;
    if (!player) throw new Error('The player is not in the game');
    return player;
  }

  enter(): void {
    this.sequence = 0;
    this.line = this.server.connect({
      send: (frame) => {
        const id = new ByteArray(frame).readShort() ?? 0;
        this.told.set(id, frame);
        this.ears.get(id)?.();
      },
      close() {},
    });
    const { id: account, ticket } = this.server.accounts.admit(this.account);
    const args = Object.entries({ account, ticket }).map(([key, val]) => ({ key, val }));
    this.ask(10100, { args });
    this.ask(10300);
  }

  leave(): void {
    this.line?.closed();
  }

  /** Sends a request by its id, typed like the server's handlers. Returns any answer. */
  ask<Id extends keyof Requests>(id: Id, values?: Partial<Requests[Id]>): Answer<Id> {
    const Request = requestClasses.get(id);
    if (!Request) throw new Error(`There is no request ${id}`);
    this.told.delete(id);
    const request: Message = Object.assign(new Request(), values);
    const frame = new ByteArray();
    frame.writeByte(this.sequence++ % 256);
    frame.writeShort(id);
    request.encode(frame);
    this.line?.receive(frame.bytes);
    return this.last(id as keyof Replies) as Answer<Id>;
  }

  /** The server's latest message with this id. */
  last<Id extends keyof Replies>(id: Id): Replies[Id] | undefined {
    const frame = this.told.get(id);
    const reader = new ByteArray(frame);
    const message = frame && protoRegister.getRegisterCls(reader.readShort() ?? 0);
    return message?.decode(reader) ? (message as Replies[Id]) : undefined;
  }

  /** Handles every message with this id. */
  hear<Id extends keyof Replies>(id: Id, act: (message: Replies[Id]) => void): void {
    this.ears.set(id, () => {
      const message = this.last(id);
      if (message) act(message);
    });
  }

  /** Lets time pass while the player is online. */
  wait(ms: number): void {
    for (let left = ms; left > 0; left -= BEAT_MS) {
      this.clock.advance(Math.min(left, BEAT_MS));
      this.ask(10317);
    }
  }
}
