import { type Node, stopTweens, tween } from '../../../../engine';

const SECONDS = 0.25;
const CLOSE = 1.15;

/** Zooms in on one of the page's places while a screen fades in over it, then resets the page. */
export function approach(parts: readonly Node[], place: Node, onEnd?: () => void): void {
  for (const part of parts) {
    stopTweens(part);
    part.scale = 1;
    part.setPosition(0, 0);
    const { x, y } = part.fromWorld(place.toWorld());
    tween(part)
      .to(SECONDS, { scale: CLOSE, x: x * (1 - CLOSE), y: y * (1 - CLOSE) }, 'sineOut')
      .set({ scale: 1, x: 0, y: 0 })
      .call(() => part === parts.at(-1) && onEnd?.())
      .start();
  }
}

/** Fades in a screen over the page. */
export function fadeIn(screen: Node): void {
  stopTweens(screen);
  Object.assign(screen, { scale: 1, opacity: 0 });
  tween(screen).to(SECONDS, { opacity: 255 }).start();
}
