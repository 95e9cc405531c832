import { random as randomOf } from '../../test/game/random';
import type { Story } from './Diary';
import { Gardener, type Life } from './Gardener';

/** Plays the days of a new account, on a server of its own, and returns its story. */
export function play(life: Life): Story {
  const { random } = Math;
  Math.random = randomOf(life.seed);
  try {
    return new Gardener(life).live();
  } finally {
    Math.random = random;
  }
}
