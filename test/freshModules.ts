import { vi } from 'vitest';

// Runs before each file: what an earlier one has imported is forgotten.
vi.resetModules();
