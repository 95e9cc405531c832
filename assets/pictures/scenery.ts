import { theme } from '../ui/theme';
import { mix } from './frames';
import { icon } from './icon';
import type { Picture, Pictures } from './Picture';
import { box, gradient, shape, stroke } from './shapes';

const { skyUpper, skyLower, grassUpper, grassLower } = theme.garden;

/** Where the grass of the main garden begins. */
const horizon = 600;

/** A meadow with mown stripes that run slightly uphill. */
export function meadow(
  width: number,
  top: number,
  bottom: number,
  upper: string,
  lower: string,
): string {
  const paint = gradient(upper, lower);
  const high = 76;
  let stripes = '';
  for (let y = top + high; y < bottom + 60; y += high * 2) {
    const [left, right] = [y + 30, y - 30];
    stripes += `M0 ${left}L${width} ${right}V${right + high}L0 ${left + high}z`;
  }
  const ground = box(0, top, width, bottom - top, 0, { fill: paint.paint });
  return `${paint.define}${ground}<svg y="${top}" width="${width}" height="${bottom - top}" viewBox="0 ${top} ${width} ${bottom - top}"><path d="${stripes}" fill="#ffffff" opacity="0.09"/></svg>`;
}

/** The sky and meadow behind the main screen, as large as any window shows them. */
function garden(): Picture {
  const [width, height] = [960, 1700];
  const sky = gradient(skyUpper, skyLower);
  return {
    width,
    height,
    layers: [
      sky.define,
      box(0, 0, width, horizon + 1, 0, { fill: sky.paint }),
      meadow(width, horizon, height, grassUpper, grassLower),
    ],
    alone: 1,
  };
}

function fence(): Picture {
  const wood = gradient('#fffdf8', '#e9ddca');
  const edge = '#c9a77c';
  const post = (x: number) =>
    shape(`M${x} 86V19a15.500 15.500 0 0 1 31 0V86z`, wood.paint, edge, 3);
  const posts = Array.from({ length: 17 }, (_, i) => post(2 + i * 58)).join('');
  const rail = box(0, 36, 964, 15, 0, { fill: '#f6ecdc', stroke: edge, line: 3 });
  return { width: 964, height: 88, layers: [wood.define, posts, rail] };
}

/** Grass to scatter around. */
const tuft: Picture = {
  width: 56,
  height: 36,
  layers: [
    stroke('M12 30Q12 18 6 12M28 31V6M44 30Q44 18 50 12', mix(grassLower, '#1f4d16', 0.15), 7),
  ],
};

export const scenery: Pictures = {
  'ui/images/garden': garden(),
  'ui/images/fence': fence(),
  'ui/images/tree1': icon('deciduous-tree', { size: 220 }),
  'ui/images/tree2': icon('evergreen-tree', { size: 200 }),
  // In a file of its own, because it is drawn so small that its neighbours would show at its edges.
  'ui/images/cloud': { ...icon('cloud', { size: 190, shadow: 0 }), alone: 1.5 },
  'ui/images/tuft': tuft,
  'ui/images/snail': icon('snail', { size: 96 }),
};
