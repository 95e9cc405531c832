/*
 * Draws framed garden scenes, one with a podium and one with trees and flowers. Both go through
 * stage, which paints sky, rays, glow and a hill, puts the caller's layers on top, clips the whole
 * and adds the frame last. The callers' coordinates are therefore those of the full picture.
 */
import { theme } from '../ui/theme';
import { rays } from './eventPlaces';
import type { Layer, Picture, Pictures } from './Picture';
import { box, glow, gradient, shape } from './shapes';

const WIDTH = 588;
const MIDDLE = WIDTH / 2;

/** A small garden in a frame, with somebody in its light. */
function stage(height: number, light: { y: number; radius: number }, layers: Layer[]): Picture {
  const sky = gradient('#7fd4ff', '#d8f6ff');
  // The hill's crest lies halfway between these two, at height - 91: for a height of 240 the sides
  // are at 170, the control point at 128 and the crest at 149.
  const [side, top] = [height - 70, height - 112];
  const frame = { fill: 'none', stroke: theme.row.border, line: 4 };
  const garden: Layer[] = [
    sky.define,
    box(0, 0, WIDTH, height, 0, { fill: sky.paint }),
    `<g opacity="0.5">${rays(MIDDLE, light.y, 460, '#ffffff', 14)}</g>`,
    glow(MIDDLE, light.y, light.radius, '#fff3a8', 1),
    shape(`M0 ${side}Q${MIDDLE} ${top} ${WIDTH} ${side}V${height}H0z`, '#86cb5c'),
    ...layers,
  ];
  // One unit smaller than the picture on all sides, so the cut edge is hidden under the frame's
  // line of 4.
  const clip = box(1, 1, WIDTH - 2, height - 2, 25, { fill: '#000000' });
  return {
    ...{ width: WIDTH, height, fineness: 1.5 },
    layers: [{ group: garden, clip }, box(0, 0, WIDTH, height, 26, frame)],
  };
}

/**
 * Both the height of the podium's stage and the floor from which the steps are measured.
 */
const RANKS = 338;

/** One of the podium's steps for the best three. */
function step(place: number, x: number, width: number, high: number, colours: string[]): Layer[] {
  const [upper = '', lower = '', edge = ''] = colours;
  const face = gradient(upper, lower);
  // The box continues 30 units below the picture, where its lower round corners are cut off. The
  // first step is 118 high and starts at y 220.
  const top = RANKS - high;
  const look = { fill: face.paint, stroke: edge, line: 4 };
  return [
    face.define,
    box(x, top, width, high + 30, 18, look),
    box(x + 8, top + 6, width - 16, 8, 4, { fill: theme.white, opacity: 0.5 }),
    {
      ...{ text: String(place), x: x + width / 2, y: top + high / 2 + 24, size: 56 },
      ...{ colour: theme.white, outline: theme.outline },
    },
  ];
}

/**
 * The first place comes last because it overlaps its neighbours by 10 units: it spans 194 to 394,
 * between steps ending at 204 and starting at 384.
 */
const podium = stage(RANKS, { y: 110, radius: 180 }, [
  ...step(2, 22, 182, 88, ['#f1f6fb', '#b9c9d8', '#6d8196']),
  ...step(3, 384, 182, 68, ['#f6b98a', '#d98148', '#8a4518']),
  ...step(1, 194, 200, 118, ['#ffe27a', '#ffb52e', '#a85a10']),
]);

const garden = stage(240, { y: 92, radius: 140 }, [
  { icon: 'deciduous-tree', x: 24, y: 62, size: 112, shadow: 4 },
  { icon: 'evergreen-tree', x: 452, y: 62, size: 112, shadow: 4 },
  { icon: 'tulip', x: 136, y: 122, size: 50, shadow: 2 },
  { icon: 'hibiscus', x: 404, y: 122, size: 50, shadow: 2 },
]);

/** Where players are celebrated. */
export const stages: Pictures = {
  'ui/atlas/rank/podium': podium,
  'ui/atlas/profile/garden': garden,
};
