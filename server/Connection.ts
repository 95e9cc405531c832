import { type Message, requestClasses } from '../src/proto/ProtoMessages';
import { ByteArray } from '../src/util/ByteBuffer';
import { Allowance, pace } from './Allowance';
import type { Seat } from './battle/Seat';
import type { GameServer } from './GameServer';
import type { Player } from './Player';

/** The server's end of a line, whatever carries it. */
export interface Line {
  send(frame: Uint8Array): void;
  close(): void;
  /** How the client reaches the server, for other lines. */
  readonly address?: Address;
}

export interface Address {
  /** Without port. */
  readonly ip: string;
  readonly port: number;
}

/** Clients send something every 30 seconds at least. */
const SILENCE_MS = 90_000;
/** So many requests may come at once, and so many a second on the whole. Battles have some 100. */
const PACE = [2000, 500] as const;
/** A player's lines share what he may ask, and a new one brings no more. */
const mayAsk = pace(...PACE);
/** So many bytes, asked or answered, weigh as much as a request. */
const REQUEST_BYTES = 1024;

/** Turns frames into requests and messages into frames. */
export class Connection {
  /** Who has logged in here. */
  player: Player | null = null;
  /** Whose battle is played here, on a line of its own. */
  seat: Seat | null = null;
  /** Frames are numbered from 0 to 255, and around. */
  private sequence = 0;
  private stopWaiting = () => {};
  /** For what comes before a login. */
  private readonly allowance = new Allowance(...PACE);
  /** Bytes that went out here so far, and by the last request. */
  private sent = 0;
  private answered = 0;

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
   * Unknown ids and frames that don't hold their whole message are ignored. A frame out of its turn
   * ends the line, and so do too many: the client comes back on a new one.
   */
  receive(frame: Uint8Array): void {
    const reader = new ByteArray(frame);
    const weight = 1 + (frame.length + this.answered) / REQUEST_BYTES;
    const player = this.player ?? this.seat?.player;
    const isCalm = player
      ? mayAsk(player, weight)
      : this.allowance.take(weight, this.server.time.now());
    if (reader.readUnsignedByte() !== this.sequence || !isCalm) {
      this.close();
      return;
    }
    this.sequence = (this.sequence + 1) % 256;
    this.waitForFrame();
    const request = requestClasses.get(reader.readShort() ?? 0);
    const message = request && new request();
    const before = this.sent;
    if (message?.decode(reader)) this.server.handle(this, message);
    this.answered = this.sent - before;
  }

  send(message: Message): void {
    const writer = new ByteArray();
    writer.writeShort(message.getPid());
    message.encode(writer);
    this.sent += writer.length;
    this.line.send(writer.bytes);
  }

  close(): void {
    this.closed();
    this.line.close();
  }

  /** The line has ended. */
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
