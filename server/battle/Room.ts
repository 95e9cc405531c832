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
/** A server that slept doesn't hurry to catch up. */
const LONGEST_TICK_MS = 1000;
/** So long the first player waits for the second. */
const WAIT_MS = 10_000;
/** Who is silent for so long has left his line behind, and after the second time the battle. */
const LINE_GONE_MS = 10_000;
const LOADING_MS = 30_000;
const GONE_MS = 60_000;
const SCORE_MS = 2000;
const EMOJI_MS = 300;

/** A battle with its people: who hears what, who leads, and when the clocks run. */
export class Room implements Audience {
  readonly battle: Battle;
  /** What its clients say of the fight. */
  readonly reports: Reports;
  /** They play the sides of those who have no line. */
  private readonly actors: { act(ms: number): void }[] = [];
  private readonly server: GameServer;
  private isPaused = false;
  /** The battle's time when somebody saw it last. */
  private lastSeen = 0;
  private hasBegun = false;
  /** The battle is over, but for its score. */
  private isCounting = false;
  private lastTick: number;
  private firstIn: number | null = null;

  constructor(
    mode: Mode,
    private seats: readonly Seat[],
    private readonly neighbour: Opponent | undefined,
    /** The player's battle is over, and its result on its way. */
    private readonly onEnd: (seat: Seat) => void,
    private readonly random = Math.random,
  ) {
    const [first] = seats;
    if (!first) throw new Error('Nobody fights');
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

  /** What lasts is measured by this, or a clock that is put forward or back would end or stop the battle. */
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

  /** All there is, to a client that begins or has lost track. It ends a pause. */
  tellState(seat: Seat, isFirst = false): void {
    this.isPaused = false;
    const leads = this.reports.isLeader(seat);
    seat.begin(entryMessage(this.battle, seat.player, { now: this.now, leads, isFirst }));
  }

  /** The client stands on its map. */
  enter(seat: Seat): void {
    if (seat.isIn || this.battle.isOver) return;
    seat.enter();
    this.firstIn ??= this.passed;
    if (this.hasBegun) this.tellRest(seat);
    else this.begin();
  }

  /**
   * A heartbeat. A client that was away and has missed something hears all anew, any other one how late it
   * is in the battle, since that may have stood still.
   */
  beat(seat: Seat): void {
    const wasHere = seat.isHere;
    seat.lastBeat = this.passed;
    this.lastSeen = this.battle.time;
    if (wasHere || !seat.isIn || this.battle.isOver) return;
    if (seat.hasMissed || !this.reports.isLeader(seat)) this.tellState(seat);
    else this.tellClocks(seat);
  }

  /** Whoever is away isn't heard; his client says things that no longer hold. */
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

  /** Nobody can choose emojis any quicker. */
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

  /** What the whole state can't hold. */
  private tellRest(seat: Seat): void {
    this.tellClocks(seat);
    if (this.battle.kind.form === 'dungeon') seat.send(SC10239.of({ score: this.battle.damage }));
    const { damage } = this.reports;
    if (damage.length > 0) seat.send(SC10245.of({ ext: damage }));
  }

  /** Clocks and waves start when all are in. */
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
    try {
      this.watch();
      if (this.hasBegun) this.reports.choose(this.seats);
      this.begin();
      if (this.hasBegun && !this.isPaused) this.run(ms);
      this.close();
    } catch (error) {
      console.error('A battle has stumbled', error);
    }
    this.wait();
  }

  /** While nobody sees the battle it stands still, from the moment when somebody saw it last. */
  private run(ms: number): void {
    if (!this.seats.some(({ isHere }) => isHere)) {
      this.battle.walkBack(this.lastSeen);
      this.lastSeen = this.battle.time;
      return;
    }
    this.battle.run(ms);
    for (const actor of this.actors) if (!this.battle.isOver) actor.act(ms);
  }

  /** Who is gone for good has lost. Opponents who are both away still can win by coming back first. */
  private watch(): void {
    const { seats, passed } = this;
    const areOpponents = seats.length > 1 && !this.battle.isTogether;
    const gone = seats.filter(({ lastBeat }) => passed - lastBeat >= GONE_MS);
    if (areOpponents && gone.length === seats.length) this.dissolve();
    else if (!areOpponents || seats.some(({ isHere }) => isHere)) {
      for (const seat of gone) this.leave(seat);
    }
    for (const seat of this.seats) {
      const patience = seat.isIn ? LINE_GONE_MS : LOADING_MS;
      if (seat.line && passed - seat.lastBeat >= patience) seat.leaveLine();
    }
  }

  /** Somebody has left for good. Together with others, the server plays on for him. */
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

  /** Tells the result, once there is one. */
  private close(): void {
    if (!this.battle.isOver || this.isCounting) return;
    if (this.battle.kind.form === 'dungeon') this.askForScore();
    else this.dismiss(this.seats);
  }

  /** The client knows best what it has done. It has little time to say so; else the books count. */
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

  /** The server's players stay to the end, and have their share then. */
  private playersOf(seats: readonly Seat[]): Player[] {
    const players = seats.map(({ player }) => player);
    return this.neighbour && this.battle.isOver ? [...players, this.neighbour.player] : players;
  }
}
