import type { IconLayer, Layer, Picture, Pictures } from './Picture';
import { stroke } from './shapes';

/** Sizes and positions are fractions of the icon's width, with y pointing down. */
export interface Creature {
  icon: string;
  looks?: Pick<IconLayer, 'hue' | 'saturation' | 'wash' | 'turn' | 'flip'>;
  /**
   * The centre of the eyes, their radius, and the distance between them: 0 for the one eye of a side
   * view. They look angry or, with lids of this colour, sleepy.
   */
  eyes?: [x: number, y: number, radius: number, apart: number, lids?: string];
  walk: Walk;
  /** A second outline with a glow around both, which makes the monster stand out from a crowd. */
  aura?: string;
}

type Body = readonly [x: number, y: number, width: number, height: number];

interface Legs {
  legsFrom: number;
  middle: number;
}

type Walk =
  /** The icon has legs below this line; those left and right of `middle` alternate. */
  | Legs
  /** Limbs all around an ellipse that doesn't move. */
  | { body: Body }
  /** On two drawn feet of this colour, this far apart. */
  | { feet: string; apart?: number }
  /** The whole shape changes. */
  | keyof typeof shapes;

/** Two poses each, as SVG transformations relative to the middle of the lower edge. */
const shapes = {
  crawls: ['scale(1.08 0.92)', 'scale(0.92 1.04)'],
  flaps: ['scale(1.06 0.78) translate(0 -14)', 'scale(0.9 1.02)'],
  leans: ['skewX(7)', 'skewX(-7)'],
};

const outline = '#33200f';

/**
 * A monster in three pictures: standing, and one per step. All have the same size, so that they can
 * alternate.
 */
export function creature(path: string, size: number, looks: Creature): Pictures {
  return Object.fromEntries(
    [0, 1, -1].map((step, i) => [i ? `${path}_${i}` : path, pose(size, looks, step)]),
  );
}

function pose(size: number, looks: Creature, step: number): Picture {
  const { icon, eyes, walk, aura } = looks;
  const width = size * 0.026;
  const onFeet = typeof walk === 'object' && 'feet' in walk;
  const inner = size * (onFeet ? 0.82 : 0.9) * (aura ? 0.92 : 1);
  const left = (size - inner) / 2;
  const top = onFeet ? width * 1.5 : left;
  const whole: Layer = { icon, x: 0, y: 0, size: inner, ...looks.looks };
  const group: Layer[] = [];
  if (onFeet) group.push(feet(inner, walk.feet, walk.apart ?? 0.4, step));
  const bends = typeof walk === 'string';
  if (onFeet || bends || step === 0) group.push(whole);
  else if ('body' in walk) group.push(...swinging(inner, whole, walk.body, step));
  else group.push(...striding(inner, whole, walk, step));
  if (eyes) group.push(bigEyes(inner, eyes));
  const body: Layer = {
    group: bends && step ? [bent(inner, group, shapes[walk][step < 0 ? 1 : 0])] : group,
    move: `translate(${left} ${top})`,
    edge: { colour: outline, width },
  };
  const ring: Layer = { group: [body], edge: { colour: aura ?? '', width } };
  const layers = aura ? [{ group: [ring], edge: { colour: '#fff6cf', width } }] : [body];
  return { width: size, height: size, layers, fineness: 1.5, whole: true };
}

function bent(size: number, group: Layer[], shape = ''): Layer {
  const [x, y] = [size / 2, size];
  return { group, move: `translate(${x} ${y}) ${shape} translate(${-x} ${-y})` };
}

function feet(size: number, colour: string, apart: number, step: number): string {
  const foot = (side: number) => {
    const lifted = side === step ? size * 0.09 : 0;
    const x = size * (0.5 + (side * apart) / 2);
    return `<ellipse cx="${x}" cy="${size * 1.02 - lifted}" rx="${size * 0.145}" ry="${size * 0.095}" fill="${colour}"/>`;
  };
  return foot(-1) + foot(1);
}

/** Limbs swing around the body, which covers their ends. */
function swinging(size: number, whole: Layer, body: Body, step: number): Layer[] {
  const [x, y, width, height] = body;
  const clip = `<ellipse cx="${x * size}" cy="${y * size}" rx="${(width * size) / 2}" ry="${(height * size) / 2}"/>`;
  const move = `rotate(${step * 9} ${x * size} ${y * size})`;
  return [
    { group: [whole], move },
    { group: [whole], clip },
  ];
}

/** The legs on one side are lifted and moved forward, while those on the other are further back. */
function striding(size: number, whole: Layer, { legsFrom, middle }: Legs, step: number): Layer[] {
  const below = (side: number): Layer => {
    const x = side < 0 ? -size : middle * size;
    const width = size * (side < 0 ? 1 + middle : 2);
    // A little of the body moves along, so that no gap appears.
    const top = (legsFrom - 0.08) * size;
    const clip = `<rect x="${x}" y="${top}" width="${width}" height="${size * 2}"/>`;
    const lift = side === step ? -size * 0.07 : 0;
    return {
      group: [{ group: [whole], clip }],
      move: `translate(${step * side * size * 0.05} ${lift})`,
    };
  };
  const height = (1 + legsFrom) * size + 1;
  const clip = `<rect x="${-size}" y="${-size}" width="${size * 3}" height="${height}"/>`;
  return [below(-1), below(1), { group: [whole], clip }];
}

function bigEyes(size: number, eyes: NonNullable<Creature['eyes']>): string {
  const [x, y, radius, apart, lids] = eyes;
  const r = radius * size;
  const eye = (side: number) => {
    const [cx, cy] = [(x + (side * apart) / 2) * size, y * size];
    const ball = `<circle cx="${cx}" cy="${cy}" r="${r}" fill="#ffffff"/><circle cx="${cx - side * r * 0.25}" cy="${cy + r * 0.15}" r="${r * 0.5}" fill="#2b1a10"/>`;
    if (lids) {
      const lid = `<path d="M${cx - r} ${cy}a${r} ${r} 0 0 1 ${r * 2} 0z" fill="${lids}"/>`;
      return ball + lid + stroke(`M${cx - r} ${cy}h${r * 2}`, '#2b1a10', r * 0.4);
    }
    const brow = `M${cx - side * r * 1.1} ${cy - r * 0.35}L${cx + side * r * 1.15} ${cy - r * 1.15}`;
    return ball + stroke(brow, '#2b1a10', r * 0.55);
  };
  return apart ? eye(-1) + eye(1) : eye(1);
}
