import { type Message, SC10160, type SC10220, SC10390 } from '../../src/proto/ProtoMessages';
import { kindOf } from '../../src/rules/battleKinds';
import { Allowance } from '../Allowance';
import { Code } from '../Code';
import type { Connection } from '../Connection';
import { SERVER_ID } from '../login';
import type { Player } from '../Player';
import { Ticket } from '../Ticket';
import type { Fight } from './fights';
import type { Mode } from './modes';
import type { Room } from './Room';
import { canMeet } from './rewards';

/** After this long without a heartbeat, nobody is watching the battle. */
const AWAY_MS = 2000;
/** A client that has heard of the end closes the battle's connection sooner than this. */
const UNHEARD_MS = 2000;
/**
 * A difference in trophies, and a share of the player's own, that doesn't matter. After this many
 * ms, the limit doubles.
 */
const [NEAR, NEAR_SHARE, WIDER_MS] = [100, 0.1, 2000];
/** Nobody can do more at once, or more per second on average. */
const MOST_ACTS = 100;
const ACTS_PER_SECOND = 20;

/**
 * A person's place in a battle: from the search, through lost connections and restarts, until the
 * result has been read.
 */
export class Seat {
  room: Room | null = null;
  /** Set at the end, until it has been read. */
  result: SC10220 | null = null;
  /** The battle's own connection. */
  line: Connection | null = null;
  /** The client has a map or is loading it. Only a new login resets this. */
  hasMap = false;
  /** The client has opened the map: from now on it gets pushes, and its requests count. */
  isIn = false;
  /** When the client was last known to be drawing frames. */
  lastBeat: number;
  /** When the player last sent an emoji. */
  lastEmoji = Number.NEGATIVE_INFINITY;
  /** Something the client did was ignored. */
  hasMissed = false;
  private readonly acts = new Allowance(MOST_ACTS, ACTS_PER_SECOND);
  private readonly ticket = new Ticket();
  /** Valid for the whole battle, on every new connection of the same client. It is never stored. */
  private text = this.ticket.renew();
  private held: Message[] = [];
  /** When the search began. */
  private readonly since: number;
  /** When the result was last sent. */
  private toldAt = 0;

  constructor(
    readonly player: Player,
    readonly mode: Mode,
    readonly friend?: Player,
    readonly fight?: Fight,
  ) {
    this.lastBeat = this.since = this.passed;
  }

  /** Whether these two can meet: as certain friends, or as strangers of similar strength. */
  fits(other: Seat): boolean {
    const { player, mode, friend } = other;
    if (mode.type !== this.mode.type) return false;
    if (mode.other === 'friend') return this.friend === player && friend === this.player;
    if (this.friend || !canMeet(kindOf(mode.type), this.player, player)) return false;
    return this.distanceTo(other) <= Math.max(this.reach, other.reach);
  }

  /** In trophies. */
  distanceTo({ player }: Seat): number {
    return Math.abs(player.assets.score - this.player.assets.score);
  }

  /** How many trophies an opponent's may differ by now. */
  private get reach(): number {
    const waited = this.passed - this.since;
    return (NEAR + NEAR_SHARE * this.player.assets.score) * (1 + waited / WIDER_MS);
  }

  private get passed(): number {
    return this.player.server.time.passed();
  }

  /** The battle has ended; its result may still have to be read. */
  get isOver(): boolean {
    return this.result !== null;
  }

  /** Without the game's connection, the player couldn't be heard giving up the search. */
  get isSearching(): boolean {
    return this.line !== null && this.player.connection !== null;
  }

  /** Whether the player can see the battle. */
  get isHere(): boolean {
    return this.isIn && this.line !== null && this.passed - this.lastBeat < AWAY_MS;
  }

  /**
   * Counts an action that the others are told of. Returns false if no person could do this much: it
   * would flood them.
   */
  mayAct(): boolean {
    return this.acts.take(this.passed);
  }

  /** Tells the client where to connect for the battle. */
  invite(): void {
    const { ip, port } = this.player.connection?.address ?? { ip: '', port: 0 };
    this.player.send(SC10390.of({ ip, port, srv_id: SERVER_ID, ticket: this.text }));
  }

  admits(ticket: string): boolean {
    return this.ticket.matches(ticket);
  }

  /** A new connection replaces an older one. */
  take(line: Connection): void {
    if (this.line !== line) this.leaveLine();
    this.line = line;
    line.seat = this;
    this.isIn = false;
    this.lastBeat = this.passed;
    line.send(SC10160.of({ code: Code.DONE }));
  }

  /** The player has logged in anew, perhaps on another device: the old client can't come back. */
  changeClient(): void {
    this.hasMap = false;
    this.text = this.ticket.renew();
    this.leaveLine();
  }

  leaveLine(): void {
    const { line } = this;
    this.line = null;
    line?.close();
  }

  /** Sends the full state. Further messages wait until the client has opened the map. */
  begin(state: Message): void {
    this.hasMap = true;
    this.isIn = false;
    this.hasMissed = false;
    this.held = [];
    this.line?.send(state);
  }

  enter(): void {
    this.isIn = true;
    this.lastBeat = this.passed;
    for (const message of this.held.splice(0)) this.line?.send(message);
  }

  /** Uses the game's connection, so that it arrives after the rewards, or else the battle's own. */
  tellResult(on = this.player.connection ?? this.line): void {
    if (!this.result) return;
    this.toldAt = this.passed;
    on?.send(this.result);
  }

  /** The client fights on: it hasn't heard of the end because the game's connection is dead. */
  remind(): void {
    if (this.passed - this.toldAt >= UNHEARD_MS) this.tellResult(this.line);
  }

  /** Whatever a broken connection loses is covered by the full state on the next one. */
  send(message: Message): void {
    if (this.isIn) this.line?.send(message);
    else this.held.push(message);
  }
}
