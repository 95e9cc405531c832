/*
 * Clips a view with a scissor if its mask is a plain, upright rectangle, and with a drawn shape
 * otherwise. Plain rectangles are also recorded in a map, rotated or not. Before each drawing,
 * checkMasks compares the recorded orientation with the present one and applies the mask anew
 * where they differ.
 */
import { Graphics } from 'pixi.js';
import type { Mask } from '../visual/Mask';
import { drawShapes } from './drawShapes';
import type { NodeView } from './NodeView';
import { Scissor } from './Scissor';

const scissor = new Scissor();

/** Views clipped to their rectangle. Rotated ones need a different method than upright ones. */
export const rectangleMasks = new Map<NodeView, { mask: Mask; upright: boolean }>();

/**
 * Tolerates tiny rounding errors. Half turns and mirrored nodes still count as upright, quarter
 * turns don't.
 */
function isUpright({ node }: NodeView): boolean {
  const { a, b, c, d } = node.worldMatrix();
  return Math.abs(b) + Math.abs(c) <= 1e-4 * (Math.abs(a) + Math.abs(d));
}

export function applyMask(view: NodeView, mask: Mask | null): void {
  // Tells drawNode to call again once the mask component is gone, so that the clipping is removed.
  view.masked = mask !== null;
  const isPlain = mask?.type === 'rect' && !mask.inverted && mask.radius === 0;
  const upright = isPlain && isUpright(view);
  if (isPlain) rectangleMasks.set(view, { mask, upright });
  else rectangleMasks.delete(view);
  if (upright) view.addEffect(scissor);
  else view.removeEffect(scissor);
  // Drops the shape of an earlier mask, which would otherwise clip in addition to the scissor.
  if (!mask || upright) {
    view.mask = null;
    view.setExtra('mask', null);
    return;
  }
  const shape = (view.extra('mask') ?? new Graphics()) as Graphics;
  if (mask.type === 'path') drawShapes(shape.context, mask.drawing);
  else {
    const { width, height, anchorX, anchorY } = view.node;
    shape.context
      .clear()
      .roundRect(-anchorX * width, (anchorY - 1) * height, width, height, mask.radius)
      .fill();
  }
  view.setExtra('mask', shape);
  view.setMask({ mask: shape, inverse: mask.inverted });
}

/** Call before each drawing: an ancestor of a mask may have been rotated. */
export function checkMasks(): void {
  // Changing the map within the loop works: deleted entries are passed over, and setting an
  // existing key again doesn't add a second visit.
  for (const [view, { mask, upright }] of rectangleMasks) {
    if (view.node.destroyed) rectangleMasks.delete(view);
    else if (view.parentRenderGroup && isUpright(view) !== upright) applyMask(view, mask);
  }
}
