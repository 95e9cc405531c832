import type { Layer } from '../Picture';
import { faces } from '../people';
import type { Animation, Animations } from './Animation';

/** How a face moves: the same few pictures again and again, so that they take little room. */
const moves = {
  nods: ['', 'scale(1.1 0.88) translate(0 3)', '', 'scale(0.94 1.08) translate(0 -2)'],
  shakes: ['rotate(-12)', '', 'rotate(12)', ''],
  beats: ['scale(0.86)', '', 'scale(1.08)', ''],
};

/** Those that players send each other in battle, by their place in the list of faces. */
const sent: Record<number, keyof typeof moves> = {
  ...{ 1: 'nods', 2: 'shakes', 3: 'beats', 4: 'nods', 5: 'shakes', 7: 'beats', 9: 'shakes' },
  ...{ 10: 'shakes', 11: 'beats', 12: 'nods', 15: 'nods', 18: 'beats' },
};

const talk = (icon: string, poses: readonly string[]): Animation => ({
  size: 72,
  frames: 12,
  rate: 9,
  loops: true,
  draw: (t): Layer[] => {
    const size = 60;
    const face = { icon, x: -size / 2, y: -size / 2, size, shadow: 2 };
    return [{ group: [face], move: poses[Math.round(t * 12) % poses.length] ?? '' }];
  },
});

export const emojiIds = Object.keys(sent);

export const emoji: Animations = Object.fromEntries(
  Object.entries(sent).map(([id, move]) => [
    `autoAnim/emoji/${id}_play`,
    talk(faces[Number(id) - 1] ?? '', moves[move]),
  ]),
);
