import { type ButtonColour, theme } from '../ui/theme';
import type { IconLayer, Picture, TextLayer } from './Picture';
import { box, glow } from './shapes';

type Looks = Pick<
  IconLayer,
  'turn' | 'flip' | 'hue' | 'saturation' | 'tint' | 'opacity' | 'cut' | 'shadow'
>;

interface IconOptions extends Looks {
  /** The width and height of the picture in design units. */
  size?: number;
  /** A round box behind the icon, in a button's colours. */
  back?: ButtonColour;
  /** The share of the picture that the icon fills. */
  scale?: number;
  /** A small second icon in the lower right corner. */
  mark?: string;
  /** SVG elements behind the icon, in its units. */
  behind?: string;
  /** SVG elements in front of the icon. */
  before?: string;
  /** A few letters or digits across the lower edge. */
  text?: string;
}

/** A picture made from one icon of the icon package: `icon('cactus', { back: 'green' })`. */
export function icon(name: string, options: IconOptions = {}): Picture {
  const { size = 96, back, scale = back ? 0.72 : 0.94, mark, text, ...more } = options;
  const { behind, before, ...looks } = more;
  const layers: Picture['layers'] = back ? [backing(size, back)] : [];
  const inner = size * scale;
  const edge = (size - inner) / 2;
  const framed = (drawn: string) =>
    `<g transform="translate(${edge} ${edge}) scale(${inner / 32})">${drawn}</g>`;
  if (behind) layers.push(framed(behind));
  layers.push({ icon: name, x: edge, y: edge, size: inner, shadow: size * 0.035, ...looks });
  if (before) layers.push(framed(before));
  if (mark) {
    const small = size * 0.44;
    layers.push({ icon: mark, x: size - small, y: size - small, size: small, shadow: size * 0.03 });
  }
  if (text) layers.push(caption(text, size));
  return { width: size, height: size, layers };
}

/** A round box in a button's colours. */
export function backing(size: number, back: ButtonColour): string {
  const { upper, lower, outline } = theme.buttons[back];
  const line = size * 0.045;
  return (
    box(0, 0, size, size, size * 0.24, { fill: lower, stroke: outline, line }) +
    glow(size / 2, size / 2, size * 0.46, upper, 1)
  );
}

function caption(text: string, size: number): TextLayer {
  return {
    text,
    x: size / 2,
    y: size * 0.94,
    size: size * 0.34,
    colour: theme.white,
    outline: theme.outline,
  };
}
