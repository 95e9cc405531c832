import type { Node } from '../../../engine';

/**
 * Moves a node in a straight line towards a point, by at most this many pixels. Returns whether it
 * has arrived.
 */
export function moveTowards(node: Node, x: number, y: number, distance: number): boolean {
  const way = Math.hypot(x - node.x, y - node.y);
  if (distance >= way) {
    node.setPosition(x, y);
    return true;
  }
  const share = distance / way;
  node.setPosition(node.x + (x - node.x) * share, node.y + (y - node.y) * share);
  return false;
}
