/*
 * Draws a garden at night with three pairs of eyes, a bat and fireflies. They hang from a node
 * pinned to the top, so the picture and the lights on it keep together when the screen is higher.
 * The bat starts at x 620, outside the half width of 360, so it is out of view until moved on a
 * 720 wide screen.
 */
import { GuideNightView } from '../../../../src/features/start/guide/GuideNightView';
import { node, screen, sprite } from '../../kit';

/**
 * Nested nodes share this anchor, so their children count from the same origin at each level. The
 * garden overrides the size after the spread and keeps only the anchor.
 */
const below = { size: [720, 1280], anchor: [0.5, 1] } as const;

/**
 * Scale sets the pairs apart in size, from 0.9 to 1.25, since they share one picture.
 */
const eyes = (x: number, y: number, scale: number, color: string) =>
  sprite('ui/guide/eyes', { at: [x, y], scale, color });
const firefly = (x: number, y: number, size = 44) =>
  sprite('ui/frame/light', { at: [x, y], size: [size, size], color: '#fff29a' });

/** Positions are relative to the middle of the upper edge. */
export default screen(
  { with: GuideNightView },
  {
    sky: node(
      { ...below, edges: { left: 0, right: 0, top: 0 } },
      {
        garden: sprite('ui/guide/night', { ...below, size: [960, 1600] }),
        eyes: node(below, {
          yellow: eyes(310, -565, 1.25, '#ffe45a'),
          red: eyes(210, -604, 0.9, '#ff9a6a'),
          green: eyes(-300, -560, 1, '#b8f06a'),
        }),
        bat: sprite('ui/guide/bat', { at: [620, -100], size: [96, 96] }),
        fireflies: node(below, {
          a: firefly(-270, -500),
          b: firefly(280, -520, 36),
          c: firefly(-320, -960, 40),
          d: firefly(300, -1000),
          e: firefly(-230, -1150, 36),
          f: firefly(210, -800, 40),
          g: firefly(40, -1220),
        }),
      },
    ),
  },
);
