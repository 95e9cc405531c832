/*
 * Simulates players with the fixed seeds 1, 2 and so on, then checks their progress against the
 * targets for the economy.
 */
import { expect, test } from 'vitest';
import { play } from '../../tools/economy/play';
import { type Kind, profiles } from '../../tools/economy/profiles';
import { type Stories, targets } from '../../tools/economy/targets';

const live = (kind: Kind, days: number, players: number) =>
  Array.from({ length: players }, (_, i) =>
    play({ profile: { ...profiles[kind], days }, seed: i + 1 }),
  );

test('upgrades come quickly at first, and all features open within two weeks', () => {
  const stories = { firstHour: live('firstHour', 1, 6), usual: live('usual', 14, 1) };
  for (const target of [targets.upgradesAtFirst, targets.opening]) {
    const { text, limits } = target(stories as Partial<Stories> as Stories);
    // The text is compared with itself only to appear in the message of a failure. Each target
    // must have exactly one limit.
    expect([text, ...limits]).toEqual([text, expect.objectContaining({ holds: true })]);
  }
});
