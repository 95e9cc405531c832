import { skillAt } from '../../assets/data/computerPlayers';
import { monsterId } from '../../assets/data/MonEData';
import type { MonsterKind } from '../../assets/data/monsters';
import { Entrance, RoundNews } from '../../src/dataEnum/battleNews';
import { SkillExtType } from '../../src/dataEnum/SkillEDataEnum';
import { UnitType } from '../../src/dataEnum/scriptArguments';
import {
  type CS10208,
  type Item,
  SC10216,
  SC10217,
  SC10235,
  SC10237,
} from '../../src/proto/ProtoMessages';
import { type BattleKind, kindOf } from '../../src/rules/battleKinds';
import type { Random } from '../../src/rules/chance';
import { PATH_END } from '../../src/rules/walk';
import { coopStage } from '../../src/rules/waves';
import type { Player } from '../Player';
import { tierOf } from '../profile';
import { cardsOf } from './cards';
import { Might } from './Might';
import { MonsterWork } from './MonsterWork';
import { type Mode, pathsOf } from './modes';
import { isNeighbour } from './neighbours';
import { Objects } from './Objects';
import type { Monster, Place, Told } from './Path';
import { PlantWork } from './PlantWork';
import { hasPetals, petalEnergy } from './petals';
import { type Audience, realmOf, Side } from './Side';
import { type Arrival, Waves } from './Waves';

export type Death = Item<CS10208, 'mons'>;
type Newcomer = Omit<Arrival, 'isBoss'>;

/** The largest number that fits into a message. */
const MOST_DAMAGE = 0x7fffffff;
/** The "killer" of a monster that has got through. */
const THROUGH = 0;
/** A lost life blows monsters of these types off the path. */
const LIGHT: readonly UnitType[] = [UnitType.SMALL, UnitType.BIG];

/**
 * A player whose plants have done less than this share of the other side's work can't have won. Gardens that
 * hold monsters back win with a seventh.
 */
const LEAST_WORK = 0.1;
/** At most this many monsters per plant can be held at once. */
const HELD_BY_PLANT = 2;
/**
 * Gardens that hold bosses back and kill everything else would never lose. From the end of this
 * round on, a boss that is still there when the next one comes has got through.
 */
const HOLDING_ROUNDS = 8;

const BOSSES: readonly UnitType[] = [UnitType.BOSS, UnitType.GIANT];

/** The share of the original that each half of a monster gets, and the distance between them. */
const HALF = { hp: 0.3, energy: 0.15, gap: 180 };

/** The rules of a battle with one or two sides, whoever plays them over whatever connection. */
export class Battle {
  readonly sides: readonly Side[];
  readonly waves: Waves;
  /** How long it has been running, in ms. */
  time = 0;
  /** The last round that the plants can have held. */
  round = 1;
  /** The damage that counts, in modes where it does. */
  score = 0;
  /** Set at the end. */
  winners: readonly Side[] | null = null;
  readonly objects: readonly Objects[];
  private readonly plants: readonly PlantWork[];
  private readonly monsters: readonly MonsterWork[];
  /** By side. Partners hit the same monsters. */
  private readonly mights: readonly Might[];
  private entrances = 0;
  /** The round that the clients have been told of. */
  private told: Pick<Waves, 'round' | 'boss'>;

  constructor(
    readonly mode: Mode,
    players: readonly Player[],
    private readonly audience: Audience,
    private readonly random: Random,
  ) {
    this.sides = players.map((player, i) => {
      const cards = cardsOf((this.kind.isMirror && players[0]) || player, mode.type);
      return new Side(i + 1, player, cards, mode, audience, random);
    });
    const { sides } = this;
    this.objects = sides.map((side) => new Objects(side, audience));
    const cards = this.sides.flatMap((side) => side.cards.map(({ strength }) => strength));
    const plan = mode.plan(cards);
    this.waves = new Waves(plan, random, mode.delay);
    this.told = { round: this.waves.round, boss: this.waves.boss };
    const together = this.isTogether ? new Might(sides) : undefined;
    this.mights = sides.map((side) => together ?? new Might([side]));
    this.plants = sides.map((side) => new PlantWork(side, plan.tempo));
    this.monsters = sides.map(
      (side) =>
        new MonsterWork(side, audience, random, (kind, hp, place) =>
          this.add(side, { kind, hp, energy: 0 }, place),
        ),
    );
  }

  /** What client and server both know about it. */
  get kind(): BattleKind {
    return kindOf(this.mode.type);
  }

