import type { Point } from '../../util/layout/place';
import { MonsterSortType } from '../enums';
import type { Monster } from '../types';
import type { Gait } from './Gait';
import { onScreen } from './onScreen';

const { POSITION } = MonsterSortType;
/**
 * Possible offsets of a monster: how far behind its position and how far from the middle of the
 * path. A boss is as wide as the path, so its distance behind is doubled and its sideways offset
 * halved.
 */
const SPOTS = [0, 28, 56].flatMap((behind) => [0, -24, 24].map((beside) => ({ behind, beside })));
type Spot = (typeof SPOTS)[number];
const MIDDLE: Spot = { behind: 0, beside: 0 };
/** An offset this large is only worth it if two pictures would otherwise cover each other completely. */
const FAR = 400;
/** Pictures closer than this overlap; half of each size counts. */
const SIZE = 64;
const BOSS_SIZE = 150;
/** Monsters further away than this can't overlap, whatever their offset. */
const REACH = 300;
/** Number of neighbours ahead and behind that may be this close. */
const NEIGHBOURS = 8;
/** Frames between two choices, and how much better a new offset must be. */
const PAUSE = 15;
const GAIN = 0.08;

const from = { x: 0, y: 0 };
const seen = { x: 0, y: 0 };

/** Spreads out monsters that walk close together, so that each can be seen. */
export class Lane {
  private spot = MIDDLE;
  private pause = 0;
  private readonly near: Monster[] = [];

  constructor(
    private readonly monster: Monster,
    private readonly gait: Gait,
  ) {}

  update(): void {
    if (this.pause-- <= 0) this.choose();
    // In corners, the offset turns with the path.
    const { x, y } = this.asideAt(this.spot);
    this.gait.stepAside(x, y);
  }

  /** For a monster returning from its pool. */
  reset(): void {
    this.spot = MIDDLE;
    this.pause = 0;
  }

  private choose(): void {
    this.pause = PAUSE;
    this.findNear();
    let least = this.costOf(this.spot) - GAIN;
    // Usually nothing is in the way.
    for (const spot of least > 0 ? SPOTS : []) {
      const cost = this.costOf(spot);
      if (cost >= least) continue;
      least = cost;
      this.spot = spot;
    }
  }

  /** Bosses only make room for other bosses. */
  private findNear(): void {
    const { x, y } = this.monster.node;
    const isBoss = this.monster.isBoss();
    this.near.length = 0;
    for (const way of ['front', 'tail'] as const) {
      let other = this.monster[way][POSITION];
      for (let i = 0; i < NEIGHBOURS && other; i++) {
        const { node } = other;
        const isNear = Math.abs(node.x - x) + Math.abs(node.y - y) < REACH;
        if (isNear && (other.isBoss() || !isBoss)) this.near.push(other);
        other = other[way][POSITION];
      }
    }
  }

  /** How much the monster and the others overlap at this offset, plus a penalty for its distance. */
  private costOf(spot: Spot): number {
    const { node } = this.monster;
    const { x, y } = this.asideAt(spot);
    let cost = (spot.behind + Math.abs(spot.beside)) / FAR;
    for (const other of this.near) {
      const { goal } = other.lane.gait;
      const size = (sizeOf(this.monster) + sizeOf(other)) / 2;
      const way = Math.hypot(
        other.node.x + goal.x - node.x - x,
        other.node.y + goal.y - node.y - y,
      );
      if (way < size) cost += (1 - way / size) ** 2;
    }
    return cost;
  }

  /** The offset in coordinates. The returned object is reused by the next call. */
  private asideAt({ behind, beside }: Spot): Point {
    const { monster } = this;
    const path = monster.getMap();
    const isBoss = monster.isBoss();
    const at = monster.getPixel();
    const seenAt = at - behind * (isBoss ? 2 : 1);
    seen.x = seen.y = from.x = from.y = 0;
    if (behind > 0 && seenAt > 0) {
      path?.getDistancePosition(at, from);
      path?.getDistancePosition(seenAt, seen);
    }
    const across = isBoss ? beside / 2 : beside;
    const isUpright = monster.getBoundUseHeight();
    seen.x += (isUpright ? across : 0) - from.x;
    seen.y += (isUpright ? 0 : across) - from.y;
    const { x } = monster.node;
    seen.x = onScreen(x + seen.x, monster.rootSprite.frame?.trimmedWidth ?? SIZE) - x;
    return seen;
  }
}

const sizeOf = (monster: Monster) => (monster.isBoss() ? BOSS_SIZE : SIZE);
