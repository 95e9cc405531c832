import { type Node, platform, type Tween, tween } from '../../engine';

// Motions that go on until they are stopped, or their node goes.

/** Turns by the angle again and again, each time within the seconds, unless the player wants less motion. */
export const spin = (node: Node, seconds: number, angle?: number): Tween =>
  platform.lessMotion ? tween(node) : keepTurning(node, seconds, angle);

/** For what tells that something is on its way: that turns for everybody. */
export const keepTurning = (node: Node, seconds: number, angle = -360): Tween =>
  tween(node).repeat(tween(node).by(seconds, { angle })).start();

/** Grows up to the scale and shrinks again, as what waits for the player does. */
export const breathe = (node: Node, scale: number, growing = 0.5, shrinking = 0.8): Tween =>
  tween(node)
    .repeat(tween(node).to(growing, { scale }, 'sineOut').to(shrinking, { scale: 1 }, 'sineIn'))
    .start();
