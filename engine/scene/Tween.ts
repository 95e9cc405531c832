/*
 * Builds movements of a node out of steps and advances them by frame time. `Tween` only collects
 * steps in a `Sequence`; after `start`, the runner in `tweens` calls `advance` on that sequence,
 * which passes the call down through nested steps. Each `advance` returns the time it didn't need,
 * or a negative number while unfinished, so that the next step can use the rest of the same frame.
 * Steps keep their own progress and reset it when they end, which lets `Repeat` run them again.
 */
import type { Node } from './Node';
import { type Running, type Step, startTween, stopTween } from './tweens';

export type Easing = 'linear' | 'sineIn' | 'sineOut' | 'cubicOut';

export const easings: Record<Easing, (ratio: number) => number> = {
  linear: (t) => t,
  // In floating point, cos(PI / 2) isn't exactly 0, so the end is returned as an exact 1.
  sineIn: (t) => (t >= 1 ? 1 : 1 - Math.cos((t * Math.PI) / 2)),
  sineOut: (t) => Math.sin((t * Math.PI) / 2),
  cubicOut: (t) => 1 - (1 - t) ** 3,
};

export interface TweenValues {
  x?: number;
  y?: number;
  position?: { x: number; y: number };
  scale?: number;
  scaleX?: number;
  scaleY?: number;
  angle?: number;
  opacity?: number;
  width?: number;
  height?: number;
}

type Key = Exclude<keyof TweenValues, 'position' | 'scale'>;

/** Expands `position` and `scale` into two values each. */
function plainValues(values: TweenValues): [Key, number][] {
  const { position, scale, ...plain } = values;
  // Later spreads win: an explicit `x` or `scaleX` overrides the one from `position` or `scale`.
  return Object.entries({
    ...(position && { x: position.x, y: position.y }),
    ...(scale !== undefined && { scaleX: scale, scaleY: scale }),
    ...plain,
  }) as [Key, number][];
}

class Change implements Step {
  private readonly values: [Key, number][];
  private readonly from: number[] = [];
  /**
   * Negative until the step begins, which tells `advance` and `finish` to read the start values
   * first.
   */
  private elapsed = -1;

  constructor(
    private readonly duration: number,
    values: TweenValues,
    private readonly relative: boolean,
    private readonly ease: (ratio: number) => number,
  ) {
    this.values = plainValues(values);
  }

  advance({ node }: Running, dt: number): number {
    if (this.elapsed < 0) this.begin(node);
    this.elapsed += dt;
    const left = this.elapsed - this.duration;
    // Past the end, the ratio is a plain 1 whatever the easing. This also keeps a duration of 0
    // from being divided by. With 0.19 of 0.2 seconds elapsed and a `dt` of 0.03, the step ends
    // and returns 0.02.
    this.apply(node, left < 0 ? this.ease(this.elapsed / this.duration) : 1);
    if (left >= 0) this.elapsed = -1;
    return left;
  }

  finish(node: Node): void {
    if (this.elapsed < 0) this.begin(node);
    this.apply(node, 1);
    this.elapsed = -1;
  }

  private begin(node: Node): void {
    this.elapsed = 0;
    // Read here and not in the constructor, so a step starts from where earlier ones left the
    // node, and a repeated `by` adds up: three times 10 from 0 ends at 30.
    for (const [i, [key]] of this.values.entries()) this.from[i] = node[key];
  }

  private apply(node: Node, ratio: number): void {
    for (let i = 0; i < this.values.length; i++) {
      const [key, value] = this.values[i] as [Key, number];
      const from = this.from[i] as number;
      const to = this.relative ? from + value : value;
      // At the end the target is assigned directly, as the interpolation could miss it by a
      // rounding error.
      node[key] = ratio === 1 ? to : from + (to - from) * ratio;
    }
  }
}

class Wait implements Step {
  private elapsed = 0;

  constructor(private readonly duration: number) {}

  advance(_run: Running, dt: number): number {
    this.elapsed += dt;
    const left = this.elapsed - this.duration;
    if (left >= 0) this.elapsed = 0;
    return left;
  }

  finish(): void {
    this.elapsed = 0;
  }
}

class Call implements Step {
  constructor(private readonly callback: () => void) {}

  /**
   * Takes no time: the whole `dt` goes on to the next step.
   */
  advance(_run: Running, dt: number): number {
    this.callback();
    return dt;
  }

  finish(): void {}
}

