import type { Point } from './battlefields';
import { series } from './curve';

/** The landscapes that the path crosses, from the bottom of the map up. */
export const grounds = ['meadow', 'beach', 'snow', 'autumn', 'night'] as const;

/** The stops of a chunk of the map, lowest first, and the distance between them. */
const places = [-170, -6, 170, 6];
const STEP = 160;
export const PER_CHUNK = places.length;
export const CHUNK_HEIGHT = PER_CHUNK * STEP;

/** The path repeats from chunk to chunk: positions outside of the chunk are valid, too. */
export const stopAt = (place: number): Point => ({
  x: places[((place % PER_CHUNK) + PER_CHUNK) % PER_CHUNK] ?? 0,
  y: (place + 0.5) * STEP - CHUNK_HEIGHT / 2,
});

const BEND = 0.2;
export type Curve = readonly [from: Point, Point, Point, to: Point];

/** The curve from a stop to the next one. */
export function curveFrom(place: number): Curve {
  const [before, from, to, after] = [-1, 0, 1, 2].map((i) => stopAt(place + i)) as [
    Point,
    Point,
    Point,
    Point,
  ];
  const lean = (point: Point, a: Point, b: Point, sign: 1 | -1): Point => ({
    x: point.x + sign * BEND * (b.x - a.x),
    y: point.y + sign * BEND * (b.y - a.y),
  });
  return [from, lean(from, before, to, 1), lean(to, from, after, -1), to];
}

function pointOn([a, b, c, d]: Curve, t: number): Point {
  const [p, q, r, s] = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t ** 2 * (1 - t), t ** 3];
  return {
    x: Math.round(p * a.x + q * b.x + r * c.x + s * d.x),
    y: Math.round(p * a.y + q * b.y + r * c.y + s * d.y),
  };
}

const STONES = 6;

/** The stepping stones between a stop and the next one, except those that the stops would cover. */
export const stonesFrom = (place: number): Point[] =>
  series(2, STONES - 1, (i) => pointOn(curveFrom(place), i / (STONES + 1)));
