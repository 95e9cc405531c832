/** A scroll position on both axes: how far the content has moved right and down from its start. */
export interface Place {
  x: number;
  y: number;
}

/** A movement that continues by itself. */
export interface Motion {
  /** Whether it is so fast that a touch only means to stop it. */
  readonly rushing: boolean;
  /** Advances the place; false once it has come to rest. */
  step(dt: number, place: Place, max: Readonly<Place>): boolean;
  /** Called when the start of the content has moved, so that the visible part stays the same. */
  shift(dx: number, dy: number): void;
}

export function clamp(value: number, max: number): number {
  return value > 0 ? Math.min(value, max) : 0;
}

/**
 * Moves to a place in a given time. The target and the edges may change on the way; it only ends
 * after a full frame at the target, so that contents measured when first shown are taken into
 * account.
 */
export class Glide implements Motion {
  readonly rushing = false;
  private elapsed = 0;
  private way = 0;
  private readonly goal: Place;

  constructor(
    private readonly from: Place,
    private readonly to: Readonly<Partial<Place>>,
    private readonly duration: number,
    private readonly slowDown: boolean,
  ) {
    this.goal = { x: from.x, y: from.y };
  }

  step(dt: number, place: Place, max: Readonly<Place>): boolean {
    const moved = this.aim('x', max) || this.aim('y', max);
    const arrived = this.way === 1;
    this.elapsed += dt;
    const ratio = Math.min(1, this.elapsed / this.duration);
    this.way = this.slowDown ? 1 - (1 - ratio) ** 3 : ratio;
    const { from, goal, way } = this;
    place.x = from.x + (goal.x - from.x) * way;
    place.y = from.y + (goal.y - from.y) * way;
    return !arrived || moved;
  }

  shift(dx: number, dy: number): void {
    if (this.way === 1) return;
    this.from.x += dx / (1 - this.way);
    this.from.y += dy / (1 - this.way);
  }

  /** Updates the target, continuing from the current position without a jump. */
  private aim(axis: 'x' | 'y', max: Readonly<Place>): boolean {
    const to = this.to[axis];
    const goal = to === undefined ? this.from[axis] : clamp(to, max[axis]);
    const change = goal - this.goal[axis];
    if (change === 0) return false;
    if (this.way < 1) this.from[axis] -= (change * this.way) / (1 - this.way);
    this.goal[axis] = goal;
    return true;
  }
}

/** Seconds until a thrown list has lost two thirds of its speed. */
const SLOWING = 0.5;
/** Speed in units per second at which it stops. */
const STILL = 15;
/** Speed in units per second at which a touch only stops the list. */
const RUSH = 150;

/** Slows down after a throw, and springs back from beyond an edge. */
export class Coast implements Motion {
  constructor(
    private readonly speed: Place,
    private readonly elastic: boolean,
    /** Seconds it takes to spring back from beyond an edge. */
    private readonly bounceDuration: number,
  ) {}

  get rushing(): boolean {
    return Math.max(Math.abs(this.speed.x), Math.abs(this.speed.y)) > RUSH;
  }

  step(dt: number, place: Place, max: Readonly<Place>): boolean {
    const x = this.axis('x', dt, place, max.x);
    const y = this.axis('y', dt, place, max.y);
    return x || y;
  }

  shift(): void {}

  private axis(axis: 'x' | 'y', dt: number, place: Place, max: number): boolean {
    const speed = this.speed[axis];
    const edge = clamp(place[axis], max);
    const beyond = place[axis] - edge;
    if (beyond !== 0) return this.springBack(axis, dt, place, edge);
    if (Math.abs(speed) < STILL) return false;
    const kept = Math.exp(-dt / SLOWING);
    this.speed[axis] = speed * kept;
    place[axis] += speed * SLOWING * (1 - kept);
    if (this.elastic || place[axis] === clamp(place[axis], max)) return true;
    place[axis] = clamp(place[axis], max);
    return false;
  }

  /** A spring that never overshoots. */
  private springBack(axis: 'x' | 'y', dt: number, place: Place, edge: number): boolean {
    const stiffness = 7 / Math.max(0.01, this.bounceDuration);
    const beyond = place[axis] - edge;
    const speed = this.speed[axis];
    const kept = Math.exp(-stiffness * dt);
    const pull = speed + stiffness * beyond;
    const next = (beyond + pull * dt) * kept;
    this.speed[axis] = (speed - stiffness * pull * dt) * kept;
    const back = next * beyond <= 0;
    if (back || (Math.abs(next) < 0.5 && Math.abs(this.speed[axis]) < STILL)) {
      place[axis] = edge;
      this.speed[axis] = 0;
      return false;
    }
    place[axis] = edge + next;
    return true;
  }
}

/**
 * How far the content follows the finger just beyond an edge, as a fraction; the resistance grows
 * further out.
 */
const GIVE = 0.55;

/** Where the content is when a finger has pulled it to `place`. */
export function stretch(place: number, max: number, view: number): number {
  const edge = clamp(place, max);
  const beyond = place - edge;
  if (beyond === 0 || view <= 0) return edge;
  const shown = (1 - 1 / ((Math.abs(beyond) * GIVE) / view + 1)) * view;
  return edge + Math.sign(beyond) * shown;
}

/** The inverse: where a finger must have pulled the content for it to be at `place`. */
export function unstretch(place: number, max: number, view: number): number {
  const edge = clamp(place, max);
  const shown = Math.min(Math.abs(place - edge), view * 0.99);
  if (shown === 0 || view <= 0) return edge;
  return edge + Math.sign(place - edge) * (1 / (1 - shown / view) - 1) * (view / GIVE);
}