  /** Both players share the same lives, and fight until these are used up. */
  get isTogether(): boolean {
    return this.kind.form === 'coop';
  }

  /** The damage to the monsters so far, as far as it can be known. */
  get damage(): number {
    const all = this.sides.reduce((sum, { path }) => sum + path.damage, 0);
    return Math.min(Math.floor(all), MOST_DAMAGE);
  }

  get isOver(): boolean {
    return this.winners !== null;
  }

  /** The first player is still being shown how to merge: until then, the round doesn't end. */
  private get isMergeOwed(): boolean {
    return !!this.mode.isLesson && !this.sides[0]?.hasMerged;
  }

  /** Advances the battle. */
  run(ms: number): void {
    this.time += ms;
    if (this.isMergeOwed && this.waves.prolong()) this.announce();
    for (const arrival of this.waves.take(ms)) {
      if (arrival.isBoss && this.mode.swallows) this.endHolding();
      if (this.isOver) return;
      for (const side of this.sides) this.send(arrival, side);
      if (arrival.isBoss && this.mode.swallows) this.waves.hold();
    }
    for (const side of this.sides) {
      side.run(ms);
      const late = side.path.overdue(this.time, HELD_BY_PLANT * this.plantsAt(side));
      if (late && this.canLose(side)) this.letThrough(side, late);
    }
    if (this.isOver) return;
    for (const side of this.sides) this.fillUp(side);
    for (const might of new Set(this.mights)) might.run(ms);
    const { round } = this.waves;
    if (round > this.round && (!this.isTogether || this.mights[0]?.isCredible)) this.round = round;
    if (!this.waves.isHeld) this.work();
    if (this.waves.isOver) {
      // A neighbour may take much longer than the player.
      const left = [...(this.sides[0]?.path.monsters.values() ?? [])];
      if (this.waves.areEscorts(left.map(({ kind }) => kind))) this.end(this.sides);
    } else if (this.waves.round > this.told.round && !this.waves.isHeld) this.announce();
    if (this.time >= (this.mode.limit ?? Number.POSITIVE_INFINITY)) this.end([]);
  }

  /**
   * Only the opponent's client sees the path of a player who is away. Whatever it reports, the
   * plants there do at least as much damage as usual, to the first monster.
   */
  tend(side: Side, isHere: boolean): void {
    const might = this.mights[side.realm - 1];
    if (!might || this.isTogether || this.isOver) return;
    if (isHere) {
      might.see();
      return;
    }
    const { missing } = might;
    const first = side.path.first(this.time);
    if (!(first && missing > 0) || this.waves.isHeld) return;
    first.hp -= missing;
    if (first.hp > 0) return;
    this.kill(side, first, { pos: side.path.positionOf(first, this.time) });
    this.audience.tellAll(side.leaving([first.tid]));
  }

  /** Moves the monsters back to where they were at that time. */
  walkBack(time: number): void {
    for (const { path } of this.sides) path.walkBack(this.time - time, this.time);
  }

  /** The round and its boss. With `isNew`, the clients announce it prominently. */
  roundMessage(isNew: boolean, now: number): SC10217 {
    const { round, boss } = this.told;
    const left = this.waves.isHeld || this.waves.isOver ? 0 : this.waves.left;
    const entrance = Math.floor((now + left) / 1000);
    return SC10217.of({
      type: isNew ? RoundNews.NEW : RoundNews.AGAIN,
      bid: boss ? this.rowOf(boss) : 0,
      delay: entrance,
      countdown: entrance,
      round,
    });
  }

  /**
   * Announces the current round, once everybody has watched the last boss arrive. At the start,
   * opponents get no prominent announcement, because they want to call their first plants.
   */
  announce(): void {
    const { round, boss } = this.waves;
    this.told = { round, boss };
    const areOpponents = this.sides.length > 1 && !this.isTogether;
    const isNew = round > 1 || !areOpponents;
    if (!this.mode.isSilent) this.audience.tellAll(this.roundMessage(isNew, this.audience.now));
  }

