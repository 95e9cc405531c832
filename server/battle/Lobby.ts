import { SC10160, SC10228, SC10250 } from '../../src/proto/ProtoMessages';
import { kindOf } from '../../src/rules/battleKinds';
import { Code } from '../Code';
import type { Connection } from '../Connection';
import type { GameServer } from '../GameServer';
import type { Player } from '../Player';
import { careerOf } from './career';
import type { Fight } from './fights';
import type { Mode } from './modes';
import { isNeighbour } from './neighbours';
import { chooseOpponent, opponent } from './opponents';
import { Room } from './Room';
import { canMeet } from './rewards';
import { Seat } from './Seat';

/**
 * How long a player waits for another person; for one when nobody they can meet is online; and for
 * a friend, whose connection may be slow.
 */
const [WAIT_MS, ALONE_MS, FRIEND_MS] = [5000, 1500, 20_000];
const LOOK_MS = 500;
/** How long a result waits to be read, also by players who were called away during the battle. */
const RESULT_MS = 600_000;

/** The conditions of a search, apart from the mode. */
export interface Terms {
  /** The opponent, if the mode is for friends; neighbours join at once. */
  readonly friend?: Player;
  /** Who may fight, and the price. Without it, everybody can fight for free. */
  readonly fight?: Fight | undefined;
}

/** Who is searching for a battle, who is in one, and who hasn't left it yet. */
export class Lobby {
  private readonly seats = new Map<Player, Seat>();
  /** Players with an open connection who are waiting for somebody, in order of arrival. */
  private waiting: Seat[] = [];

  constructor(private readonly server: GameServer) {}

  seatOf(player: Player): Seat | undefined {
    return this.seats.get(player);
  }

  /** The code that keeps the player from searching for a battle. */
  faultOf(player: Player): Code | undefined {
    const seat = this.seats.get(player);
    if (!seat || seat.isOver) return undefined;
    if (!seat.room) return Code.SEARCHING;
    // Without a connection, the player's client doesn't know of the battle: it is taken there.
    return seat.line ? Code.IN_BATTLE : undefined;
  }

  /** Starts a search. The battle begins once the client has opened its connection. */
  search(player: Player, mode: Mode, { friend, fight }: Terms = {}): void {
    const former = this.seats.get(player);
    const { lives = mode.lives } = this.server.trial;
    const seat =
      former && !former.isOver ? former : new Seat(player, { ...mode, lives }, friend, fight);
    this.seats.set(player, seat);
    seat.invite();
  }

  /** Returns false if it is too late: the battle has begun. */
  cancel(player: Player): boolean {
    const seat = this.seats.get(player);
    if (seat?.room) return false;
    if (seat) this.remove(seat);
    return true;
  }

  /** A connection that says whose battle it is for. */
  login(line: Connection, id: string, ticket: string): void {
    const player = this.server.accounts.player(id);
    const seat = player && this.seats.get(player);
    if (!seat?.admits(ticket) || (seat.isOver && !seat.hasMap)) {
      line.send(SC10160.of({ code: Code.NO_BATTLE }));
      line.close();
      return;
    }
    seat.take(line);
    if (!seat.room) this.match(seat);
    else if (seat.isOver) seat.tellResult(line);
    else seat.room.tellState(seat);
  }

  /** The player has entered the game, or reconnected with the client's state intact. */
  enter(player: Player, isBack: boolean): void {
    const seat = this.seats.get(player);
    if (!seat) return;
    if (!isBack) {
      seat.changeClient();
      if (!seat.room || seat.isOver) {
        this.remove(seat);
        return;
      }
    }
    if (seat.isOver) seat.tellResult();
    else if (!seat.line) {
      if (seat.room) player.send(new SC10228());
      seat.invite();
    }
  }

  /** The player is back at the main view. Returns false if a battle continues without them. */
  leave(player: Player): boolean {
    const seat = this.seats.get(player);
    if (seat && !seat.isOver) return false;
    if (seat) this.remove(seat);
    return true;
  }

