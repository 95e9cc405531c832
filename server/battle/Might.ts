import { AttrVOCodeType } from '../../src/proto/ProtoVO';
import { groupDamage } from '../../src/rules/strength';
import { type Plant, TOP_LEVEL } from './grid';
import type { Side } from './Side';

/** Merging raises more than the attack. The growth at most, and usually. */
const [MOST_GROWTH, USUAL_GROWTH] = [2, 1];
/**
 * For critical hits, blessings, curses, and damage proportional to a monster's HP. The luckiest
 * gardens reach nine tenths of this.
 */
const LUCK = 2;
/**
 * A first plant may kill whatever it hits at once: this many monsters like the first one are always
 * believed.
 */
const FIRST_KILLS = 10;
/**
 * Some plants, and what they call onto the path, take a share of a monster's HP, or all of it. As
 * monsters keep getting stronger, this outweighs all attack late in a battle. Per second, each of
 * these plants takes at most this much of one monster for each of its levels.
 */
const SHARE = 0.15;
/**
 * Together, they take at most this many times what all plants can do with their attack. No garden
 * comes near it, but without it, a few of them could hold any monsters for ever.
 */
const MOST_SHARES = 50;
/** In the minute after their player has left, gardens do this many times as much for their work. */
const USUAL_RISE = 1.3;
const STEP_MS = 1000;

const takesShares = ({ card: { attr, duties } }: Plant) =>
  duties.calls !== undefined ||
  duties.wearsDown ||
  Number(attr.getSubVal(AttrVOCodeType.ATK_NOW_HP)) > 0;

const levelsOf = (plants: readonly Plant[]) => plants.reduce((sum, { lev }) => sum + lev, 0);

/** Damage per ms that a side's plants of the same card add to each other's shots. */
const groupStrength = ({ cards, plants }: Side) =>
  cards.reduce((sum, card) => {
    const { fire } = card.duties;
    const group = [...plants.values()].filter((plant) => plant.card === card);
    if (!fire || group.every(({ lev }) => lev < TOP_LEVEL)) return sum;
    const damage = groupDamage(levelsOf(group), ...fire);
    return sum + (group.length * damage) / Math.max(card.attr.aspd, 1);
  }, 0);

/**
 * The most damage that the plants of some sides can have done to the monsters on their paths. Only
 * the clients see the fight, so anything beyond this can't be true.
 */
export class Might {
  private sum = 0;
  /** The part of it for first kills. */
  private first = 0;
  private done = 0;
  /** HP that they can have taken regardless of their attack. */
  private shares = 0;
  /** Milliseconds not yet counted. */
  private left = 0;
  private isKnown = false;
  /** As of when the player was last there. */
  private seen = { work: 0, damage: 0 };

  constructor(private readonly sides: readonly Side[]) {}

  run(ms: number): void {
    this.left += ms;
    if (this.left >= STEP_MS) this.count();
  }

  /** The total attack of all plants so far. For whole battles, more accurate than `possible`. */
  get work(): number {
    return this.done;
  }

  /** The player is there. */
  see(): void {
    this.seen = { work: this.work, damage: this.known };
  }

  /** How much more damage the plants must have done since their player left than was reported. */
  get missing(): number {
    const { work, damage } = this.seen;
    if (work === 0) return 0;
    return (USUAL_RISE * damage * (this.work - work)) / work - (this.known - damage);
  }

  /** Whether the plants can have done all this even without first kills. */
  get isCredible(): boolean {
    return this.known <= this.possible - this.first;
  }

  private get known(): number {
    return this.sides.reduce((sum, { path }) => sum + path.damage, 0);
  }

  /** Each shot may hit everything that walks on a path. */
  private count(): void {
    if (this.left === 0) return;
    const monsters = this.sides.flatMap(({ path }) => [...path.monsters.values()]);
    const plants = this.sides.flatMap(({ plantRecords }) => plantRecords);
    const strengthBy = (growth: number) =>
      plants.reduce(
        (sum, { lev, attr }) => sum + (lev ** growth * attr.atk) / Math.max(attr.aspd, 1),
        0,
      );
    const strength = strengthBy(MOST_GROWTH);
    if (this.sum === 0 && strength > 0) {
      this.sum = this.first = FIRST_KILLS * (monsters[0]?.hpMax ?? 0);
    }
    this.done += strengthBy(USUAL_GROWTH) * this.left;
    const chances = (LUCK * monsters.length * this.left) / this.sides.length;
    this.sum += strength * chances;
    this.shares += this.sides.reduce((sum, side) => sum + groupStrength(side), 0) * chances;
    const levels = levelsOf(
      this.sides.flatMap((side) => [...side.plants.values()].filter(takesShares)),
    );
    const hp = monsters.reduce((sum, { hpMax }) => sum + hpMax, 0) / Math.max(monsters.length, 1);
    const shares = this.shares + (SHARE * levels * hp * this.left) / 1000;
    this.shares = Math.min(shares, MOST_SHARES * this.sum);
    this.left = 0;
  }

  /** The HP that they can have taken so far. */
  get possible(): number {
    this.count();
    return this.sum + this.shares;
  }

  /** Whether they can have taken this many HP beyond what is known. */
  allows(hp: number): boolean {
    if (this.known + hp <= this.possible) return true;
    if (!this.isKnown) {
      const names = this.sides.map(({ player }) => player.id).join(' and ');
      console.warn(`Player ${names}: more kills reported than the plants can have made.`);
    }
    this.isKnown = true;
    return false;
  }
}
