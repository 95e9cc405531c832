import { type Node, stopTweens, tween } from '../../../../engine';

const SECONDS = 0.2;

/** Animates the parts of the bar when another tab is chosen. */
export function slide(
  node: Node,
  values: { x?: number; y?: number; width?: number; scale?: number },
): void {
  stopTweens(node);
  tween(node).to(SECONDS, values).start();
}
