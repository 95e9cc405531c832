import type { Node } from '../scene/Node';
import { rectangleMasks } from './mask';
import type { NodeView } from './NodeView';

/** A mask's edges as seen by the children of a content. */
export interface Window {
  readonly left: number;
  readonly right: number;
  readonly bottom: number;
  readonly top: number;
}

/** Through which the children of a content are seen, like the rows of a list; null = everywhere. */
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
 * Whether a part of the node may show. Around it there is as much room again, since some things reach
 * over its edges; one without a size may have something anywhere.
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
