import { type Node, stopTweens, tween } from '../../../../engine';
import type { Point } from '../../../util/layout/place';

const SHADE_IN = 0.2;
const HAND_AFTER = 0.3;

/** Moves up and down, or back and forth. */
export function bob(arrow: Node, along: 'x' | 'y' = 'y'): void {
  stopTweens(arrow);
  const once = tween(arrow)
    .by(0.2, { [along]: -5 })
    .by(0.1, { [along]: 9 })
    .by(0.4, { [along]: -4 });
  tween(arrow).repeat(once).start();
}

/** Makes the hand tap. It may have been carrying something. */
export function tapOn(hand: Node, cargo?: Node): void {
  stopTweens(hand);
  hand.scale = 1;
  if (cargo) cargo.active = false;
  const once = tween(hand).to(0.15, { scale: 0.92 }).to(0.25, { scale: 1 }).wait(0.6);
  tween(hand).repeat(once).start();
}

/** The finger drags something over, and returns for more. */
export function carry(finger: Node, hand: Node, cargo: Node, from: Point, to: Point): void {
  stopTweens(hand);
  hand.scale = 1;
  finger.setPosition(from.x, from.y);
  const show = (isHeld: boolean) => () => {
    cargo.active = isHeld;
  };
  const way = tween(finger)
    .call(show(true))
    .to(1, { position: to })
    .call(show(false))
    .to(1, { position: from });
  tween(finger).repeat(way).start();
}

/** The hand appears a moment after its target is lit. */
export function appear(hand: Node): void {
  hand.opacity = 0;
  tween(hand).wait(HAND_AFTER).to(0.1, { opacity: 255 }).start();
}

/** The light closes in on the target, then pulses. */
export function closeIn(ring: Node): void {
  stopTweens(ring);
  ring.scale = 2;
  ring.opacity = 255;
  const breath = tween(ring).to(0.6, { opacity: 190 }).to(0.6, { opacity: 255 });
  tween(ring).to(0.3, { scale: 1 }, 'sineOut').start();
  tween(ring).repeat(breath).start();
}

export function darken(shade: Node, opacity: number): void {
  stopTweens(shade);
  shade.opacity = 0;
  tween(shade).to(SHADE_IN, { opacity }).start();
}
