/*
 * Builds the pictures of the battle results: title ribbons, emblems between twigs, panels and
 * light rays. ribbon() and emblem() compose SVG strings and icon layers from back to front, so the
 * order of their layers decides what is hidden. The finished pictures are copied with a higher
 * fineness on export, and the two lights are added beside them without it.
 */
import { type ButtonColour, theme } from '../ui/theme';
import { glyphs } from './effects/glyphs';
import { mix, plate, rays } from './frames';
import { icon } from './icon';
import type { IconLayer, Layer, Picture, Pictures } from './Picture';
import { box, gradient, shape } from './shapes';

/** A folded ribbon for a title. Its middle stretches. */
function ribbon(colour: ButtonColour): Picture {
  const { upper, lower, outline } = theme.buttons[colour];
  const paint = gradient(upper, lower);
  // Draws one end of the ribbon, with side -1 for the left and 1 for the right. Distances are
  // measured from the middle at 120, so x(72) is 48 or 192. Both lie under the band, which spans
  // 30 to 210, and x(117) gives the outer tips at 3 and 237.
  const end = (side: number) => {
    const x = (way: number) => 120 + side * way;
    const tail = `M${x(72)} 34H${x(117)}L${x(100)} 66L${x(117)} 98H${x(72)}z`;
    const fold = `M${x(72)} 98L${x(88)} 98L${x(72)} 112z`;
    return shape(tail, mix(lower, outline, 0.35), outline, 5) + shape(fold, outline, outline, 3);
  };
  const band = shape('M30 12H210V98H30z', paint.paint, outline, 6);
  const gleam = '<path d="M34 22H206" stroke="#ffffff" stroke-width="5" opacity="0.5"/>';
  const seam = `<path d="M34 88H206" stroke="${mix(lower, outline, 0.4)}" stroke-width="4" stroke-dasharray="12 9"/>`;
  // The gradient's definition goes in with the layers because the band refers to it. The ends
  // precede the band, which covers their inner parts. The borders leave a middle of 240 - 184 = 56
  // by 116 - 100 = 16 to stretch.
  return {
    width: 240,
    height: 116,
    layers: [paint.define, end(-1), end(1), band, gleam, seam],
    border: [92, 50, 92, 50],
  };
}

/** What was won or lost, between two twigs. */
function emblem(name: string, leaf: string, looks: Partial<IconLayer> = {}): Picture {
  // Nine leaves follow an ellipse in steps of 16 degrees, from 78 down to -50. As y points
  // downwards in SVG, the first leaf is at the bottom, at about (18.3, 82.2) from the centre. The
  // added 34 or -26 degrees tilts neighbours to opposite sides of the twig.
  const leaves = Array.from({ length: 9 }, (_, i) => {
    const angle = 78 - i * 16;
    const radians = (angle * Math.PI) / 180;
    const place = `${(Math.cos(radians) * 88).toFixed(1)} ${(Math.sin(radians) * 84).toFixed(1)}`;
    const turn = angle - 90 + (i % 2 ? 34 : -26);
    return `<g transform="translate(${place}) rotate(${turn}) scale(1.900)">${glyphs.leaf(leaf)}</g>`;
  }).join('');
  // The same leaves are mirrored for the left twig, which is why they are placed around x = 0
  // before being moved.
  const twigs = `<g transform="translate(110 112)">${leaves}<g transform="scale(-1 1)">${leaves}</g></g>`;
  const middle: Layer = {
    group: [{ icon: name, x: 50, y: 40, size: 120, ...looks }],
    edge: { colour: theme.outline, width: 4 },
  };
  return { width: 220, height: 214, layers: [twigs, middle] };
}

/** The results of battles: the first of each pair is for a victory. */
const pictures: Pictures = {
  'ui/atlas/result/title1': ribbon('gold'),
  'ui/atlas/result/title2': ribbon('blue'),
  'ui/atlas/result/title3': ribbon('green'),
  'ui/atlas/result/emblem1': emblem('trophy', '#7fd13f'),
  'ui/atlas/result/emblem2': emblem('broken-heart', '#a99a86', { saturation: 0.7 }),
  'ui/atlas/result/emblem3': emblem('handshake', '#7fd13f'),
  'ui/atlas/result/panel1': plate({ face: '#fff0bd', border: '#d97f12', radius: 30, line: 6 }),
  'ui/atlas/result/panel2': plate({ face: '#dfe9f5', border: '#4a6a8e', radius: 30, line: 6 }),
  'ui/atlas/result/sum': plate({ face: '#ffd95a', border: '#a85a10', radius: 30, line: 5 }),
  'ui/atlas/result/byVideo': plate({ face: '#e2f3ff', border: '#3a8fd0', radius: 26 }),
  'ui/atlas/result/quiet': plate({ face: '#f3dfb4', border: '#b98a4e', radius: 28 }),
  'ui/atlas/result/offer': {
    width: 204,
    height: 68,
    layers: [
      box(0, 0, 204, 68, 22, { fill: '#0f4f86', opacity: 0.35 }),
      box(0, 0, 204, 68, 22, { fill: 'none', stroke: '#d6f0ff', line: 4, dash: '13 9' }),
    ],
  },
  'ui/atlas/result/crown': icon('crown', { size: 64 }),
};

/**
 * Copies each picture instead of changing it, and the value set here replaces a fineness that a
 * picture may already have.
 */
export const results: Pictures = {
  ...Object.fromEntries(
    Object.entries(pictures).map(([path, picture]) => [path, { ...picture, fineness: 1.5 }]),
  ),
  'ui/atlas/result/light1': rays('#ffd95a'),
  'ui/atlas/result/light2': rays('#9fc4e8'),
};
