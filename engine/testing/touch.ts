import { clock } from '../core/clock';
import { touchDispatcher } from '../input/TouchDispatcher';
import { Vec2 } from '../math/Vec2';
import { Node } from '../scene/Node';
import { manualTime } from './ManualTime';

/** A point of the scene; a node means the middle of its rectangle. */
export type Spot = Node | { x: number; y: number };

export function spotOf(spot: Spot): Vec2 {
  if (!(spot instanceof Node)) return new Vec2(spot.x, spot.y);
  const { anchorX, anchorY, width, height } = spot;
  return spot.toWorld((0.5 - anchorX) * width, (0.5 - anchorY) * height);
}

/** Fingers as a player has them: through the real hit test, between frames. */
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
  /** The system takes the touch away. */
  cancel(id = 0): void {
    clock.between(() => touchDispatcher.cancel(id));
  },
};

/** A short touch, with a frame while the finger is down. */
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

/** Moves a finger, one step a frame, and rests before it lifts: lists stay where they were dragged. */
export function drag(from: Spot, to: Spot, steps = 8): void {
  swipe(from, to, steps, 12);
}

/** Moves a finger and lifts it in full speed: lists run on. */
export function flick(from: Spot, to: Spot, steps = 4): void {
  swipe(from, to, steps, 0);
}
