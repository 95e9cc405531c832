/*
 * Plays single matches between computer players in this process and checks what the balance
 * experiments report about them.
 */
import { expect, test } from 'vitest';
import { Arena } from '../../tools/balance/Arena';
import { experiments } from '../../tools/balance/experiments';

/** The first finding of an experiment with a single match. */
async function findOnce(name: string) {
  const arena = await Arena.open();
  // An experiment hands its matches to this function and yields findings. Only the first is
  // awaited, so no later ones are computed.
  const report = experiments[name]?.(1, async (matches) =>
    matches.map((match) => arena.play(match)),
  );
  const { value } = (await report?.next()) ?? {};
  // Reached both by an unknown name and by an experiment that yields nothing.
  if (!value) throw new Error(`${name} finds nothing`);
  return value;
}

test('matches between computer players run to their end, and doing nothing loses', async () => {
  const { text } = await findOnce('idle');
  // Relies on the order in the text: the first number is the wins, the second the seconds.
  const [wins, seconds] = text.match(/\d+/g)?.map(Number) ?? [];
  expect(wins).toBe(0);
  expect(seconds).toBeGreaterThan(60);
  expect(seconds).toBeLessThan(120);
});

test('players who merge every pair at once always have something to do', async () => {
  const { limits } = await findOnce('moves');
  expect(limits[0]).toEqual({ wish: '9 of 10 waits at most 5', holds: true });
});
