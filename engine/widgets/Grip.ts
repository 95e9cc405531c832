import { clock } from '../core/clock';
import type { Touch } from '../input/TouchEvent';
import { Vec2 } from '../math/Vec2';
import type { ScrollAxes, ScrollContent } from './ScrollContent';
import { clamp, type Place, stretch, unstretch } from './scrollMotion';

/** Distance in units that a finger must move before it drags. */
const SLOP = 7;
/** Number of moves remembered. */
const KEPT = 16;
/**
 * Only moves within this many ms count towards the speed, so a finger that rests before lifting
 * doesn't throw.
 */
const WINDOW = 100;

/** A finger's hold on a content: where it started and how fast it has been moving. */
export class Grip {
  private from = new Vec2();
  private readonly place: Place = { x: 0, y: 0 };
  private readonly times = new Float64Array(KEPT);
  private readonly xs = new Float64Array(KEPT);
  private readonly ys = new Float64Array(KEPT);
  private count = 0;

  constructor(private readonly axes: ScrollAxes) {}

  take(location: Vec2, content: ScrollContent): void {
    const { at, max, view } = content;
    this.from = location;
    this.place.x = unstretch(at.x, max.x, view?.width ?? 0);
    this.place.y = unstretch(at.y, max.y, view?.height ?? 0);
    this.count = 0;
    this.note(location);
  }

  note(location: Vec2): void {
    const at = this.count++ % KEPT;
    this.times[at] = clock.now;
    this.xs[at] = location.x;
    this.ys[at] = location.y;
  }

  /** Whether the finger has moved far enough along an axis that scrolls. */
  drags({ location, start }: Touch): boolean {
    const { horizontal, vertical } = this.axes;
    return (
      (horizontal && Math.abs(location.x - start.x) > SLOP) ||
      (vertical && Math.abs(location.y - start.y) > SLOP)
    );
  }

  /** Moves the content with the finger. */
  pull(location: Vec2, content: ScrollContent, elastic: boolean): void {
    const { view, at, max } = content;
    if (!view) return;
    const from = view.fromWorld(this.from);
    const to = view.fromWorld(location);
    const place = elastic ? stretch : clamp;
    const { horizontal, vertical } = this.axes;
    content.moveTo(
      horizontal ? place(this.place.x + from.x - to.x, max.x, view.width) : at.x,
      vertical ? place(this.place.y + to.y - from.y, max.y, view.height) : at.y,
    );
  }

  shift(dx: number, dy: number): void {
    this.place.x += dx;
    this.place.y += dy;
  }

  /** Scroll speed along the axes that scroll, in units per second. */
  speed(): Vec2 {
    const last = this.count - 1;
    let first = last;
    while (first > 0 && first > this.count - KEPT && this.age(first - 1) <= WINDOW) first--;
    const seconds = this.age(first) / 1000;
    if (first === last || seconds <= 0) return new Vec2();
    const x = this.between(this.xs, last, first) / seconds;
    const y = this.between(this.ys, first, last) / seconds;
    return new Vec2(this.axes.horizontal ? x : 0, this.axes.vertical ? y : 0);
  }

  private age(index: number): number {
    return clock.now - (this.times[index % KEPT] as number);
  }

  private between(values: Float64Array, from: number, to: number): number {
    return (values[to % KEPT] as number) - (values[from % KEPT] as number);
  }
}
