import { clock } from '../core/clock';
import { touchDispatcher } from '../input/TouchDispatcher';
import { Vec2 } from '../math/Vec2';
import { Node } from '../scene/Node';
import { manualTime } from './ManualTime';

/** A point in the scene; a node stands for the middle of its rectangle. */
export type Spot = Node | { x: number; y: number };

export function spotOf(spot: Spot): Vec2 {
  if (!(spot instanceof Node)) return new Vec2(spot.x, spot.y);
  const { anchorX, anchorY, width, height } = spot;
  return spot.toWorld((0.5 - anchorX) * width, (0.5 - anchorY) * height);
}

/** Simulates a player's fingers: through the real hit test, between frames. */
export const finger = {
  down(spot: Spot, id = 0): void {
    clock.between(() => touchDispatcher.start(id, spotOf(spot)));
  },
  move(spot: Spot, id = 0): void {
    clock.between(() => touchDispatcher.move(id, spotOf(spot)));
  },
  up(spot: Spot, id = 0): void {
    clock.between(() => touchDispatcher.end(id, spotOf(spot)));
  },
  /** The system cancels the touch. */
  cancel(id = 0): void {
    clock.between(() => touchDispatcher.cancel(id));
  },
};

/** A short touch, held for one frame. */
export function tapNode(spot: Spot): void {
  const at = spotOf(spot);
  finger.down(at);
  manualTime().frames();
  finger.up(at);
}

function swipe(from: Spot, to: Spot, steps: number, rest: number): void {
  const start = spotOf(from);
  const end = spotOf(to);
  finger.down(start);
  for (let i = 1; i <= steps; i++) {
    manualTime().frames();
    finger.move(start.lerp(end, i / steps));
  }
  manualTime().frames(rest);
  finger.up(end);
}

/**
 * Moves a finger, one step per frame, and pauses before lifting it, so that lists stay where they
 * were dragged.
 */
export function drag(from: Spot, to: Spot, steps = 8): void {
  swipe(from, to, steps, 12);
}

/** Moves a finger and lifts it at full speed, so that lists keep moving. */
export function flick(from: Spot, to: Spot, steps = 4): void {
  swipe(from, to, steps, 0);
}
