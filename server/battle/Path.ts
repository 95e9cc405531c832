import type { MonsterKind } from '../../assets/data/monsters';
import { SkillEData } from '../../assets/data/SkillEData';
import { Entrance } from '../../src/dataEnum/battleNews';
import { type CS10213, type Item, SC10212, type SC10221 } from '../../src/proto/ProtoMessages';
import { ATTR_RATIO, CAttrVO } from '../../src/proto/ProtoVO';
import { PATH_END, walkOn, walkTime } from '../../src/rules/walk';

/** A position in ten-thousandths of a path, and which path. */
export type Place = Pick<Monster, 'path' | 'pos'>;

export interface Monster {
  readonly tid: number;
  /** Its row. */
  readonly bid: number;
  readonly kind: MonsterKind;
  readonly path: number;
  /** For killing it. */
  readonly energy: number;
  hpMax: number;
  readonly born: number;
  readonly from: number;
  /** Milliseconds for the whole path. */
  walk: number;
  /** As last reported by a client. */
  hp: number;
  pos: number;
  /** When it was at `pos`. */
  time: number;
  /** It has risen again. */
  risen?: boolean;
  /** It has been reported dead, which can't be true. */
  isDoubted?: boolean;
}

type Row = Item<SC10221, 'mons'>;
export type Told = Item<CS10213, 'type_mons'>['mons'][number];

const slowest = SkillEData.SkillStaticEData?.mspd_min ?? 1;
/** The share of its usual time that a monster may need when sped up by others, and when raging. */
const HURRIED = 0.7;
const RAGING = 0.45;
/** How long after its slowest possible walk an unreported monster must have got through. */
const PATIENCE_MS = 60_000;
/** Monsters later than this must be held by plants. */
const LATE_MS = 6000;

/** The living monsters of a side, as far as the server can know. All times are the battle's. */
export class Path {
  readonly monsters = new Map<number, Monster>();
  /** When the last monster appeared; none has so far. */
  latest = Number.POSITIVE_INFINITY;
  /** The HP lost by monsters that are gone. */
  private lost = 0;

  constructor(readonly realm: number) {}

  add(monster: Monster): Monster {
    this.monsters.set(monster.tid, monster);
    this.latest = monster.born;
    return monster;
  }

  /** The monster is gone, with this many HP left. */
  remove(monster: Monster, left = monster.hp): void {
    this.monsters.delete(monster.tid);
    this.lost += monster.hpMax - left;
  }

  /** All HP lost by monsters here. */
  get damage(): number {
    const living = [...this.monsters.values()];
    return living.reduce((sum, { hpMax, hp }) => sum + hpMax - hp, this.lost);
  }

  /** All HP that monsters have had here: they can't lose more. */
  get mostDamage(): number {
    return [...this.monsters.values()].reduce((sum, { hpMax }) => sum + hpMax, this.lost);
  }

  /**
   * A client reports the positions and strength of the monsters. Returns what can be true of it.
   * @param isAway reported by an opponent, who can't heal the monsters or speed them up
   */
  sync(mons: readonly Told[], now: number, isAway: boolean): Told[] {
    const told = new Map<number, Told>();
    for (const { tid, hp, pos } of mons) {
      const monster = this.monsters.get(tid);
      if (!monster) continue;
      const most = isAway ? monster.hp : monster.hpMax;
      const farthest = isAway ? this.reachOf(monster, now) : PATH_END;
      monster.hp = Math.min(Math.max(Number(hp), 0), most);
      monster.pos = Math.min(Math.max(pos, 0), farthest);
      monster.time = now;
      told.set(tid, { tid, hp: String(Math.ceil(monster.hp)), pos: monster.pos });
    }
    return [...told.values()];
  }

  /** How far the monster can have come by now. */
  reachOf({ pos, time, walk }: Monster, now: number): number {
    return Math.floor(walkOn(pos, now - time, walk));
  }

  /** The monster that can have come furthest. */
  first(now: number): Monster | undefined {
    const monsters = [...this.monsters.values()];
    return monsters.sort((a, b) => this.reachOf(b, now) - this.reachOf(a, now))[0];
  }

  /**
   * Where the monster must be by now. If it should be through, it has been held: then only its last
   * position is known.
   */
  positionOf(monster: Monster, now: number): number {
    const reach = this.reachOf(monster, now);
    return reach < PATH_END ? reach : monster.pos;
  }

  /** Puts all monsters where they were this many milliseconds ago, but not before they appeared. */
  walkBack(ms: number, now: number): void {
    for (const monster of this.monsters.values()) monster.time = Math.min(monster.time + ms, now);
  }

  /** Whether the monster can have reached the end. */
  canBeThrough(monster: Monster, now: number, isAway: boolean): boolean {
    if (isAway) return this.reachOf(monster, now) === PATH_END;
    const { born, from, walk, kind } = monster;
    const share = (kind.rages ? RAGING : HURRIED) * (1 - from / PATH_END);
    return now - born >= walk * share * 0.9;
  }

  /**
   * A monster that is neither dead nor through although it should be.
   * @param held how many monsters plants can hold, though not forever, and not if lies are told
   * about them
   */
  overdue(now: number, held: number): Monster | undefined {
    const late = [...this.monsters.values()].filter(
      ({ born, from, walk }) => now - born > walk * (1 - from / PATH_END) + LATE_MS,
    );
    if (late.length > held) return late[0];
    return late.find(
      ({ isDoubted, born, walk }) =>
        isDoubted || now - born > walkTime(walk, 1, slowest) + PATIENCE_MS,
    );
  }

  records(now: number): Row[] {
    return [...this.monsters.values()].map((monster) => this.record(monster, now));
  }

  shown(monster: Monster, now: number, type = Entrance.WALKS): SC10212 {
    return SC10212.of({ mons: [this.record(monster, now, type)] });
  }

  private record(monster: Monster, now: number, type = Entrance.WALKS): Row {
    const { tid, bid, hp, hpMax, path, kind, walk } = monster;
    const attr = new CAttrVO();
    attr.hp_max = String(Math.ceil(hpMax));
    attr.mspd = walk;
    attr.de_hurt = kind.armour * ATTR_RATIO;
    return {
      realm: this.realm,
      tid,
      bid,
      hp: String(Math.max(Math.ceil(hp), 1)),
      pos: this.positionOf(monster, now),
      type,
      path_id: path,
      attr,
      cskill: kind.skills.map((skill) => skill.bid),
    };
  }
}
