/*
 * Gathers string values from exported tables whose names contain "event", in files ending in
 * Event.ts or Enum.ts, and compares the repeated ones with SHARED.
 */
import { expect, test } from 'vitest';

const modules = import.meta.glob<Record<string, object>>('../../src/**/*{Event,Enum}.ts', {
  eager: true,
});
/** Rankings and adornments share it. */
const SHARED = ['UPDATE_DATA'];

test('no two features listen to the same event', () => {
  const exported = Object.values(modules).flatMap((module) => Object.entries(module));
  // Some tables are exported twice.
  const tables = new Set(exported.flatMap(([name, table]) => (/event/i.test(name) ? [table] : [])));
  const names = [...tables]
    .flatMap((table) => Object.values(table))
    .filter((name) => typeof name === 'string');
  expect(names.length).toBeGreaterThan(200);
  // Lists second and later occurrences, so a shared name used by a third feature would appear
  // twice and fail.
  expect(names.filter((name, i) => names.indexOf(name) < i)).toEqual(SHARED);
});
