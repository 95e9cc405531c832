/*
 * Checks how the server passes events on to its features and how trophies unlock mods. serverWith
 * builds a server from the given features and admits one player, on whom the test then acts.
 */
import { expect, test, vi } from 'vitest';
import { gain } from '../../server/assets';
import { did } from '../../server/deeds';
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

test('a feature gives its own kinds of items and counts what players do, whatever happens to others', () => {
  const hats: number[] = [];
  const heard: unknown[] = [];
  // Gives out one kind of item and notes the events it hears, in order, so that the lists show
  // what has reached it.
  const hatter: Feature = {
    gives: [{ has: (item) => item === HAT, give: (_, __, count) => hats.push(count) }],
    enter: () => heard.push('hello'),
    hears: (_, deed) => heard.push(deed),
    leaves: () => heard.push('goodbye'),
  };
  const fail = () => expect.fail('This one never gets along with others');
  // The feature whose hooks all throw comes first, so hatter gets its events only if the server
  // catches those errors and goes on.
  const player = serverWith({ enter: fail, hears: fail, leaves: fail }, hatter);
  vi.spyOn(console, 'error').mockImplementation(() => {});
  give(player, [[HAT, 3]]);
  player.arrive(player.server.connect({ send() {}, close() {} }));
  player.server.enter(player);
  did(player, { kind: 'pay', yuan: 6 });
  player.leave();
  expect([hats, heard]).toEqual([[3], ['hello', { kind: 'pay', yuan: 6 }, 'goodbye']]);
  // No feature has an item with the next number, so giving it must throw instead of being passed
  // over in silence.
  expect(() => give(player, [[HAT + 1, 1]])).toThrow("can't be given");
});

test('trophies open features, wherever they come from, and losing them closes none', () => {
  const player = serverWith();
  const openMods = () => [CliModIndex.TEAM, CliModIndex.UNION].map((mod) => isOpen(player, mod));
  expect(openMods()).toEqual([false, false]);
  const send = vi.spyOn(player, 'send');
  gain(player, { score: 60 });
  expect(send.mock.calls.map(([message]) => message.getPid())).toContain(11350);
  // The score is back where it began, yet TEAM stays open. UNION has not opened with 60 trophies.
  gain(player, { score: -60 });
  expect(openMods()).toEqual([true, false]);
});
