import { skillAt } from '../../assets/data/computerPlayers';
import {
  type CS10208,
  type Message,
  SC10207,
  SC10219,
  SC10226,
  SC10238,
  SC10239,
  SC10245,
} from '../../src/proto/ProtoMessages';
import { attempt } from '../attempt';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import { tierOf } from '../profile';
import { Battle } from './Battle';
import { ComputerPlayer } from './ComputerPlayer';
import { entryMessage } from './entry';
import { Mood } from './Mood';
import type { Mode } from './modes';
import type { Opponent } from './opponents';
import { Reports } from './Reports';
import { settle } from './rewards';
import type { Seat } from './Seat';
import type { Audience, Side } from './Side';
import { Yielding } from './Yielding';

const TICK_MS = 100;
/** After sleeping, the server doesn't rush to catch up. */
const LONGEST_TICK_MS = 1000;
/** How long the first player waits for the second. */
const WAIT_MS = 10_000;
/** A player silent for this long has lost the connection, and after `GONE_MS` the battle. */
const LINE_GONE_MS = 10_000;
const LOADING_MS = 30_000;
const GONE_MS = 60_000;
/** The same for a lesson, which stands still meanwhile and harms nobody. */
const LESSON_GONE_MS = 600_000;
const SCORE_MS = 2000;
const EMOJI_MS = 300;

/** A battle with its players: who is told what, who leads, and when the clocks run. */
export class Room implements Audience {
  readonly battle: Battle;
  /** The clients' reports on the fight. */
  readonly reports: Reports;
  /** They play the sides without a connection. */
  private readonly actors: { act(ms: number): void }[] = [];
  private readonly server: GameServer;
  private isPaused = false;
  /** The battle's time when somebody last saw it. */
  private lastSeen = 0;
  private hasBegun = false;
  /** The battle is over and only waits for its score. */
  private isCounting = false;
  private lastTick: number;
  private firstIn: number | null = null;

  constructor(
    mode: Mode,
    private seats: readonly Seat[],
    private readonly neighbour: Opponent | undefined,
    /** Called when the player's battle is over and the result is on its way. */
    private readonly onEnd: (seat: Seat) => void,
    private readonly random = Math.random,
  ) {
    const [first] = seats;
    if (!first) throw new Error('A battle needs players');
    this.server = first.player.server;
    const players = [...seats, ...(neighbour ? [neighbour] : [])].map(({ player }) => player);
    this.battle = new Battle(mode, players, this, random);
    const other = this.battle.sides[seats.length];
    if (neighbour && other) {
      const { battle } = this;
      const player = new ComputerPlayer(other, neighbour.skill, random, mode.delay);
      this.actors.push(player, new Mood(other, battle, this, random));
      if (this.server.trial.restful) this.actors.push(new Yielding(other, battle));
    }
    this.reports = new Reports(seats, this.battle, (seat, message) =>
      this.tellOthers(seat, message),
    );
    this.lastTick = this.passed;
    for (const seat of seats) {
      seat.room = this;
      this.tellState(seat, true);
    }
    this.wait();
  }

  get now(): number {
    return this.server.time.now();
  }

  /** Measures durations: adjusting the system clock must neither end nor stop the battle. */
  private get passed(): number {
    return this.server.time.passed();
  }

  tellAll(message: Message): void {
    for (const seat of this.seats) seat.send(message);
  }

  tell(side: Side, message: Message): void {
    this.seats.find(({ player }) => player === side.player)?.send(message);
  }

  tellOthers({ player }: { readonly player: Player }, message: Message): void {
    for (const seat of this.seats) if (seat.player !== player) seat.send(message);
  }

  repair(side: Side): void {
    const seat = this.seats.find(({ player }) => player === side.player);
    if (seat) this.tellState(seat);
  }

  /** Sends the full state to a client that joins or has lost track. This ends a pause. */
  tellState(seat: Seat, isFirst = false): void {
    this.isPaused = false;
    const leads = this.reports.isLeader(seat);
    seat.begin(entryMessage(this.battle, seat.player, { now: this.now, leads, isFirst }));
  }

  /** The client has opened its map. */
  enter(seat: Seat): void {
    if (seat.isIn || this.battle.isOver) return;
    seat.enter();
    this.firstIn ??= this.passed;
    if (this.hasBegun) this.tellRest(seat);
    else this.begin();
  }

  /**
   * A heartbeat. A client that was away and has missed something gets the full state. Any other is
   * only told the battle's time, which may have stood still.
   */
  beat(seat: Seat): void {
    const wasHere = seat.isHere;
    seat.lastBeat = this.passed;
    this.lastSeen = this.battle.time;
    if (wasHere || !seat.isIn || this.battle.isOver) return;
    if (seat.hasMissed || !this.reports.isLeader(seat)) this.tellState(seat);
    else this.tellClocks(seat);
  }

  /** A player who is away is ignored, because their client reports outdated things. */
  hears(seat: Seat): boolean {
    if (seat.isHere && !this.battle.isOver) return true;
    seat.hasMissed = true;
    return false;
  }

  sideOf(seat: Seat): Side | undefined {
    return this.battle.sides.find(({ player }) => player === seat.player);
  }

  /** Ends without a result. */
  dissolve(): void {
    const { seats } = this;
    this.seats = [];
    this.battle.winners = [];
    for (const seat of seats) this.onEnd(seat);
  }

  report(seat: Seat, deaths: CS10208['mons']): void {
    this.reports.deaths(seat, deaths);
    this.close();
  }

