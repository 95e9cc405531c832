import { expect, test, vi } from 'vitest';
import { gain } from '../../server/assets';
import { type Deed, did } from '../../server/deeds';
import type { Feature } from '../../server/Feature';
import { GameServer } from '../../server/GameServer';
import type { Player } from '../../server/Player';
import { give } from '../../server/rewards';
import { isOpen } from '../../server/unlocks';
import { CliModIndex } from '../../src/dataEnum/ModEDataEnum';
import { ServerClock } from '../game/ServerClock';

const HAT = 987_654;

function serverWith(...features: Feature[]): Player {
  const server = new GameServer(new ServerClock(), features);
  const player = server.accounts.player(server.accounts.admit('Rose').id);
  if (!player) throw new Error('Nobody was admitted');
  return player;
}

test('a feature gives its own kind of things, and counts what players do', () => {
  const hats: number[] = [];
  const heard: Deed[] = [];
  const hatter: Feature = {
    gives: [{ has: (item) => item === HAT, give: (_, __, count) => hats.push(count) }],
    hears: (_, deed) => heard.push(deed),
  };
  const player = serverWith(
    { hears: () => expect.fail('This one never gets along with others') },
    hatter,
  );
  vi.spyOn(console, 'error').mockImplementation(() => {});
  give(player, [[HAT, 3]]);
  did(player, { kind: 'pay', yuan: 6 });
  expect([hats, heard]).toEqual([[3], [{ kind: 'pay', yuan: 6 }]]);
  expect(() => give(player, [[HAT + 1, 1]])).toThrow("can't be given");
});

test('trophies open features, wherever they come from, and a later loss closes none', () => {
  const player = serverWith({ opens: { [CliModIndex.TEAM]: 100 } });
  const openMods = () => [CliModIndex.TEAM, CliModIndex.UNION].map((mod) => isOpen(player, mod));
  expect(openMods()).toEqual([false, false]);
  const send = vi.spyOn(player, 'send');
  gain(player, { score: 60 });
  expect(send.mock.calls.map(([message]) => message.getPid())).toContain(11350);
  gain(player, { score: -60 });
  expect(openMods()).toEqual([true, false]);
});
