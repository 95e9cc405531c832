import { type Node, stopTweens, tween } from '../../../../engine';

const SECONDS = 0.2;

/** How the parts of the bar move when another tab is chosen. */
export function slide(
  node: Node,
  values: { x?: number; y?: number; width?: number; scale?: number },
): void {
  stopTweens(node);
  tween(node).to(SECONDS, values).start();
}
