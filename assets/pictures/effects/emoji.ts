/*
 * Builds the looping faces that players send and the small signs that drift beside them. One table
 * ties each face to a movement, a sound and sometimes a companion; the ids, the rows and the
 * animations are all derived from it, so a new emoji needs only an entry there. Companions are
 * separate animations, and a row refers to them by name.
 */
import type { Layer } from '../Picture';
import { faces } from '../people';
import type { Animation, Animations } from './Animation';
import { rising } from './states';

/** How a face moves: the same few pictures repeated, to save space. */
const moves = {
  nods: ['', 'scale(1.1 0.88) translate(0 3)', '', 'scale(0.94 1.08) translate(0 -2)'],
  shakes: ['rotate(-12)', '', 'rotate(12)', ''],
  beats: ['scale(0.86)', '', 'scale(1.08)', ''],
};

function beside(draw: (t: number) => string): Animation {
  return { size: [104, 92], frames: 6, rate: 8, loops: true, draw: (t): Layer[] => [draw(t)] };
}

/** What accompanies a face, rising or falling on both sides. */
export const companions: Animations = {
  hearts: beside(rising('heart', '#ff5a8a', { count: 3, size: 0.8 })),
  tears: beside(rising('drop', '#5fb8ff', { sinks: true, size: 0.7 })),
  snores: beside(rising('letterZ', '#b79cff', { count: 3, size: 0.8 })),
  flames: beside(rising('flame', '#ff6a3a', { count: 3, size: 0.8 })),
  notes: beside(rising('note', '#8a6aff', { count: 3, size: 0.8 })),
  stars: beside(rising('star', '#ffc21f', { count: 3, size: 0.7 })),
};

interface Sent {
  moves: keyof typeof moves;
  sound: string;
  /**
   * Left out for a face that appears alone; the row then has no such key at all.
   */
  rel?: keyof typeof companions;
}

/** The emojis that players send in battle, by their index in the list of faces. */
const sent: Record<number, Sent> = {
  1: { moves: 'nods', sound: 'emojiLaugh' },
  2: { moves: 'shakes', sound: 'emojiLaugh', rel: 'tears' },
  3: { moves: 'beats', sound: 'emojiLove', rel: 'hearts' },
  4: { moves: 'nods', sound: 'emojiCool', rel: 'stars' },
  5: { moves: 'shakes', sound: 'emojiTease' },
  7: { moves: 'beats', sound: 'emojiSnore', rel: 'snores' },
  9: { moves: 'shakes', sound: 'emojiCry', rel: 'tears' },
  10: { moves: 'shakes', sound: 'emojiGrowl', rel: 'flames' },
  11: { moves: 'beats', sound: 'emojiBang' },
  12: { moves: 'nods', sound: 'emojiCheer', rel: 'notes' },
  15: { moves: 'nods', sound: 'emojiCool', rel: 'stars' },
  18: { moves: 'beats', sound: 'emojiLove', rel: 'hearts' },
};

const talk = (icon: string, poses: readonly string[]): Animation => ({
  size: 72,
  frames: 12,
  rate: 9,
  loops: true,
  // A size of 60 in a picture of 72 leaves 6 units on each side for the tilting and stretching.
  draw: (t): Layer[] => {
    const size = 60;
    const face = { icon, x: -size / 2, y: -size / 2, size, shadow: 2 };
    // Time times 12 gives the picture's number, and rounding absorbs fractions that fall just
    // short. Picture 5 of a four-pose move shows pose 1. The 12 must match the frame count and be
    // a multiple of the number of poses, or the loop would jump.
    return [{ group: [face], move: poses[Math.round(t * 12) % poses.length] ?? '' }];
  },
});

/**
 * These are strings, in ascending numeric order, as JavaScript orders integer keys.
 */
export const emojiIds = Object.keys(sent);

/** The sound of each, and what accompanies it. */
export const emojiRows = Object.fromEntries(
  Object.entries(sent).map(([id, { sound, rel }]) => [id, { sound, ...(rel && { rel }) }]),
);

/**
 * Ids count from one and the list of faces from zero, so emoji 1 shows the first face.
 */
export const emoji: Animations = Object.fromEntries(
  Object.entries(sent).map(([id, face]) => [
    `autoAnim/emoji/${id}_play`,
    talk(faces[Number(id) - 1] ?? '', moves[face.moves]),
  ]),
);
