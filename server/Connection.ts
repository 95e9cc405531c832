import { type Message, requestClasses } from '../src/proto/ProtoMessages';
import { ByteArray } from '../src/util/ByteBuffer';
import type { Seat } from './battle/Seat';
import type { GameServer } from './GameServer';
import type { Player } from './Player';

/** The server's end of a connection, independent of the transport. */
export interface Line {
  send(frame: Uint8Array): void;
  close(): void;
  /** The address at which the client reaches the server, for further connections. */
  readonly address?: Address;
}

export interface Address {
  /** Without the port. */
  readonly ip: string;
  readonly port: number;
}

/** Anybody can send incomplete frames, so nothing is logged about them. */
class Frame extends ByteArray {
  protected override complain(): void {}
}

/** Clients send something at least every 30 seconds. */
const SILENCE_MS = 90_000;

/** Turns frames into requests and messages into frames. */
export class Connection {
  /** The player logged in here. */
  player: Player | null = null;
  /** For a battle's own connection: the seat that it serves. */
  seat: Seat | null = null;
  /** Frames are numbered from 0 to 255, then start over. */
  private sequence = 0;
  private stopWaiting = () => {};

  constructor(
    readonly server: GameServer,
    private readonly line: Line,
  ) {
    this.waitForFrame();
  }

  get address(): Address | undefined {
    return this.line.address;
  }

  /**
   * Unknown ids and incomplete messages are ignored. A frame out of sequence ends the connection:
   * the client returns on a new one.
   */
  receive(frame: Uint8Array): void {
    const reader = new Frame(frame);
    if (reader.readUnsignedByte() !== this.sequence) {
      this.close();
      return;
    }
    this.sequence = (this.sequence + 1) % 256;
    this.waitForFrame();
    const request = requestClasses.get(reader.readShort() ?? 0);
    const message = request && new request();
    if (message?.decode(reader)) this.server.handle(this, message);
  }

  send(message: Message): void {
    const writer = new ByteArray();
    writer.writeShort(message.getPid());
    message.encode(writer);
    this.line.send(writer.bytes);
  }

  close(): void {
    this.closed();
    this.line.close();
  }

  /** The connection has ended. */
  closed(): void {
    this.stopWaiting();
    if (this.player?.connection === this) this.player.leave();
    this.player = null;
    if (this.seat?.line === this) this.seat.line = null;
    this.seat = null;
  }

  private waitForFrame(): void {
    this.stopWaiting();
    this.stopWaiting = this.server.time.after(SILENCE_MS, () => this.close());
  }
}
