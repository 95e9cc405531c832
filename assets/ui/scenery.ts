/*
 * Draws a garden from ground, clouds, fence and plants, all placed relative to the horizon.
 * `standing` gives a plant a shadow in proportion to its size, such as 180 by 48 for a size of
 * 200.
 */
import { type NodeSpec, use } from '../../engine';
import { Scenery } from '../../src/ui/Scenery';
import { TallScreen } from '../../src/ui/TallScreen';
import { node, type Props, sprite } from './kit';

type Place = readonly [x: number, y: number];

const cloud = (at: Place, scale: number) => sprite('ui/images/cloud', { at, scale, opacity: 225 });

/** Anything on the ground that sways, positioned by its foot. */
export const standing = (path: string, at: Place, size: number, edges?: Props['edges']) =>
  node(
    { at, ...(edges && { edges }) },
    {
      shadow: sprite('ui/frame/light', {
        size: [size * 0.9, size * 0.24],
        color: '#1f4d16',
        opacity: 130,
      }),
      picture: sprite(path, { size: [size, size], anchor: [0.5, 0.09] }),
    },
  );

/** The garden behind a whole screen, gently moving. The middle of the horizon is the origin. */
export function scenery(plants: Readonly<Record<string, NodeSpec>> = {}): NodeSpec {
  // Stretches from side to side, so that a tree with `left: 30` keeps to the edge on a wider
  // screen too.
  const wide = { size: [720, 0], edges: { left: 0, right: 0 } } as const;
  // The ground reaches 1100 below the horizon, which is set 840 above the bottom edge, so 260 of
  // it hang over. A plant passed as `tree1` or `tree2` replaces that tree.
  return node(
    {
      ...{ size: [720, 0], edges: { left: 0, right: 0, bottom: 840 } },
      with: [Scenery, use(TallScreen, { bottom: 1011 })],
    },
    {
      ground: sprite('ui/images/garden', { size: [960, 1700], anchor: [0.5, 1100 / 1700] }),
      clouds: node(wide, {
        left: cloud([-170, 96], 0.6),
        right: cloud([150, 78], 0.42),
      }),
      fence: sprite('ui/images/fence', { anchor: [0.5, 1], at: [0, 66] }),
      plants: node(wide, {
        tree1: standing('ui/images/tree1', [0, -36], 200, { left: 30 }),
        tree2: standing('ui/images/tree2', [0, -34], 186, { right: 34 }),
        ...plants,
      }),
    },
  );
}
