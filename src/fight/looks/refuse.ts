import { type Node, tween } from '../../../engine';

/** Shakes a node to show that an action isn't possible now. */
export function refuse(node: Node): void {
  tween(node).to(0.04, { angle: 3 }).to(0.08, { angle: -3 }).to(0.06, { angle: 0 }).start();
}
