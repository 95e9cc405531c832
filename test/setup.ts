import { beforeEach, vi } from 'vitest';
import { random } from './game/random';

// Runs before each file: what an earlier one has imported is forgotten.
vi.resetModules();

/** Each test has the same luck in every run, whichever came before it. */
function deal(): void {
  Math.random = random(8);
}

deal();
beforeEach(deal);
