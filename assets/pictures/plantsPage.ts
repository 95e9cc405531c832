import { theme } from '../ui/theme';
import { plate } from './frames';
import type { Picture, Pictures } from './Picture';
import { shape, stroke } from './shapes';

/** The distance between the vine's leaves. */
const STEP = 30;
const LEAVES = 56;
/** How far each leaf hangs down and leans, repeated. */
const hangs = [
  [34, -8],
  [44, 10],
  [30, 4],
  [40, -12],
  [50, 6],
  [32, -4],
  [42, 12],
] as const;
const greens = ['#8fd14f', '#6cc63a', '#7fce3a'] as const;

/** A pointed leaf with its midrib, hanging from (x, 0). */
function leaf(i: number): string {
  const x = i * STEP + STEP / 2;
  const [length, lean] = hangs[i % hangs.length] ?? hangs[0];
  const green = greens[i % greens.length] ?? greens[0];
  const tip = x + lean;
  const path = `M${x} -4C${x + 25} 2 ${tip + 17} ${length - 12} ${tip} ${length}C${tip - 17} ${length - 12} ${x - 25} 2 ${x} -4z`;
  const rib = `M${x} 6L${(x + tip) / 2} ${length * 0.62}`;
  return shape(path, green, '#3c7d22', 4) + stroke(rib, '#4f9a2a', 3);
}

/** Hangs from the beam, with the plants scrolling below it. Wider than any screen. */
function vine(): Picture {
  const order = Array.from({ length: LEAVES }, (_, i) => i);
  // Every other leaf is in front of its neighbours.
  const leaves = [...order.filter((i) => i % 2), ...order.filter((i) => i % 2 === 0)].map(leaf);
  const width = STEP * LEAVES;
  const shadow = `<g opacity="0.16" transform="translate(0 7)">${order.map((i) => leaf(i).replace(/#[0-9a-f]{6}/g, '#283c0a')).join('')}</g>`;
  return { width, height: 62, layers: [shadow, ...leaves], alone: 1 };
}

export const plantsPage: Pictures = {
  'ui/atlas/plant/vine': vine(),
  'ui/atlas/plant/chosen': plate({ face: '#fffaf0', border: '#dba655', radius: 20, line: 3 }),
  'ui/atlas/plant/onward': {
    width: 18,
    height: 28,
    layers: [stroke('M4 4L14 14L4 24', theme.panel.border, 5)],
  },
  'ui/atlas/plant/lit': plate({ face: '#ffe68c', border: theme.buttons.gold.lower, radius: 24 }),
};
