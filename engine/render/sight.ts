import type { Node } from '../scene/Node';
import { rectangleMasks } from './mask';
import type { NodeView } from './NodeView';

/** Whether a box with as much room again on both sides touches a window, along one axis. */
function touches(start: number, length: number, from: number, to: number): boolean {
  return start - length <= to && start + 2 * length >= from;
}

/**
 * False for what stands on a content that a mask cuts, like the rows of a list, and lies far outside
 * of the mask. Nodes without a size may have something anywhere.
 */
export function isInSight(node: Node): boolean {
  const content = node.parent;
  const frame = content?.parent;
  if (!content || !frame?.view || !rectangleMasks.has(frame.view as NodeView)) return true;
  const width = node.width * node.scaleX * content.scaleX;
  const height = node.height * node.scaleY * content.scaleY;
  if (!(width > 0 && height > 0) || node.angle !== 0 || content.angle !== 0) return true;
  const left = content.x + node.x * content.scaleX - node.anchorX * width;
  const bottom = content.y + node.y * content.scaleY - node.anchorY * height;
  const [frameLeft, frameBottom] = [-frame.anchorX * frame.width, -frame.anchorY * frame.height];
  return (
    touches(left, width, frameLeft, frameLeft + frame.width) &&
    touches(bottom, height, frameBottom, frameBottom + frame.height)
  );
}
