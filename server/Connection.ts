import { type Message, requestClasses } from '../src/proto/ProtoMessages';
import { ByteArray } from '../src/util/ByteBuffer';
import type { Seat } from './battle/Seat';
import type { GameServer } from './GameServer';
import type { Share } from './limits/Share';
import { Turns } from './limits/Turns';
import type { Player } from './Player';

/** The server's end of a connection, independent of the transport. */
export interface Line {
  send(frame: Uint8Array): void;
  close(): void;
  /** Pauses reading until all pending work is done. */
  hold?(isLate: boolean): void;
  /** The address at which the client reaches the server, for further connections. */
  readonly address?: Address;
  /** The client's address. */
  readonly sender?: string;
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
  readonly turns: Turns;

  constructor(
    readonly server: GameServer,
    private readonly line: Line,
  ) {
    const hold = (isLate: boolean) => line.hold?.(isLate);
    this.turns = new Turns(server.meter, () => this.payer, hold);
    this.waitForFrame();
  }

  get address(): Address | undefined {
    return this.line.address;
  }

  /** A player's connections share one allowance of time, so a new connection doesn't bring more. */
  private get payer(): Share {
    const player = this.player ?? this.seat?.player;
    return this.server.meter.shareOf(player ?? this.line.sender ?? this);
  }

  /** Something arrives, perhaps nothing that gets processed: even that takes time. */
  hears(): void {
    this.server.meter.serve(this.payer);
    this.turns.add(() => {});
  }

  receive(frame: Uint8Array): void {
    this.turns.add(() => this.read(frame));
  }

  /**
   * Unknown ids and incomplete messages are ignored. A frame out of sequence ends the connection:
   * the client returns on a new one.
   */
  private read(frame: Uint8Array): void {
    this.server.meter.carry(frame.length);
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
    this.server.meter.carry(writer.length);
    this.line.send(writer.bytes);
  }

  close(): void {
    this.closed();
    this.line.close();
  }

  /** The connection has ended. */
  closed(): void {
    this.server.meter.serve(this.payer);
    this.stopWaiting();
    this.turns.clear();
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
