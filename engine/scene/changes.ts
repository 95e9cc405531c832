import type { Node } from './Node';

/** What the renderer must update, as bits. */
export const Change = {
  TRANSFORM: 1,
  SIZE: 2,
  OPACITY: 4,
  COLOR: 8,
  VISIBLE: 16,
  CHILDREN: 32,
  /** Drawable components: added or removed, or their picture, text or path changed. */
  CONTENT: 64,
} as const;

/** Nodes that changed since the last drawing, each once. Nothing is collected unless there is a renderer. */
export const changes = {
  collecting: false,
  /**
   * Only the first `count` entries are valid. The list never shrinks, to avoid growing it again
   * every frame.
   */
  nodes: [] as (Node | null)[],
  count: 0,
};
