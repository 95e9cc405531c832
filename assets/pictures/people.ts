/*
 * Builds the pictures with which players present themselves: a face, head frames, message bubbles
 * and chat emojis. Simple frames and bubbles are plates, while the richer frames stack boxes and
 * put ornaments from corner() on top. The emojis are numbered by their position in the exported
 * list.
 */
import { theme } from '../ui/theme';
import { plate } from './frames';
import { icon } from './icon';
import type { Layer, Picture, Pictures } from './Picture';
import { box } from './shapes';

const head = 'ui/icons/head/';

/** A thick frame for a face, with ornaments on it. */
function headFrame(face: string, border: string, rim: string, ornaments: Layer[]): Picture {
  // Later layers cover earlier ones, so each smaller box leaves a ring of the one before: 4 of
  // border, 6 of rim and 3 of border again, then the face. The ornaments come last to lie over the
  // rings.
  const layers = [
    box(2, 2, 92, 92, 26, { fill: border }),
    box(6, 6, 84, 84, 22, { fill: rim }),
    box(12, 12, 72, 72, 17, { fill: border }),
    box(15, 15, 66, 66, 14, { fill: face }),
    ...ornaments,
  ];
  return { width: 96, height: 96, layers, whole: true };
}

/**
 * Takes the centre of an ornament and converts it to the top left corner that a layer needs. The
 * crown at (48, 11) with size 24 starts at (36, -1), slightly above the frame.
 */
const corner = (name: string, x: number, y: number, size: number, turn = 0): Layer => ({
  ...{ icon: name, x: x - size / 2, y: y - size / 2, size, turn, shadow: 1.5 },
});

const blooming = [
  ...[corner('herb', 14, 80, 28, -30), corner('herb', 82, 16, 28, 150)],
  ...[corner('blossom', 14, 15, 24), corner('tulip', 82, 80, 24, 20)],
];
const royal = [
  corner('crown', 48, 11, 24),
  corner('gem-stone', 12, 84, 20),
  corner('gem-stone', 84, 84, 20),
];

/** Players' faces, their frames, and the bubbles of their messages. */
const adornments: Pictures = {
  'fight/model/face0': icon('cat-face'),
  [`${head}frame1`]: plate({ ...theme.cell, border: theme.panel.border, radius: 22, line: 6 }),
  [`${head}frame2`]: headFrame('#e4f7d4', '#3c7a1f', '#8fd14f', blooming),
  [`${head}frame3`]: headFrame('#fff3c4', '#a85a10', '#ffd23c', royal),
  [`${head}bubble1`]: plate({ face: '#ffffff', border: '#c9a878', radius: 22, line: 3 }),
  [`${head}bubble2`]: plate({ face: '#dff5c8', border: '#4f9a2a', radius: 22, line: 3 }),
  [`${head}bubble3`]: plate({ face: '#ffe6f2', border: '#c75a94', radius: 22, line: 3 }),
};

/**
 * The position decides the picture's number, counted from 1: 'thumbs-up' is the fifteenth, so its
 * path ends in 15. Add new names at the end, or existing numbers will show other emojis.
 */
export const faces = [
  'grinning-face-with-big-eyes',
  'face-with-tears-of-joy',
  'smiling-face-with-heart-eyes',
  'smiling-face-with-sunglasses',
  'winking-face-with-tongue',
  'thinking-face',
  'sleeping-face',
  'crying-face',
  'loudly-crying-face',
  'angry-face',
  'exploding-head',
  'partying-face',
  'star-struck',
  'face-screaming-in-fear',
  'thumbs-up',
  'clapping-hands',
  'folded-hands',
  'red-heart',
  'fire',
  'party-popper',
];

/** The emojis for chat messages, in the order of their list. */
const emoji: Pictures = Object.fromEntries(
  faces.map((name, i) => [`ui/icons/emoji/emoji/${i + 1}`, icon(name, { size: 64 })]),
);

export const people: Pictures = { ...adornments, ...emoji };
