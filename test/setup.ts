import { beforeEach, vi } from 'vitest';
import { random } from './game/random';

// Runs before each file: forgets what an earlier one has replaced and imported.
vi.restoreAllMocks();
vi.resetModules();

/** Each test gets the same random numbers in every run, whichever test came before it. */
function deal(): void {
  // If an earlier test's own numbers are restored later, they don't come back in this one.
  if (vi.isMockFunction(Math.random)) vi.mocked(Math.random).mockRestore();
  Math.random = random(8);
}

deal();
beforeEach(deal);
