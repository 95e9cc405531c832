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

type Damage = CS10245['ext'][number];

/**
 * What clients say of the fight. All compute it, but one leads: only its word counts, and the others hear
 * it. What they have seen themselves is remembered until the leader is gone.
 */
export class Reports {
  /** The damage of all cards. A client that has just come back begins to count at 0: a total never falls. */
  damage: Damage[] = [];
  private readonly rumours = new Map<number, Death>();

  constructor(
    private leader: Seat,
    private readonly battle: Battle,
    private readonly tellOthers: (seat: Seat, message: Message) => void,
  ) {}

  isLeader(seat: Seat): boolean {
    return seat === this.leader;
  }

  /** When the leader is away, another one takes over. */
  choose(seats: readonly Seat[]): void {
    if (this.leader.isHere && seats.includes(this.leader)) return;
    const next = seats.find(({ isHere }) => isHere);
    if (!next) return;
    this.leader = next;
    next.send(new SC10214());
    for (const death of this.rumours.values()) this.battle.report(death, this.sideOf(next));
    this.rumours.clear();
  }

  deaths(seat: Seat, deaths: CS10208['mons']): void {
    const { sides } = this.battle;
    // Each monster once, however often it is named.
    const known = new Map(
      deaths
        .filter(({ realm, tid }) => sides[realm - 1]?.path.monsters.has(tid))
        .map((death) => [death.tid, death]),
    );
    if (seat !== this.leader) {
      for (const [tid, death] of known) this.rumours.set(tid, death);
      return;
    }
    const side = this.sideOf(seat);
    const mons = [...known.values()]
      .filter((death) => this.battle.report(death, side))
      .map(({ realm, tid }) => ({ realm, tid: [tid] }));
    if (mons.length > 0) this.tellOthers(seat, SC10208.of({ mons }));
  }

  places(seat: Seat, told: CS10213['type_mons']): void {
    if (seat !== this.leader) return;
    const { sides, time } = this.battle;
    const type_mons = sides.map(({ realm, path }) => {
      const places = told.flatMap(({ map_type, mons }) => (map_type === realm ? mons : []));
      return { map_type: realm, mons: path.sync(places, time) };
    });
    // Whoever has only seemed dead lives again.
    for (const { mons } of type_mons) for (const { tid } of mons) this.rumours.delete(tid);
    this.tellOthers(seat, SC10213.of({ type_mons }));
  }

  damages(seat: Seat, told: CS10245['ext']): void {
    if (seat !== this.leader) return;
    this.damage = this.battle.sides.flatMap(({ realm, cards }) =>
      cards.flatMap(({ bid }) => {
        const isSame = (total: Damage) => total.realm === realm && total.bid === bid;
        const known = this.damage.find(isSame);
        const total = told.find(
          (each) => isSame(each) && Number(each.val) >= Number(known?.val ?? 0),
        );
        return total ?? known ?? [];
      }),
    );
    this.tellOthers(seat, SC10245.of({ ext: this.damage }));
  }

  /** Objects that plants had called have ended. */
  ends(seat: Seat, tids: readonly number[]): void {
    if (seat !== this.leader) return;
    const mons = this.battle.sides.map(({ realm }, i) => ({
      realm,
      tid: this.battle.objects[i]?.forget(tids) ?? [],
    }));
    this.tellOthers(seat, SC10208.of({ mons }));
  }

  hits(seat: Seat, counts: CS10243['arr']): void {
    if (seat !== this.leader) return;
    for (const { realm, tid, ext } of counts) {
      for (const { val } of ext) this.battle.countHits(realm, tid, val);
    }
  }

  private sideOf({ player }: Seat) {
    return this.battle.sides.find((side) => side.player === player);
  }
}
