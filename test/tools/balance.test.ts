import { expect, test } from 'vitest';
import { Arena } from '../../tools/balance/Arena';
import { experiments } from '../../tools/balance/experiments';

test('matches of computer players run to their end: who does nothing loses', async () => {
  const arena = await Arena.open();
  const report = experiments.idle?.(1, async (matches) =>
    matches.map((match) => arena.play(match)),
  );
  const { value } = (await report?.next()) ?? {};
  const [wins, seconds] = String(value).match(/\d+/g)?.map(Number) ?? [];
  expect(wins).toBe(0);
  expect(seconds).toBeGreaterThan(60);
  expect(seconds).toBeLessThan(120);
}, 90_000);
