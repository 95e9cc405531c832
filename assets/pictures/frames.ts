import { type ButtonColours, type QualityColours, theme } from '../ui/theme';
import type { Picture } from './Picture';
import { box, glow, gradient, halfBox, shape } from './shapes';

/** Frames for panels, buttons and the like, each stretchable by its border. */

const under = 7;

interface ButtonShape {
  pressed?: boolean;
  radius?: number;
  height?: number;
  width?: number;
}

/**
 * A button: a two-coloured face with a light edge above, a shade below, and an under-edge in the
 * outline's colour. The lower border is larger by the height of the under-edge, so that the colours
 * always meet in the middle of the face.
 */
export function button(
  colours: ButtonColours,
  { pressed = false, radius = 26, height = 104, width = 64 }: ButtonShape = {},
): Picture {
  const { upper, lower, outline } = colours;
  const side = radius + 3;
  const face = height - under;
  const inner = radius - 4;
  const layers = [
    pressed ? '' : box(0, under, width, face, radius, { fill: outline }),
    box(0, 0, width, face, radius, { fill: outline }),
    halfBox(4, 4, width - 8, face - 8, inner, 'upper', mix(upper, theme.white, 0.45)),
    halfBox(4, 4, width - 8, face - 8, inner, 'lower', mix(lower, outline, 0.25)),
    halfBox(4, 9, width - 8, face - 18, inner, 'upper', upper),
    halfBox(4, 5, width - 8, face - 17, inner, 'lower', lower),
  ];
  return { width, height, layers, border: [side, side, side, side + under] };
}

/** A window's panel. Its lowest 10 units are shadow. */
export function panel(): Picture {
  const { face, border, line } = theme.panel;
  return {
    width: 100,
    height: 110,
    layers: [
      box(0, 10, 100, 100, 34, { fill: '#000000', opacity: 0.25 }),
      box(0, 0, 100, 100, 34, { fill: face, stroke: border, line: 6 }),
      box(6, 6, 88, 88, 28, { fill: 'none', stroke: line, line: 5 }),
    ],
    border: [40, 40, 40, 50],
  };
}

interface PlateStyle {
  face: string;
  border: string;
  radius: number;
  line?: number;
  shade?: number;
  shadow?: number;
}

/** A plain box with a border, and optionally a shade inside at the bottom and a shadow below. */
export function plate(style: PlateStyle): Picture {
  const { face, border, radius, line = 4, shade = 0, shadow = 0 } = style;
  const side = radius + 3;
  const size = side * 2 + 6;
  const inner = size - line * 2;
  const layers = [
    shadow ? box(0, shadow, size, size, radius, { fill: '#000000', opacity: 0.25 }) : '',
    box(0, 0, size, size, radius, { fill: border }),
    box(line, line, inner, inner, radius - line, { fill: mix(face, border, shade ? 0.35 : 0) }),
    shade ? box(line, line, inner, inner - shade, radius - line, { fill: face }) : '',
  ];
  return {
    width: size,
    height: size + shadow,
    layers,
    border: [side, side, side, side + shadow],
  };
}

/** A plant's card in the colours of its quality, with a soft light behind the plant. */
export function card(
  { face, outline }: QualityColours,
  { width = 92, height = 104, radius = 20 } = {},
): Picture {
  const high = height - 6;
  return {
    width,
    height,
    layers: [
      box(0, 6, width, high, radius, { fill: mix(outline, '#000000', 0.2), opacity: 0.55 }),
      box(0, 0, width, high, radius, { fill: outline }),
      box(4, 4, width - 8, high - 8, radius - 4, { fill: mix(face, outline, 0.55) }),
      box(4, 4, width - 8, high - 15, radius - 4, { fill: face }),
      glow(width / 2, high * 0.46, Math.min(width, high) * 0.46, '#ffffff', 0.62),
    ],
    border: [radius + 2, radius + 2, radius + 2, radius + 8],
  };
}

/** An empty place: a dashed outline on a dark background. Made for a single size. */
export function slot(width: number, height: number, radius = 26, line = 5): Picture {
  const dash = line * 3;
  return {
    width,
    height,
    layers: [
      box(0, 0, width, height, radius, { fill: '#1f4d16', opacity: 0.2 }),
      box(0, 0, width, height, radius, {
        fill: 'none',
        stroke: '#ffffff',
        line,
        opacity: 0.5,
        dash: `${dash} ${dash}`,
      }),
    ],
  };
}

/** A single-coloured background with fully round or given corners. */
export function pill(fill: string, opacity: number, radius: number, edge?: string): Picture {
  const side = radius;
  const size = radius * 2 + 4;
  return {
    width: size,
    height: size,
    layers: [box(0, 0, size, size, radius, { fill, opacity, stroke: edge, line: edge ? 3 : 0 })],
    border: [side, side, side, side],
  };
}

/** A bar's filling: light at the top, darker at the bottom, with a highlight. */
export function filling(upper: string, lower: string, height = 28): Picture {
  const paint = gradient(upper, lower);
  const radius = height / 2 - 3;
  return {
    width: height,
    height,
    layers: [
      paint.define,
      box(0, 0, height, height, radius, { fill: paint.paint }),
      box(4, 3, height - 8, height * 0.26, 4, { fill: '#ffffff', opacity: 0.45 }),
    ],
    border: [radius, radius, radius, radius],
  };
}

/** Mixes a part of the second colour into the first. */
export function mix(colour: string, other: string, part: number): string {
  const channel = (i: number) => {
    const a = Number.parseInt(colour.slice(i, i + 2), 16);
    const b = Number.parseInt(other.slice(i, i + 2), 16);
    return Math.round(a + (b - a) * part)
      .toString(16)
      .padStart(2, '0');
  };
  return `#${channel(1)}${channel(3)}${channel(5)}`;
}

/** Rays to rotate behind something. */
export function rays(colour: string): Picture {
  const id = `ray${colour.slice(1)}`;
  const ray = Array.from({ length: 12 }, (_, i) => {
    const at = (angle: number) =>
      `${(160 + 158 * Math.cos(angle)).toFixed(1)} ${(160 + 158 * Math.sin(angle)).toFixed(1)}`;
    const middle = (i * Math.PI) / 6;
    return `M160 160L${at(middle - 0.13)}L${at(middle + 0.13)}z`;
  }).join('');
  const light = `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="160" cy="160" r="158"><stop offset="0.2" stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>`;
  return { width: 320, height: 320, layers: [light, shape(ray, `url(#${id})`)], alone: 1 };
}