class Sequence implements Step {
  readonly steps: Step[] = [];
  private index = 0;

  advance(run: Running, dt: number): number {
    let left = dt;
    while (this.index < this.steps.length) {
      left = (this.steps[this.index] as Step).advance(run, left);
      // A callback may have stopped the tween during this step; the steps after it must then not
      // run.
      if (left < 0 || run.stopped) return -1;
      this.index++;
    }
    this.index = 0;
    return left;
  }

  finish(node: Node): void {
    // Completed steps are left out, or relative ones would be applied twice. The order matters,
    // since each step may start from the values the previous one set.
    for (const step of this.steps.slice(this.index)) step.finish(node);
    this.index = 0;
  }
}

/** Ends with its longest step. */
class Parallel implements Step {
  private readonly ended = new Set<Step>();

  constructor(private readonly members: readonly Step[]) {}

  advance(run: Running, dt: number): number {
    let least = dt;
    for (const step of this.members) {
      // An ended member has reset itself, so advancing it again would restart it while the others
      // still run.
      if (this.ended.has(step)) continue;
      const left = step.advance(run, dt);
      if (run.stopped) return -1;
      if (left < 0) continue;
      this.ended.add(step);
      // The member that ends last has the least time left over. If two end in a frame of 0.1
      // seconds with 0.06 and 0.03 left, 0.03 is passed on.
      least = Math.min(least, left);
    }
    if (this.ended.size < this.members.length) return -1;
    this.ended.clear();
    return least;
  }

  finish(node: Node): void {
    for (const step of this.members) if (!this.ended.has(step)) step.finish(node);
    this.ended.clear();
  }
}

class Repeat implements Step {
  private done = 0;

  constructor(
    private readonly step: Step,
    private readonly times: number,
  ) {}

  advance(run: Running, dt: number): number {
    let left = dt;
    while (this.done < this.times) {
      // One frame can hold several passes: a step of 0.1 seconds given 0.25 ends twice and is 0.05
      // into its third pass.
      const before = left;
      left = this.step.advance(run, left);
      if (left < 0 || run.stopped) return -1;
      this.done++;
      // An endless repeat without duration would never leave this frame.
      if (left === before && this.times === Number.POSITIVE_INFINITY) return -1;
    }
    this.done = 0;
    return left;
  }

  finish(node: Node): void {
    if (this.times === Number.POSITIVE_INFINITY) return;
    // The first call completes the pass under way, the others run whole passes, so relative
    // changes add up to the full number.
    for (; this.done < this.times; this.done++) this.step.finish(node);
    this.done = 0;
  }
}

/**
 * A movement of a node, built step by step and then started: `tween(node).to(0.2, { scale: 1.1 },
 * 'sineOut').to(0.1, { scale: 1 }).start()`. It runs while the node is active in the scene and ends
 * with the node.
 */
export class Tween {
  private readonly sequence = new Sequence();
  private running: Running | null = null;

  constructor(private readonly node: Node) {}

  to(duration: number, values: TweenValues, easing: Easing = 'linear'): this {
    return this.add(new Change(duration, values, false, easings[easing]));
  }

  by(duration: number, values: TweenValues, easing: Easing = 'linear'): this {
    return this.add(new Change(duration, values, true, easings[easing]));
  }

  set(values: TweenValues): this {
    return this.to(0, values);
  }

  wait(duration: number): this {
    return this.add(new Wait(duration));
  }

  call(callback: () => void): this {
    return this.add(new Call(callback));
  }

  /** Appends the steps of another tween. */
  append(other: Tween): this {
    // Shares the other sequence instead of copying it: steps added to `other` later are included,
    // and so is its progress.
    return this.add(other.sequence);
  }

  parallel(...members: Tween[]): this {
    return this.add(new Parallel(members.map((member) => member.sequence)));
  }

  /** Repeats another tween's steps, endlessly unless `times` is given. */
  repeat(other: Tween, times = Number.POSITIVE_INFINITY): this {
    return this.add(new Repeat(other.sequence, times));
  }

  start(): this {
    // Without this, two entries would advance the same sequence, and it would run at double speed.
    this.stop();
    this.running = startTween(this.node, this.sequence);
    return this;
  }

  stop(): void {
    if (this.running) stopTween(this.running);
  }

  private add(step: Step): this {
    this.sequence.steps.push(step);
    return this;
  }
}

export function tween(node: Node): Tween {
  return new Tween(node);
}
