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
import { isDecided } from './rewards';

/** Without a heartbeat for so long, nobody sees the battle. */
const AWAY_MS = 2000;
/** Whoever has heard of the end closes the battle's line sooner. */
const UNHEARD_MS = 2000;
/** Trophies, and a share of the own ones, that make no difference; after this time twice as many. */
const [NEAR, NEAR_SHARE, WIDER_MS] = [100, 0.1, 2000];
/** Nobody's fingers do more at once, or more a second on the whole. */
const MOST_ACTS = 100;
const ACTS_PER_SECOND = 20;

/**
 * A person's place in a battle: from the search, through lost lines and restarts, to the moment when the
 * result has been read.
 */
export class Seat {
  room: Room | null = null;
  /** Set at the end, until it has been read. */
  result: SC10220 | null = null;
  /** The battle's own line. */
  line: Connection | null = null;
  /** The client has a map, or loads it. Only a new login takes that away. */
  hasMap = false;
  /** The client stands on the map: from now on it hears pushes, and what it asks counts. */
  isIn = false;
  /** When the client was last known to draw frames. */
  lastBeat: number;
  /** When the player last said something to the other one. */
  lastEmoji = Number.NEGATIVE_INFINITY;
  /** Something that the client did was not heard. */
  hasMissed = false;
  private readonly acts = new Allowance(MOST_ACTS, ACTS_PER_SECOND);
  private readonly ticket = new Ticket();
  /** Good for the whole battle, on every new line. It is never stored. */
  private readonly text = this.ticket.renew();
  private held: Message[] = [];
  /** When the search began. */
  private readonly since: number;
  /** When the result was sent last. */
  private toldAt = 0;

  constructor(
    readonly player: Player,
    readonly mode: Mode,
    readonly friend?: Player,
    readonly fight?: Fight,
  ) {
    this.lastBeat = this.since = this.passed;
  }

  /**
   * Whether these two look for each other: strangers for somebody of their strength, whom they can still
   * beat today.
   */
  fits(other: Seat): boolean {
    const { player, mode, friend } = other;
    if (mode.type !== this.mode.type) return false;
    if (mode.other === 'friend') return this.friend === player && friend === this.player;
    if (kindOf(mode.type).form === 'versus' && isDecided(this.player, player)) return false;
    return !this.friend && this.distanceTo(other) <= Math.max(this.reach, other.reach);
  }

  /** In trophies. */
  distanceTo({ player }: Seat): number {
    return Math.abs(player.assets.score - this.player.assets.score);
  }

  /** By how many trophies somebody may differ whom the player meets now. */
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

  /** Without the game's own line nobody would hear that the player has given up the search. */
  get isSearching(): boolean {
    return this.line !== null && this.player.connection !== null;
  }

  /** Somebody sees the battle. */
  get isHere(): boolean {
    return this.isIn && this.line !== null && this.passed - this.lastBeat < AWAY_MS;
  }

  /** Counts something of which the others hear. False if a person can't do so much: it would drown them. */
  mayAct(): boolean {
    return this.acts.take(1, this.passed);
  }

  /** Tells the client the way to its line. */
  invite(): void {
    const { ip, port } = this.player.connection?.address ?? { ip: '', port: 0 };
    this.player.send(SC10390.of({ ip, port, srv_id: SERVER_ID, ticket: this.text }));
  }

  admits(ticket: string): boolean {
    return this.ticket.matches(ticket);
  }

  /** A new line takes the place of an older one. */
  take(line: Connection): void {
    if (this.line !== line) this.leaveLine();
    this.line = line;
    line.seat = this;
    this.isIn = false;
    this.lastBeat = this.passed;
    line.send(SC10160.of({ code: Code.DONE }));
  }

  leaveLine(): void {
    const { line } = this;
    this.line = null;
    line?.close();
  }

  /** Sends the whole battle. What comes after it waits until the client stands on the map. */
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

  /** On the game's line, so that it comes after the rewards; without that on the battle's own. */
  tellResult(on = this.player.connection ?? this.line): void {
    if (!this.result) return;
    this.toldAt = this.passed;
    on?.send(this.result);
  }

  /** The client fights on: it hasn't heard of the end, since the game's line is dead. */
  remind(): void {
    if (this.passed - this.toldAt >= UNHEARD_MS) this.tellResult(this.line);
  }

  /** What a broken line loses, the next one makes good by telling all. */
  send(message: Message): void {
    if (this.isIn) this.line?.send(message);
    else this.held.push(message);
  }
}
