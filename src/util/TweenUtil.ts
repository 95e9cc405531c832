import { type Node, type Tween, tween } from '../../engine';
import type { Point } from './layout/place';
import { UIUtil } from './UIUtil';

type Edge = 'getRelativeLeft' | 'getRelativeRight' | 'getRelativeTop' | 'getRelativeBottom';

/** Either end defaults to the node's current position. */
const fromTo = (node: Node, duration: number, from?: Point | null, to?: Point | null): Tween => {
  const end = to ?? node.position;
  return tween(node)
    .set({ position: from ?? node.position })
    .to(duration, { position: end });
};

/**
 * Moves a node to an edge of a base, by default the canvas. `side` is the part of the node that
 * ends up on the edge.
 */
const toEdge =
  (edge: Edge, side: Partial<Point>) =>
  (
    node: Node,
    duration: number,
    base?: Node | null,
    from?: Point | null,
    to?: Point | null,
  ): Tween => {
    const anchor = { x: node.anchorX, y: node.anchorY, ...side };
    return fromTo(node, duration, from, to ?? UIUtil[edge](base ?? null, node, anchor));
  };

/** Tweens to start, repeat or extend. Times are in seconds. */
export const TweenUtil = {
  shake: (node: Node, duration: number, { x, y }: Point): Tween =>
    tween(node)
      .by(duration / 2, { x, y })
      .by(duration / 2, { x: -x, y: -y }),

  stretch: (node: Node, duration: number, from: number, to: number): Tween =>
    tween(node)
      .to(duration / 2, { scale: to })
      .to(duration / 2, { scale: from }),

  fromTo,

  // "In" ends just inside the edge, "out" just outside.
  leftIn: toEdge('getRelativeLeft', { x: 0 }),
  leftOut: toEdge('getRelativeLeft', { x: 1 }),
  rightIn: toEdge('getRelativeRight', { x: 1 }),
  rightOut: toEdge('getRelativeRight', { x: 0 }),
  topIn: toEdge('getRelativeTop', { y: 1 }),
  topOut: toEdge('getRelativeTop', { y: 0 }),
  bottomIn: toEdge('getRelativeBottom', { y: 0 }),
  bottomOut: toEdge('getRelativeBottom', { y: 1 }),
};
