import { type Message, requestClasses } from '../src/proto/ProtoMessages';
import { ByteArray } from '../src/util/ByteBuffer';
import type { Seat } from './battle/Seat';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import type { Share } from './Share';
import { Turns } from './Turns';

/** The server's end of a line, whatever carries it. */
export interface Line {
  send(frame: Uint8Array): void;
  close(): void;
  /** Reads on only when all that has come is done. */
  hold?(isLate: boolean): void;
  /** How the client reaches the server, for other lines. */
  readonly address?: Address;
  /** The address from which it comes. */
  readonly sender?: string;
}

export interface Address {
  /** Without port. */
  readonly ip: string;
  readonly port: number;
}

/** Clients send something every 30 seconds at least. */
const SILENCE_MS = 90_000;

/** Turns frames into requests and messages into frames. */
export class Connection {
  /** Who has logged in here. */
  player: Player | null = null;
  /** Whose battle is played here, on a line of its own. */
  seat: Seat | null = null;
  /** Frames are numbered from 0 to 255, and around. */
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

  /** A player's lines share his time, and a new one brings no more. */
  private get payer(): Share {
    const player = this.player ?? this.seat?.player;
    return this.server.meter.shareOf(player ?? this.line.sender ?? this);
  }

  /** Something comes, maybe nothing that is received: that takes its time, too. */
  hears(): void {
    this.server.meter.serve(this.payer);
    this.turns.add(() => {});
  }

  receive(frame: Uint8Array): void {
    this.turns.add(() => this.read(frame));
  }

  /**
   * Unknown ids and frames that don't hold their whole message are ignored. A frame out of its turn
   * ends the line: the client comes back on a new one.
   */
  private read(frame: Uint8Array): void {
    this.server.meter.carry(frame.length);
    const reader = new ByteArray(frame);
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

  /** The line has ended. */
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
