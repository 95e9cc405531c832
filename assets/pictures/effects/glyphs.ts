/*
 * Makes the small shapes that effects scatter, each as a function from a colour to SVG text. Most
 * are a path with a highlight, whose rim and gleam are mixed from the given colour, so a caller
 * chooses just one. Round, stroked and composite shapes build their own text but follow the same
 * signature. Shapes are drawn around 0, 0, so callers can turn and scale them in place.
 */
import { mix } from '../frames';
import { shape } from '../shapes';

/** Small shapes that effects are made of: 20 units wide, around their own centre. */
export type Glyph = (colour: string) => string;

const rim = (colour: string) => mix(colour, '#33200f', 0.5);
const light = (colour: string) => mix(colour, '#ffffff', 0.6);

/** A filled shape with a darker rim and a highlight. */
const cut =
  (path: string, gleam = ''): Glyph =>
  (colour) =>
    shape(path, colour, rim(colour), 2.4) + (gleam ? shape(gleam, light(colour)) : '');

/**
 * The highlight sits up and to the left in proportion to the radius: for 7, a spot of 2.45 at
 * -2.1, -2.45.
 */
const ball = (r: number, colour: string, gleam = 0.35) =>
  `<circle r="${r}" fill="${colour}" stroke="${rim(colour)}" stroke-width="2.4"/><circle cx="${-r * 0.3}" cy="${-r * 0.35}" r="${r * gleam}" fill="#ffffff" opacity="0.85"/>`;

/**
 * Corners alternate between the outer and inner radius, starting with an outer one straight up.
 * Five points make ten corners, 36 degrees apart.
 */
function starPath(points: number, outer: number, inner: number): string {
  const corners = Array.from({ length: points * 2 }, (_, i) => {
    const radius = i % 2 ? inner : outer;
    const angle = (i * Math.PI) / points - Math.PI / 2;
    return `${(Math.cos(angle) * radius).toFixed(1)} ${(Math.sin(angle) * radius).toFixed(1)}`;
  });
  return `M${corners.join('L')}z`;
}

/**
 * Three barbed lines through the centre make six arms. They carry no paint, because the group
 * around them sets it and uses them twice.
 */
const flake = [0, 60, 120]
  .map((turn) => `<path transform="rotate(${turn})" d="M0 -10V10M-3 -9L0 -6L3 -9M-3 9L0 6L3 9"/>`)
  .join('');

/**
 * Kept outside the table because the clover is built from it too.
 */
const heart = cut(
  'M0 9L-9 -1A5 5 0 0 1 0 -5A5 5 0 0 1 9 -1z',
  'M-6 -2A2.500 2.500 0 0 1 -1 -3.500L-4 1z',
);

export const glyphs = {
  ball: (colour: string) => ball(7, colour),
  dot: (colour: string) => ball(4.5, colour),
  petal: cut('M-9 0Q-3 -7 9 -2Q6 6 -9 0z', 'M-5 0Q-1 -3.500 4 -2Q0 1 -5 0z'),
  leaf: cut('M-10 3Q-6 -8 9 -6Q7 7 -10 3z', 'M-6 2Q0 -3 6 -4Q0 0 -6 2z'),
  thorn: cut('M10 0L-9 -5L-5 0L-9 5z', 'M5 0L-5 -2.500L-3 0z'),
  flame: cut(
    'M0 -11Q9 -2 6 5Q4 10 0 10Q-5 10 -7 4Q-8 -1 -3 -4Q-1 -7 0 -11z',
    'M0 -3Q4 3 2 6Q0 8 -2 6Q-4 3 0 -3z',
  ),
  star: cut(starPath(5, 10, 4.6), starPath(5, 5, 2.4)),
  spark: cut(starPath(4, 11, 3.2), starPath(4, 6, 2)),
  heart,
  drop: cut('M0 -10Q8 1 6 5A6.500 6.500 0 0 1 -6 5Q-8 1 0 -10z', 'M-3 1Q-4 5 -1 6Q-2 3 -3 1z'),
  grain: cut('M-9 0Q-3 -5 4 -4Q9 -2 9 0Q9 2 4 4Q-3 5 -9 0z', 'M-4 -1Q0 -3 5 -1.500z'),
  nut: cut('M0 -9Q9 -6 8 3Q5 9 0 9Q-5 9 -8 3Q-9 -6 0 -9z', 'M-5 -3Q-3 -6 0 -6Q-3 -3 -5 -3z'),
  // Transforms apply from right to left: a heart shrinks, moves up 5, then turns. Its tip at y 9
  // ends at about 0.6, so the four tips meet near the centre.
  clover: (colour: string) =>
    [0, 90, 180, 270]
      .map(
        (turn) =>
          `<g transform="rotate(${turn}) translate(0 -5) scale(0.620)">${heart(colour)}</g>`,
      )
      .join(''),
  hat: cut('M-10 7H10V4H6V-8H-6V4H-10z', 'M-6 1H6V4H-6z'),
  // A wide dark stroke under a narrow light one gives open lines the rim that filled shapes get
  // from their outline.
  flake: (colour: string) =>
    `<g fill="none" stroke-linecap="round" stroke="${rim(colour)}" stroke-width="4">${flake}</g><g fill="none" stroke-linecap="round" stroke="${light(colour)}" stroke-width="1.900">${flake}</g>`,
  fist: cut(
    'M-8 -6Q-8 -9 -4 -9H5Q9 -9 9 -5V5Q9 9 4 9H-3Q-8 9 -8 4z',
    'M-5 -6H-3V-1H-5zM0 -6H2V-1H0zM5 -6H6.500V-1H5z',
  ),
  blade: cut('M-11 2Q0 -9 11 -3Q1 -3 -11 2z', 'M-6 -0.500Q1 -5 7 -3.500Q0 -3 -6 -0.500z'),
  needle: cut('M11 0L-9 -2.600V2.600z'),
  note: cut('M-1 5V-10L8 -7V-3L2.500 -5V6A4 3.500 0 1 1 -1 5z'),
  flower: (colour: string) => {
    const petals = [0, 72, 144, 216, 288].map(
      (turn) =>
        `<ellipse transform="rotate(${turn})" cy="-5.500" rx="4" ry="4.800" fill="${colour}" stroke="${rim(colour)}" stroke-width="1.800"/>`,
    );
    // The centre comes last to cover the inner ends of the petals, and keeps its own colours
    // whatever the petals have.
    return `${petals.join('')}<circle r="3.600" fill="#ffc23c" stroke="#a85a10" stroke-width="1.400"/>`;
  },
  letterZ: cut('M-7 -8H7V-4L0 4H7V8H-7V4L0 -4H-7z'),
  plus: cut('M-3 -9H3V-3H9V3H3V9H-3V3H-9V-3H-3z'),
  arrow: cut('M0 -10L9 0H4V9H-4V0H-9z', 'M0 -6L4 -1H0z'),
  // The eyes are a fixed dark colour, so they still show on a white skull.
  skull: (colour: string) =>
    shape(
      'M0 -10Q10 -10 10 0Q10 4 6 6V10H-6V6Q-10 4 -10 0Q-10 -10 0 -10z',
      colour,
      rim(colour),
      2.2,
    ) +
    '<circle cx="-4" cy="-0.500" r="2.600" fill="#33200f"/><circle cx="4" cy="-0.500" r="2.600" fill="#33200f"/>',
} satisfies Record<string, Glyph>;

/**
 * The table is checked with satisfies rather than given a type, which keeps its exact keys; a
 * misspelt glyph name is then a compile error.
 */
export type GlyphName = keyof typeof glyphs;
