import { mix } from '../frames';
import { type GlyphName, glyphs } from './glyphs';

/** Parts of effects at a given time, from 0 to 1. */

export const easeOut = (t: number) => 1 - (1 - t) ** 3;
/** Rises to 1 and falls back to 0. */
export const swell = (t: number) => Math.sin(Math.min(1, Math.max(0, t)) * Math.PI);
const round = (value: number) => Math.round(value * 10) / 10;

export function at(x: number, y: number, scale: number, turn: number, drawn: string): string {
  if (scale <= 0.02) return '';
  return `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(turn)}) scale(${Math.round(scale * 100) / 100})">${drawn}</g>`;
}

export interface Scatter {
  count: number;
  /** The distance from the centre at the end. */
  reach: number;
  size?: number;
  /** How many degrees each piece turns on its way. */
  spin?: number;
  /** How far the pieces have fallen at the end. */
  fall?: number;
  /** The range of directions in degrees, clockwise from the right. Without it, all around. */
  from?: number;
  to?: number;
  /** The pieces point in the direction of flight. */
  pointed?: boolean;
}

/** Small pieces fly apart, slow down and shrink. */
export function scatter(t: number, glyph: GlyphName, colour: string, options: Scatter): string {
  const { count, reach, size = 1, spin = 0, fall = 0, from = 0, to = 360, pointed } = options;
  const step = (to - from) / (to - from === 360 ? count : Math.max(1, count - 1));
  const drawn = glyphs[glyph](colour);
  let parts = '';
  for (let i = 0; i < count; i++) {
    const angle = from + i * step + ((i * 37) % 20) - 10;
    const distance = reach * (0.8 + ((i * 53) % 40) / 100) * easeOut(t);
    const radians = (angle * Math.PI) / 180;
    const small = size * (t < 0.25 ? 0.6 + t * 1.6 : 1 - ((t - 0.25) / 0.75) ** 2);
    const turn = (pointed ? angle : i * 70) + spin * t;
    parts += at(
      Math.cos(radians) * distance,
      Math.sin(radians) * distance + fall * t * t,
      small,
      turn,
      drawn,
    );
  }
  return parts;
}

/** A ring that grows and gets thinner. */
export function ring(t: number, radius: number, colour: string, width = 12, flat = 1): string {
  const line = width * (1 - t);
  if (line < 0.6) return '';
  const r = radius * (0.25 + 0.75 * easeOut(t)) - line / 2;
  return `<ellipse rx="${round(r)}" ry="${round(r * flat)}" fill="none" stroke="${colour}" stroke-width="${round(line)}"/>`;
}

/** A bright flash with points. */
export function flash(t: number, radius: number, colour: string, points = 8): string {
  const grown = radius * (0.55 + 0.45 * easeOut(t * 2)) * (t < 0.5 ? 1 : 2 - 2 * t);
  if (grown < 2) return '';
  const star = (outer: number, fill: string) => {
    const corners = Array.from({ length: points * 2 }, (_, i) => {
      const r = i % 2 ? outer * 0.55 : outer * (i % 4 ? 0.82 : 1);
      const angle = (i * Math.PI) / points + 0.2;
      return `${round(Math.cos(angle) * r)} ${round(Math.sin(angle) * r)}`;
    });
    return `<path d="M${corners.join('L')}z" fill="${fill}" stroke="${fill}" stroke-width="2" stroke-linejoin="round"/>`;
  };
  return star(grown, colour) + star(grown * 0.62, mix(colour, '#ffffff', 0.75));
}

/** Round clouds that spread, then shrink away. */
export function puffs(
  t: number,
  colour: string,
  { count = 7, reach = 26, size = 13, rise = 0 } = {},
): string {
  const shade = mix(colour, '#33200f', 0.3);
  const balls = Array.from({ length: count }, (_, i) => {
    const angle = (i * 2 * Math.PI) / count + (i % 2) * 0.4;
    const distance = reach * easeOut(t) * (i % 2 ? 0.7 : 1);
    const r = size * (i % 3 ? 0.8 : 1.1) * (t < 0.3 ? 0.6 + t * 1.4 : 1 - ((t - 0.3) / 0.7) ** 1.6);
    return [
      Math.cos(angle) * distance,
      Math.sin(angle) * distance * 0.8 - rise * t,
      Math.max(0, r),
    ] as const;
  }).filter(([, , r]) => r > 0.8);
  const circles = (grow: number, fill: string) =>
    balls
      .map(
        ([x, y, r]) =>
          `<circle cx="${round(x)}" cy="${round(y)}" r="${round(r + grow)}" fill="${fill}"/>`,
      )
      .join('');
  return circles(2.2, shade) + circles(0, colour);
}
