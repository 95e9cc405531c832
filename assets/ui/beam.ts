import { Mask, type NodeSpec } from '../../engine';
import { BelowNotch } from '../../src/ui/BelowNotch';
import { node, plate, sprite } from './kit';

/**
 * The beam holds a page's tabs, and the page scrolls away under what hangs from it. The picture is
 * wider than any screen but cut off at the page's edge, where the next page begins.
 */
export const beam = (top: number, picture: string): Record<string, NodeSpec> => {
  const sides = { left: 0, right: 0 } as const;
  return {
    hanging: node(
      { size: [720, 62], edges: { ...sides, top: top + 8 }, with: [Mask, BelowNotch] },
      { picture: sprite(picture) },
    ),
    beam: plate('wood', { size: [720, 16], edges: { ...sides, top }, with: BelowNotch }),
  };
};
