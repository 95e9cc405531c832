import type { Node } from '../scene/Node';
import { rectangleMasks } from './mask';
import type { NodeView } from './NodeView';

/** A mask's edges in the coordinates of a content's children. */
export interface Window {
  readonly left: number;
  readonly right: number;
  readonly bottom: number;
  readonly top: number;
}

/**
 * The window through which the children of a content, such as the rows of a list, are seen; null =
 * no limit.
 */
export function windowOf(content: Node): Window | null {
  const frame = content.parent;
  if (!frame?.view || !rectangleMasks.has(frame.view as NodeView)) return null;
  const { scaleX, scaleY } = content;
  if (content.angle !== 0 || !(scaleX > 0 && scaleY > 0)) return null;
  const left = -frame.anchorX * frame.width - content.x;
  const bottom = -frame.anchorY * frame.height - content.y;
  return {
    left: left / scaleX,
    right: (left + frame.width) / scaleX,
    bottom: bottom / scaleY,
    top: (bottom + frame.height) / scaleY,
  };
}

/**
 * Whether any part of the node may be visible. Allows a margin of the node's own size, since some
 * things overlap its edges; a node without a size may draw anywhere.
 */
export function isInSight(node: Node, window: Window | null): boolean {
  if (!window || node.angle !== 0) return true;
  const width = node.width * node.scaleX;
  const height = node.height * node.scaleY;
  if (!(width > 0 && height > 0)) return true;
  const left = node.x - node.anchorX * width;
  const bottom = node.y - node.anchorY * height;
  return (
    left - width <= window.right &&
    left + 2 * width >= window.left &&
    bottom - height <= window.top &&
    bottom + 2 * height >= window.bottom
  );
}
