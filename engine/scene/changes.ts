import type { Node } from './Node';

/** What the drawing must look at again, as bits. */
export const Change = {
  TRANSFORM: 1,
  SIZE: 2,
  OPACITY: 4,
  COLOR: 8,
  VISIBLE: 16,
  CHILDREN: 32,
  /** Components that are drawn: added, removed, other picture, text or path. */
  CONTENT: 64,
} as const;

/** Nodes that changed since the last drawing, each once. Nothing is collected while nobody draws. */
export const changes = {
  collecting: false,
  /** The first `count` entries hold. The list never shrinks, or it would grow anew in each frame. */
  nodes: [] as (Node | null)[],
  count: 0,
};
