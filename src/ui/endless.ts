import { type Node, platform, type Tween, tween } from '../../engine';

// Endless animations: they run until they are stopped or their node is destroyed.

/** Keeps rotating by the angle in the given number of seconds, unless the player prefers less motion. */
export const spin = (node: Node, seconds: number, angle?: number): Tween =>
  platform.lessMotion ? tween(node) : keepTurning(node, seconds, angle);

/** For progress indicators, which rotate regardless of that setting. */
export const keepTurning = (node: Node, seconds: number, angle = -360): Tween =>
  tween(node).repeat(tween(node).by(seconds, { angle })).start();

/** Keeps growing to the scale and shrinking back, for things that await the player. */
export const breathe = (node: Node, scale: number, growing = 0.5, shrinking = 0.8): Tween =>
  tween(node)
    .repeat(tween(node).to(growing, { scale }, 'sineOut').to(shrinking, { scale: 1 }, 'sineIn'))
    .start();