  count(score: number): void {
    if (!this.isCounting) return;
    this.battle.count(score);
    this.dismiss(this.seats);
  }

  /** Nobody can choose emojis any faster. */
  emote(seat: Seat, emoji: number): void {
    if (this.passed - seat.lastEmoji < EMOJI_MS) return;
    seat.lastEmoji = this.passed;
    this.tellOthers(seat, SC10207.of({ role_id: seat.player.id, emoji }));
  }

  pause(): void {
    this.isPaused = this.battle.mode.pauses === true;
  }

  resume(seat: Seat): void {
    this.isPaused = false;
    seat.line?.send(new SC10226());
    this.tellTimeout(seat);
  }

  private tellTimeout(seat: Seat): void {
    const { mode, time } = this.battle;
    if (mode.limit === undefined) return;
    const timeout = Math.ceil((this.now + mode.limit - time) / 1000);
    seat.send(SC10219.of({ timeout }));
  }

  private tellClocks(seat: Seat): void {
    if (!this.battle.mode.isSilent) seat.send(this.battle.roundMessage(false, this.now));
    this.tellTimeout(seat);
  }

  /** Sends what doesn't fit into the full state. */
  private tellRest(seat: Seat): void {
    this.tellClocks(seat);
    if (this.battle.kind.form === 'dungeon') seat.send(SC10239.of({ score: this.battle.damage }));
    const { damage } = this.reports;
    if (damage.length > 0) seat.send(SC10245.of({ ext: damage }));
  }

  /** Clocks and waves start once everybody has joined. */
  private begin(): void {
    const areIn = this.seats.every(({ isIn }) => isIn);
    const isLate = this.firstIn !== null && this.passed - this.firstIn >= WAIT_MS;
    if (this.hasBegun || !(areIn || isLate)) return;
    this.hasBegun = true;
    this.lastTick = this.passed;
    for (const seat of this.seats) this.tellTimeout(seat);
    this.battle.announce();
  }

  private wait(): void {
    this.server.time.after(TICK_MS, () => this.tick());
  }

  private tick(): void {
    if (this.battle.isOver) {
      this.close();
      return;
    }
    const ms = Math.min(this.passed - this.lastTick, LONGEST_TICK_MS);
    this.lastTick = this.passed;
    attempt('A step of a battle failed', () => {
      this.watch();
      if (this.hasBegun) this.reports.choose(this.seats);
      this.begin();
      if (this.hasBegun && !this.isPaused) this.run(ms);
      this.close();
    });
    this.wait();
  }

  /** While nobody sees the battle, it stands still from the moment somebody last saw it. */
  private run(ms: number): void {
    if (!this.seats.some(({ isHere }) => isHere)) {
      this.battle.walkBack(this.lastSeen);
      this.lastSeen = this.battle.time;
      return;
    }
    this.battle.run(ms);
    for (const seat of this.seats) {
      const side = this.sideOf(seat);
      if (side) this.battle.tend(side, seat.isHere);
    }
    for (const actor of this.actors) if (!this.battle.isOver) actor.act(ms);
  }

  /**
   * A player who is gone for good has lost. If both opponents are away, either can still win by
   * returning first.
   */
  private watch(): void {
    const { seats, passed } = this;
    const areOpponents = seats.length > 1 && !this.battle.isTogether;
    const longest = this.battle.mode.isLesson ? LESSON_GONE_MS : GONE_MS;
    const gone = seats.filter(({ lastBeat }) => passed - lastBeat >= longest);
    if (areOpponents && gone.length === seats.length) this.dissolve();
    else if (!areOpponents || seats.some(({ isHere }) => isHere)) {
      for (const seat of gone) this.leave(seat);
    }
    for (const seat of this.seats) {
      const patience = seat.isIn ? LINE_GONE_MS : LOADING_MS;
      if (seat.line && passed - seat.lastBeat >= patience) seat.leaveLine();
    }
  }

  /** Somebody has left for good. If others remain, the server plays on in their place. */
  leave(seat: Seat): void {
    const side = this.sideOf(seat);
    if (!side || this.battle.isOver) return;
    if (this.battle.isTogether && this.seats.length > 1) {
      this.dismiss([seat]);
      this.actors.push(new ComputerPlayer(side, skillAt(tierOf(seat.player)), this.random));
    } else {
      this.battle.giveUp(side);
      this.close();
    }
  }

  /** Sends the result, once there is one. */
  private close(): void {
    if (!this.battle.isOver || this.isCounting) return;
    if (this.battle.kind.form === 'dungeon') this.askForScore();
    else this.dismiss(this.seats);
  }

  /**
   * The client knows best what it has done, and has a short time to say so. After that, the
   * server's own count applies.
   */
  private askForScore(): void {
    this.isCounting = true;
    this.battle.count(this.battle.damage);
    this.tellAll(new SC10238());
    this.server.time.after(SCORE_MS, () => this.dismiss(this.seats));
  }

  private dismiss(seats: readonly Seat[]): void {
    if (seats.length === 0) return;
    this.seats = this.seats.filter((seat) => !seats.includes(seat));
    const result = settle(this.battle, this.playersOf(seats));
    for (const seat of seats) {
      seat.result = result;
      seat.tellResult();
      this.onEnd(seat);
    }
  }

  /** Players controlled by the server stay to the end, and get their share then. */
  private playersOf(seats: readonly Seat[]): Player[] {
    const players = seats.map(({ player }) => player);
    return this.neighbour && this.battle.isOver ? [...players, this.neighbour.player] : players;
  }
}
