import { theme } from '../ui/theme';
import { plate } from './frames';
import { icon } from './icon';
import type { Pictures } from './Picture';

const head = 'ui/icons/head/';

/** Faces of players, their frames and the bubbles of their messages. */
const adornments: Pictures = {
  'fight/model/face0': icon('cat-face'),
  [`${head}frame1`]: plate({ ...theme.cell, border: theme.panel.border, radius: 22, line: 6 }),
  [`${head}frame2`]: plate({ face: '#d9f2ff', border: '#2274b8', radius: 22, line: 6 }),
  [`${head}frame3`]: plate({ face: '#ffe9a6', border: '#d97f12', radius: 22, line: 6 }),
  [`${head}bubble1`]: plate({ face: '#ffffff', border: '#c9a878', radius: 22, line: 3 }),
  [`${head}bubble2`]: plate({ face: '#dff5c8', border: '#4f9a2a', radius: 22, line: 3 }),
  [`${head}bubble3`]: plate({ face: '#ffe6f2', border: '#c75a94', radius: 22, line: 3 }),
};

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

/** The small pictures that chat messages may hold, in the order of their list. */
const emoji: Pictures = Object.fromEntries(
  faces.map((name, i) => [`ui/icons/emoji/emoji/${i + 1}`, icon(name, { size: 64 })]),
);

export const people: Pictures = { ...adornments, ...emoji };