  /**
   * A client that speaks for its side reports a dead or escaped monster. Returns false if that is
   * impossible or already known, since reports may be repeated.
   */
  report(death: Death, teller: Side | undefined): boolean {
    const { realm, tid, grid_id: killer } = death;
    const side = this.sides[realm - 1];
    const monster = side?.path.monsters.get(tid);
    if (!side || !monster || this.isOver) return false;
    const isThrough = killer === THROUGH;
    const isTrue = isThrough
      ? this.canLose(side, teller) &&
        side.path.canBeThrough(monster, this.time, this.isAway(side, teller))
      : this.mights[realm - 1]?.allows(monster.hp);
    if (!isTrue) {
      // The monster walks on.
      monster.isDoubted ||= !isThrough;
      if (teller) this.audience.tell(teller, side.path.shown(monster, this.time));
    } else if (isThrough) this.letThrough(side, monster);
    else this.kill(side, monster, death);
    return isTrue === true;
  }

  /** How many plants can reach a side's monsters. */
  private plantsAt(side: Side): number {
    const sides = this.isTogether ? this.sides : [side];
    return sides.reduce((sum, { plants }) => sum + plants.size, 0);
  }

  /**
   * Updates the positions and strength of a side's monsters, as far as that is plausible.
   * @param teller the side whose client reports it
   */
  sync(side: Side, places: readonly Told[], teller: Side | undefined): Told[] {
    return side.path.sync(places, this.time, this.isAway(side, teller));
  }

  /**
   * Whether a life can be lost there. Only the opponent's client sees a neighbour's path. The last
   * life is therefore lost no earlier than that neighbour would ever lose it, and not to a player
   * whose plants have done next to nothing.
   */
  private canLose(side: Side, teller = this.sides.find((other) => other !== side)): boolean {
    const isTold = !this.isTogether && side !== teller && isNeighbour(side.player);
    if (!isTold || side.lives > 1) return true;
    const [own = 0, other = 0] = [teller, side].map(
      (each) => this.mights[(each?.realm ?? 0) - 1]?.work,
    );
    const { stands } = skillAt(tierOf(side.player));
    return own >= LEAST_WORK * other && (this.mode.isEasy || this.waves.passed >= stands);
  }

  /** Whether an opponent speaks for the side because its player is away. */
  private isAway(side: Side, teller: Side | undefined): boolean {
    return !this.isTogether && side !== teller && !isNeighbour(side.player);
  }

  /** The side loses the battle, or all do if they fight together. */
  giveUp(side: Side): void {
    this.end(this.isTogether ? [] : this.sides.filter((other) => other !== side));
  }

  /** The leading client has counted the plants' hits. */
  countHits(realm: number, tid: number, hits: number): void {
    this.plants[realm - 1]?.countHits(tid, hits, this.time, this.waves.round);
  }

  /**
   * The client reports the damage it has done. It knows of hits since its last report on the
   * monsters, but the total can't exceed what the monsters had or what its plants can do.
   */
  count(score: number): void {
    const there = this.sides.reduce((sum, { path }) => sum + path.mostDamage, 0);
    const most = Math.min(there, this.mights[0]?.possible ?? 0);
    this.score = Math.min(Math.max(score, 0), Math.floor(most), MOST_DAMAGE);
  }

  /** The server's part in the skills of plants and monsters. */
  private work(): void {
    for (const plants of this.plants) plants.run(this.time, this.waves.round);
    for (const objects of this.objects) objects.run(this.time);
    for (const monsters of this.monsters) monsters.run(this.time);
  }

  private kill(
    owner: Side,
    monster: Monster,
    { grid_id = 0, infected_buff = 0, pos: told = 0 }: Partial<Death>,
  ): void {
    const { path, realm } = owner;
    path.remove(monster, 0);
    // Opponents can't reach each other's monsters.
    const side = (this.isTogether && this.sides[realmOf(grid_id) - 1]) || owner;
    const isBlessed = hasPetals(side, infected_buff);
    const sp = isBlessed ? petalEnergy(side, monster.energy, this.random) : monster.energy;
    // The monster may have been held since the last report.
    const pos = Math.min(path.reachOf(monster, this.time), told > 0 ? told : PATH_END);
    if (BOSSES.includes(monster.kind.type)) owner.bosses++;
    this.pay(side, sp, { path: monster.path, pos }, realm);
    // The Sage's petals replace the energy it was born with.
    if (!isBlessed) this.bringBack(owner, monster, pos);
  }

  /** Pays energy from a place on this realm's path. */
  private pay(side: Side, sp: number, { path, pos }: Place, realm = side.realm): void {
    // The client can show it only on the first path.
    side.gain(sp, path > 0 ? SC10237.of({ realm, sp }) : SC10235.of({ realm, pos, sp }));
  }

