import type { Vec2 } from '../math/Vec2';
import type { Node } from '../scene/Node';

export const TOUCH_TYPES = ['start', 'move', 'end', 'cancel'] as const;
export type TouchType = (typeof TOUCH_TYPES)[number];
export type TouchPhase = 'capture' | 'target' | 'bubble';

/**
 * One finger, from touch to release. Locations are in scene units; each move creates new ones, so
 * they can be kept.
 */
export class Touch {
  readonly start: Vec2;
  previous: Vec2;
  /** The finger has lifted, or the system took it away. */
  ended = false;

  constructor(
    readonly id: number,
    public location: Vec2,
  ) {
    this.start = location;
    this.previous = location;
  }

  /** Change since the previous event. */
  get delta(): Vec2 {
    return this.location.sub(this.previous);
  }

  moveTo(location: Vec2): void {
    this.previous = this.location;
    this.location = location;
  }
}

export class TouchEvent {
  currentTarget: Node;
  phase: TouchPhase = 'capture';
  stopped = false;
  /** A scroll view on the path that wants to take over the finger: see `takeOver`. */
  taker: Node | null = null;

  constructor(
    readonly type: TouchType,
    readonly touch: Touch,
    readonly target: Node,
    /** From the target up to the scene, fixed at the start of the touch. */
    readonly path: readonly Node[],
  ) {
    this.currentTarget = target;
  }

  /** The other listeners of this node and phase still run, but none after them. */
  stop(): void {
    this.stopped = true;
  }

  /**
   * Gives the finger to this node: everything inside it is cancelled now and never hears the end;
   * the node itself and everything above it get a cancel instead of the end. If several nodes ask,
   * the outermost wins.
   */
  takeOver(node: Node): void {
    if (!this.taker || this.taker.isBelow(node)) this.taker = node;
  }
}
