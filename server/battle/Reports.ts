import {
  type CS10208,
  type CS10213,
  type CS10243,
  type CS10245,
  type Message,
  SC10208,
  SC10213,
  SC10214,
  SC10245,
} from '../../src/proto/ProtoMessages';
import type { Battle, Death } from './Battle';
import type { Seat } from './Seat';
import type { Side } from './Side';

type Damage = CS10245['ext'][number];

/**
 * The clients' reports on the fight. All of them calculate it, but only one speaks for each side
 * and the others follow. Opponents speak for themselves, and for a player who is away. Partners
 * have a leader. What other clients have seen is remembered in case the leader leaves.
 */
export class Reports {
  /** The damage of all cards. A client that has just returned counts from 0; totals never fall. */
  damage: Damage[] = [];
  private readonly rumours = new Map<number, Death>();
  /** The seat that speaks for everybody. */
  private leader: Seat | undefined;

  constructor(
    seats: readonly Seat[],
    private readonly battle: Battle,
    private readonly tellOthers: (seat: Seat, message: Message) => void,
  ) {
    this.leader = this.leaderOf(seats);
  }

  isLeader(seat: Seat): boolean {
    return seat === this.leader;
  }

  /** Replaces the leader, or whoever speaks for a player who is away. */
  choose(seats: readonly Seat[]): void {
    const here = seats.filter(({ isHere }) => isHere);
    if (here.length === 0) return;
    const next = this.leaderOf(here);
    if (next === this.leader) return;
    this.leader = next;
    if (!next) return;
    next.send(new SC10214());
    for (const death of this.rumours.values()) this.battle.report(death, this.sideOf(next));
    this.rumours.clear();
  }

  deaths(seat: Seat, deaths: CS10208['mons']): void {
    const { sides } = this.battle;
    const own = this.sideOf(seat);
    // Each monster once, however often it is named.
    const known = new Map<number, Death>();
    for (const death of deaths) {
      const side = sides[death.realm - 1];
      if (!side?.path.monsters.has(death.tid)) continue;
      if (this.speaksFor(seat, side)) known.set(death.tid, death);
      else this.rumours.set(death.tid, death);
    }
    const mons = [...known.values()]
      .filter((death) => this.battle.report(death, own))
      .map(({ realm, tid }) => ({ realm, tid: [tid] }));
    if (mons.length > 0) this.tellOthers(seat, SC10208.of({ mons }));
  }

  places(seat: Seat, told: CS10213['type_mons']): void {
    const own = this.sideOf(seat);
    const type_mons = this.sidesOf(seat).map((side) => {
      const places = told.flatMap(({ map_type, mons }) => (map_type === side.realm ? mons : []));
      return { map_type: side.realm, mons: this.battle.sync(side, places, own) };
    });
    // A monster on this list isn't dead after all.
    for (const { mons } of type_mons) for (const { tid } of mons) this.rumours.delete(tid);
    if (type_mons.length > 0) this.tellOthers(seat, SC10213.of({ type_mons }));
  }

  damages(seat: Seat, told: CS10245['ext']): void {
    const sides = this.sidesOf(seat);
    if (sides.length === 0) return;
    this.damage = this.battle.sides.flatMap((side) =>
      side.cards.flatMap(({ bid }) => {
        const isSame = (total: Damage) => total.realm === side.realm && total.bid === bid;
        const known = this.damage.find(isSame);
        const total = told.find(
          (each) => isSame(each) && Number(each.val) >= Number(known?.val ?? 0),
        );
        return (sides.includes(side) && total) || (known ?? []);
      }),
    );
    const ext = this.damage.filter(({ realm }) => sides.some((side) => side.realm === realm));
    this.tellOthers(seat, SC10245.of({ ext }));
  }

  /** Objects called by plants have ended. */
  ends(seat: Seat, tids: readonly number[]): void {
    const mons = this.sidesOf(seat).map(({ realm }) => ({
      realm,
      tid: this.battle.objects[realm - 1]?.forget(tids) ?? [],
    }));
    if (mons.length > 0) this.tellOthers(seat, SC10208.of({ mons }));
  }

  hits(seat: Seat, counts: CS10243['arr']): void {
    const realms = this.sidesOf(seat).map(({ realm }) => realm);
    for (const { realm, tid, ext } of counts) {
      if (!realms.includes(realm)) continue;
      for (const { val } of ext) this.battle.countHits(realm, tid, val);
    }
  }

  /** A single player speaks for everything, and so does one of several partners. */
  private leaderOf(seats: readonly Seat[]): Seat | undefined {
    if (seats.length > 1 && !this.battle.isTogether) return undefined;
    return seats.find((seat) => seat === this.leader) ?? seats[0];
  }

  private speaksFor(seat: Seat, side: Side): boolean {
    return seat === this.leader || (!this.battle.isTogether && side === this.sideOf(seat));
  }

  private sidesOf(seat: Seat): Side[] {
    return this.battle.sides.filter((side) => this.speaksFor(seat, side));
  }

  private sideOf({ player }: Seat): Side | undefined {
    return this.battle.sides.find((side) => side.player === player);
  }
}
