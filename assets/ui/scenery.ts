import type { NodeSpec } from '../../engine';
import { Scenery } from '../../src/ui/Scenery';
import { node, sprite } from './kit';

type Place = readonly [x: number, y: number];

const cloud = (at: Place, scale: number) => sprite('ui/images/cloud', { at, scale, opacity: 225 });

/** Anything that stands on the ground and sways: its place is that of its foot. */
export const standing = (path: string, at: Place, size: number) =>
  node(
    { at },
    {
      shadow: sprite('ui/frame/light', {
        size: [size * 0.9, size * 0.24],
        color: '#1f4d16',
        opacity: 130,
      }),
      picture: sprite(path, { size: [size, size], anchor: [0.5, 0.09] }),
    },
  );

/**
 * The garden behind a whole screen, moving a little. Places count from the middle of its upper edge;
 * the meadow begins at -335.
 */
export function scenery(plants: Readonly<Record<string, NodeSpec>> = {}): NodeSpec {
  const below = { size: [720, 1280], anchor: [0.5, 1] } as const;
  return node(
    { ...below, edges: { left: 0, right: 0, top: 0 }, with: Scenery },
    {
      ground: sprite('ui/images/garden', { ...below, size: [960, 1600] }),
      clouds: node(below, {
        left: cloud([-235, -205], 0.86),
        middle: cloud([30, -90], 0.5),
        right: cloud([215, -195], 1),
      }),
      fence: sprite('ui/images/fence', { anchor: [0.5, 1], at: [0, -267] }),
      plants: node(below, {
        tree1: standing('ui/images/tree1', [-280, -388], 220),
        tree2: standing('ui/images/tree2', [285, -384], 200),
        ...plants,
      }),
    },
  );
}
