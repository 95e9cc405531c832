/*
 * Darkens the screen except for a hole, and points at a place with a ring, a rectangle, arrows, a
 * tip and a finger. The shade is a child of the mask, whose inverted path cuts a hole into it
 * instead of limiting it to the path. The pointers are siblings of the mask, so the cut does not
 * clip them.
 */
import { Mask, type NodeSpec, use } from '../../../../engine';
import { GuideMaskView } from '../../../../src/features/start/guide/GuideMaskView';
import { BELOW, fill, label, node, plate, screen, sprite, stretched } from '../../kit';

/** Continues behind a home bar. */
const edges = { ...fill, bottom: -BELOW };
/**
 * The bottom edge is written after fill is spread, so its negative value wins and the shade
 * extends past the screen.
 */
const shade = plate('plain', { size: [720, 1280], color: '#06201e', opacity: 173, edges });

/** Positioned by its tip. */
const arrow = (): NodeSpec =>
  node(
    { size: [100, 105], anchor: [0.5, 0] },
    { picture: sprite('ui/guide/arrow', { size: [110, 110], at: [0, 58] }) },
  );

/**
 * The tip's back is pinned to both sides, so it follows the tip when its width changes, and its
 * bottom of -8 turns a height of 72 into 80.
 */
export default screen(
  { with: use(GuideMaskView, { cache: true }) },
  {
    mask: node(
      { size: [720, 1280], edges: fill, with: use(Mask, { _type: 'path', _inverted: true }) },
      { shade },
    ),
    ring: stretched('ui/guide/ring', { size: [200, 200] }),
    rectNode: plate('plain', { size: [100, 100], color: '#ffe27a', opacity: 90 }),
    arrowNode: arrow(),
    arrowNode2: arrow(),
    tip: node(
      { size: [420, 72] },
      {
        back: stretched('ui/guide/tip', {
          size: [420, 80],
          edges: { left: 0, right: 0, top: 0, bottom: -8 },
        }),
        head: sprite('ui/guide/head', { size: [120, 120], edges: { left: -34 } }),
        talk: label(27, { at: [32, 1], width: 460 }),
      },
    ),
    finger: node(
      {},
      {
        cargo: sprite('', { size: [92, 92], at: [0, 30], active: false }),
        hand: sprite('ui/guide/hand', { size: [157, 180], anchor: [0.36, 0.814] }),
      },
    ),
  },
);
