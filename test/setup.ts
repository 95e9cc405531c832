import { beforeEach, vi } from 'vitest';
import { random } from './game/random';

// Runs before each file: forgets what an earlier one has imported.
vi.resetModules();

/** Each test gets the same random numbers in every run, whichever test came before it. */
function deal(): void {
  Math.random = random(8);
}

deal();
beforeEach(deal);
