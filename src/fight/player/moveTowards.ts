import type { Node } from '../../../engine';

/** Moves a node straight towards a point, so many pixels at the most; answers whether it is there. */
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
