import { monsterId } from '../../assets/data/MonEData';
import type { MonsterKind } from '../../assets/data/monsters';
import { SkillExtType } from '../../src/dataEnum/SkillEDataEnum';
import { UnitType } from '../../src/dataEnum/scriptArguments';
import { type CS10208, type Item, SC10216, SC10217, SC10235 } from '../../src/proto/ProtoMessages';
import { coopStage, type Random } from '../../src/rules/waves';
import type { Player } from '../Player';
import { cellsOf, type Mode, pathsOf } from './modes';
import { Entrance, type Monster, Path } from './Path';
import { type Audience, realmOf, Side } from './Side';
import { type Arrival, Waves } from './Waves';

export type Death = Item<CS10208, 'mons'>;

/** The "killer" of a monster that has reached the end. */
const THROUGH = 0;
/** A lost life blows these off the path. */
const LIGHT: readonly UnitType[] = [UnitType.SMALL, UnitType.BIG];

const BOSSES: readonly UnitType[] = [UnitType.BOSS, UnitType.GIANT];

/** The rules of a battle between one or two sides. Who plays them, and over which line, is no matter. */
export class Battle {
  readonly sides: readonly Side[];
  readonly paths: readonly Path[];
  readonly waves: Waves;
  /** Milliseconds that it has run. */
  time = 0;
  /** Set at its end: who has won. */
  winners: readonly Side[] | null = null;
  private entrances = 0;

  constructor(
    readonly mode: Mode,
    players: readonly Player[],
    private readonly audience: Audience,
    random: Random,
  ) {
    const cells = cellsOf(mode);
    this.sides = players.map(
      (player, i) => new Side(i + 1, player, cells, mode.lives, audience, random),
    );
    this.paths = this.sides.map(({ realm }) => new Path(realm));
    const cards = this.sides.flatMap((side) => side.cards.map(({ strength }) => strength));
    this.waves = new Waves(mode.plan(cards), random, mode.delay);
  }

  get isOver(): boolean {
    return this.winners !== null;
  }

  /** Lets time pass. */
  run(ms: number): void {
    this.time += ms;
    const { round } = this.waves;
    for (const arrival of this.waves.take(ms)) {
      for (const side of this.sides) this.send(arrival, side);
      if (arrival.isBoss && this.mode.swallows) this.waves.hold();
    }
    for (const path of this.paths) {
      for (const monster of path.overdue(this.time)) this.letThrough(path, monster);
    }
    if (this.isOver) return;
    if (this.waves.isOver) {
      if (this.paths.every(({ monsters }) => monsters.size === 0)) this.end(this.sides);
    } else if (this.waves.round > round) this.announce();
    if (this.time >= (this.mode.limit ?? Number.POSITIVE_INFINITY)) this.end([]);
  }

  /** The round and its boss. `isNew`: the clients make a show of it. */
  roundMessage(isNew: boolean, now: number): SC10217 {
    const { round, boss, left } = this.waves;
    const entrance = Math.ceil((now + left) / 1000);
    return SC10217.of({
      type: isNew ? 1 : 2,
      bid: boss ? this.rowOf(boss) : 0,
      delay: entrance,
      countdown: entrance,
      round,
    });
  }

  /** Tells of the present round. */
  announce(): void {
    if (!this.mode.isSilent) this.audience.tellAll(this.roundMessage(true, this.audience.now));
  }

  /**
   * The leading client says that a monster is gone. False if that can't be, or is nothing new: double
   * reports happen.
   */
  report({ realm, tid, grid_id: killer }: Death): boolean {
    const path = this.paths[realm - 1];
    const monster = path?.monsters.get(tid);
    if (!path || !monster || this.isOver) return false;
    if (killer !== THROUGH) this.kill(path, monster, killer);
    else if (path.canBeThrough(monster, this.time)) this.letThrough(path, monster);
    else {
      // Nobody runs so fast: it walks on.
      this.audience.tellAll(path.shown(monster, this.time));
      return false;
    }
    return true;
  }

  /** The side has lost the battle, or all have when they stand together. */
  giveUp(side: Side): void {
    this.end(this.mode.isTogether ? [] : this.sides.filter((other) => other !== side));
  }

  private kill(path: Path, monster: Monster, killer: number): void {
    path.monsters.delete(monster.tid);
    const side = this.sides[realmOf(killer) - 1] ?? this.sides[path.realm - 1];
    const { realm } = path;
    const pos = path.positionOf(monster, this.time);
    this.audience.tellAll(SC10235.of({ realm, pos, sp: monster.energy }));
    if (!side) return;
    if (BOSSES.includes(monster.kind.type)) side.bosses++;
    side.gain(monster.energy);
  }

  private letThrough(path: Path, monster: Monster): void {
    const side = this.sides[path.realm - 1];
    if (!side || this.isOver) return;
    path.monsters.delete(monster.tid);
    if (monster.kind.steals) side.gain(-Math.min(side.callPrice, side.energy));
    const losers = this.mode.isTogether ? this.sides : [side];
    for (const loser of losers) loser.lives--;
    this.audience.tellAll(SC10216.of({ realm: path.realm, hp: side.lives }));
    if (side.lives <= 0) {
      this.end(this.sides.filter((other) => !losers.includes(other)));
      return;
    }
    for (const loser of losers) {
      loser.setExt(SkillExtType.WIND, loser.mostLives - loser.lives);
    }
    this.blowOff(path, side);
    const isBehind = this.sides.some(({ lives }) => lives > side.lives);
    if (isBehind) side.receive();
  }

  private blowOff(path: Path, side: Side): void {
    const light = [...path.monsters.values()].filter(({ kind }) => LIGHT.includes(kind.type));
    for (const { tid } of light) path.monsters.delete(tid);
    if (light.length > 0) this.audience.tellAll(side.leaving(light.map(({ tid }) => tid)));
  }

  private send({ kind, hp, energy, isBoss }: Arrival, side: Side): void {
    const path = this.paths[side.realm - 1];
    if (!path) return;
    const swallows = isBoss && this.mode.swallows;
    const monster = this.bear(path, side, { kind, hp, energy });
    if (swallows) {
      for (const other of path.monsters.values()) {
        if (other === monster || other.kind.type === UnitType.BOSS) continue;
        path.monsters.delete(other.tid);
        monster.hp += other.hp;
      }
      monster.hpMax = monster.hp;
    }
    const entrance = swallows ? Entrance.SWALLOWS : Entrance.WALKS;
    this.audience.tellAll(path.shown(monster, this.time, entrance));
  }

  private bear(
    path: Path,
    side: Side,
    { kind, hp, energy }: Pick<Arrival, 'kind' | 'hp' | 'energy'>,
    pos = 0,
  ): Monster {
    return path.add({
      tid: side.nextTid(),
      bid: this.rowOf(kind),
      kind,
      path: this.entrances++ % pathsOf(this.mode),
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

  private rowOf({ bid }: MonsterKind): number {
    return monsterId(bid, this.mode.isTogether ? coopStage(this.waves.round) : 0);
  }

  private end(winners: readonly Side[]): void {
    this.winners ??= winners;
  }
}
