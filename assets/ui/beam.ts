import { Mask, type NodeSpec } from '../../engine';
import { BelowNotch } from '../../src/ui/BelowNotch';
import { node, plate, sprite } from './kit';

/**
 * On it stand the signs of a page, and under what hangs from it the page scrolls away. The picture is
 * wider than any screen, and ends with the page: beside it lies the next one.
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