  /** The player skips a tutorial battle, which then never took place. */
  skip(player: Player): void {
    const seat = this.seats.get(player);
    if (!seat?.mode.beginsWithPair) return;
    if (seat.room) seat.room.dissolve();
    else this.remove(seat);
  }

  private remove(seat: Seat): void {
    if (this.seats.get(seat.player) === seat) this.seats.delete(seat.player);
    this.waiting = this.waiting.filter((other) => other !== seat);
    seat.leaveLine();
  }

  private match(seat: Seat): void {
    const { friend, mode } = seat;
    const { other } = mode;
    if (other === 'nobody' || other === 'neighbour' || (friend && isNeighbour(friend))) {
      this.open([seat]);
      return;
    }
    // The player keeps waiting on a new connection.
    if (this.waiting.includes(seat)) return;
    this.waiting.push(seat);
    const kind = kindOf(mode.type);
    const others = [...this.server.accounts.players()].some(
      (player) => player.connection && player !== seat.player && canMeet(kind, seat.player, player),
    );
    const patience = other === 'friend' ? FRIEND_MS : others ? WAIT_MS : ALONE_MS;
    this.look(seat, patience);
  }

  /** The longer the wait, the more the trophies may differ. */
  private look(seat: Seat, patience: number): void {
    if (!this.waiting.includes(seat)) return;
    const [partner] = this.waiting
      .filter((each) => each !== seat && each.isSearching && each.fits(seat))
      .sort((a, b) => a.distanceTo(seat) - b.distanceTo(seat));
    if (partner && seat.isSearching) {
      this.open(this.waiting.filter((each) => each === seat || each === partner));
      if (!this.waiting.includes(seat)) return;
    }
    if (patience > 0) {
      const pause = Math.min(LOOK_MS, patience);
      this.server.time.after(pause, () => this.look(seat, patience - pause));
    } else if (seat.friend) {
      // The friend, if still searching as well, couldn't start another battle either.
      const friend = this.seats.get(seat.friend);
      if (friend?.friend === seat.player) this.refuse(friend, Code.INVITATION_GONE);
      this.refuse(seat, Code.INVITATION_GONE);
    } else if (seat.isSearching) this.open([seat]);
    else this.remove(seat);
  }

  /** Ends the search and tells the player why. */
  private refuse(seat: Seat, code: Code): void {
    this.remove(seat);
    seat.player.send(SC10250.of({ code }));
  }

  /**
   * Whether everybody can still pay: the price may have been spent since the search began. The
   * others then keep waiting, unless they wanted to meet that very player.
   */
  private canBegin(seats: readonly Seat[]): boolean {
    const others = seats.filter((seat) => {
      const fault = seat.fight?.faultOf(seat.player);
      if (fault) this.refuse(seat, fault);
      return !fault;
    });
    if (others.length === seats.length) return true;
    for (const seat of others) if (seat.friend) this.refuse(seat, Code.INVITATION_GONE);
    return false;
  }

  private open(seats: Seat[]): void {
    if (!this.canBegin(seats)) return;
    this.waiting = this.waiting.filter((seat) => !seats.includes(seat));
    const [{ player, mode, friend }] = seats as [Seat];
    const isAlone = seats.length === 1 && mode.other !== 'nobody';
    const chosen = () => (friend ? opponent(friend, mode) : chooseOpponent(player, mode));
    const neighbour = isAlone ? chosen() : undefined;
    for (const { player, fight } of seats) {
      fight?.begin?.(player);
      careerOf(player).begun = mode.type;
    }
    const onEnd = (seat: Seat) => {
      if (seat.isOver) this.server.time.after(RESULT_MS, () => this.remove(seat));
      else this.remove(seat);
    };
    new Room(mode, seats, neighbour, onEnd);
  }
}

const lobbies = new WeakMap<GameServer, Lobby>();

export function lobbyOf(server: GameServer): Lobby {
  const lobby = lobbies.get(server) ?? new Lobby(server);
  lobbies.set(server, lobby);
  return lobby;
}