  /** Some monsters split, others rise again. */
  private bringBack(side: Side, { kind, hpMax, energy, risen, path }: Monster, pos: number) {
    if (kind.splits) {
      const half = {
        kind: kind.splits,
        hp: hpMax * HALF.hp,
        energy: Math.round(energy * HALF.energy),
      };
      for (const gap of [0, HALF.gap]) this.add(side, half, { path, pos: Math.max(pos - gap, 0) });
    }
    if (!kind.rises || risen) return;
    this.add(side, { kind, hp: hpMax * kind.rises, energy: 0 }, { path, pos }).risen = true;
  }

  private letThrough(side: Side, monster: Monster): void {
    if (this.isOver) return;
    side.path.remove(monster);
    if (monster.kind.steals) side.gain(-Math.min(side.callPrice, side.energy));
    const losers = this.isTogether ? this.sides : [side];
    for (const loser of losers) {
      if (loser.lives > 1 || !this.mode.isLesson) loser.lives--;
    }
    this.audience.tellAll(SC10216.of({ realm: side.realm, hp: side.lives }));
    if (side.lives <= 0) {
      this.end(this.sides.filter((other) => !losers.includes(other)));
      return;
    }
    for (const loser of losers) {
      loser.setExt(SkillExtType.WIND, loser.mostLives - loser.lives);
      this.blowOff(loser);
    }
    const isBehind = this.sides.some(({ lives }) => lives > side.lives);
    if (isBehind) side.help();
  }

  /** If both sides would lose their last life, the one that has done less damage does. */
  private endHolding(): void {
    if (this.waves.round <= HOLDING_ROUNDS) return;
    for (const side of this.sides.toSorted((a, b) => a.path.damage - b.path.damage)) {
      const boss = [...side.path.monsters.values()].find(({ kind }) => BOSSES.includes(kind.type));
      if (boss && this.canLose(side)) this.letThrough(side, boss);
    }
  }

  private blowOff(side: Side): void {
    const { path } = side;
    const light = [...path.monsters.values()].filter(({ kind }) => LIGHT.includes(kind.type));
    for (const monster of light) path.remove(monster);
    if (light.length > 0) this.audience.tellAll(side.leaving(light.map(({ tid }) => tid)));
  }

  /** A player who clears their path quickly doesn't wait for the next wave. */
  private fillUp(side: Side): void {
    const { monsters, latest } = side.path;
    const since = this.time - latest;
    // A lost life also clears the path.
    if (side.lives === side.mostLives) this.waves.hurry(monsters.size, since);
    const one = this.waves.straggler(monsters.size, since);
    if (one) this.send(one, side);
  }

  private send(arrival: Arrival, side: Side): void {
    const { path } = side;
    const swallows = arrival.isBoss && this.mode.swallows;
    const start = { path: this.entrances++ % pathsOf(this.mode), pos: 0 };
    const monster = this.bear(side, arrival, start);
    if (swallows) {
      // The side needs the energy now: until the boss is dead, hardly any other monster dies.
      let left = 0;
      // If the reported damage is implausible, the boss gets it back.
      const isTrue = this.mights[side.realm - 1]?.allows(0);
      for (const other of path.monsters.values()) {
        if (other === monster) continue;
        path.remove(other);
        monster.hp += isTrue ? other.hp : other.hpMax;
        left += other.energy;
      }
      monster.hpMax = monster.hp;
      if (left > 0) this.pay(side, left, start);
    }
    const entrance = swallows ? Entrance.SWALLOWS : Entrance.WALKS;
    this.audience.tellAll(path.shown(monster, this.time, entrance));
  }

  /** A monster appears in the middle of a path. */
  private add(side: Side, newcomer: Newcomer, place: Place): Monster {
    const monster = this.bear(side, newcomer, place);
    this.audience.tellAll(side.path.shown(monster, this.time));
    return monster;
  }

  private bear(side: Side, { kind, hp, energy }: Newcomer, { path, pos }: Place): Monster {
    return side.path.add({
      tid: side.nextTid(),
      bid: this.rowOf(kind),
      kind,
      path,
      energy,
      hpMax: hp,
      born: this.time,
      from: pos,
      walk: kind.walk,
      hp,
      pos,
      time: this.time,
    });
  }

  /** Monsters must be as strong as the clients were told: a boss belongs to the round it ends. */
  private rowOf({ bid }: MonsterKind): number {
    return monsterId(bid, this.isTogether ? coopStage(this.told.round) : 0);
  }

  private end(winners: readonly Side[]): void {
    this.winners ??= winners;
  }
}
