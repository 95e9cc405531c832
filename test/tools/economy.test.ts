import { expect, test } from 'vitest';
import { play } from '../../tools/economy/play';
import { type Kind, profiles } from '../../tools/economy/profiles';
import { type Stories, targets } from '../../tools/economy/targets';

const live = (kind: Kind, players: number) =>
  Array.from({ length: players }, (_, i) => play({ profile: profiles[kind], seed: i + 1 }));

test('upgrades come quickly at first, and all features open for slow players, too', () => {
  const stories = { firstHour: live('firstHour', 6), even: live('even', 1) } as Partial<Stories>;
  for (const target of [targets.upgradesAtFirst, targets.slowOpening]) {
    const { text, limits } = target(stories as Stories);
    expect([text, ...limits]).toEqual([text, expect.objectContaining({ holds: true })]);
  }
}, 60_000);
