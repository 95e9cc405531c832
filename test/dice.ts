import { random } from './game/random';

/** Random integers below the number of sides, the same in every run. */
export function dice(seed: number): (sides: number) => number {
  const roll = random(seed);
  return (sides) => Math.floor(roll() * sides);
}
