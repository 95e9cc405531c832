/*
 * Floods the server with client messages and compares what the player owns before and after. Both
 * tests draw on one table of message builders and hand the messages straight to the server. The
 * first test goes through the combinations for a player who has earned nothing and expects an
 * unchanged snapshot. The second lets the player earn a few things, sends two random floods and
 * expects that the second adds nothing to the first. A spy on the console makes a logged error
 * fail either test.
 */
import { expect, test, vi } from 'vitest';
import { gain } from '../../../server/assets';
import { passedOf } from '../../../server/battle/progress';
import { type Deed, did } from '../../../server/deeds';
import { runOf } from '../../../server/features/events/arena';
import { gardenOf } from '../../../server/garden';
import type { Player } from '../../../server/Player';
import { MatchType } from '../../../src/proto/codes';
import {
  CS10601,
  CS10611,
  CS11501,
  CS11502,
  CS11505,
  CS12202,
  CS12203,
  CS12204,
  CS12501,
  CS12502,
  CS12503,
  CS13001,
  CS13002,
  CS13302,
  CS15802,
  CS16201,
  CS16302,
  type Message,
} from '../../../src/proto/ProtoMessages';
import { AssetVOCodeType } from '../../../src/proto/ProtoVO';
import { Game } from '../../game/Game';
import { random } from '../../game/random';

/**
 * A numeric enum's object also maps the numbers back to the names, so its values are mixed; the
 * filter keeps the names.
 */
const currencies = Object.values(AssetVOCodeType)
  .filter((name) => typeof name === 'string')
  .map((name) => name.toLowerCase());

const numbers = [-32_768, -1, 0, 1, 2, 3, 9, 40, 101, 32_767];

/** Everything that a client could request without having done anything, with any numbers. */
const claims: readonly ((first: number, second: number) => Message)[] = [
  (id) => CS10601.of({ id: id * 10 + 2 }),
  () => new CS10611(),
  (id) => CS11501.of({ id, is_vip: 1 }),
  (day) => CS11502.of({ day }),
  (id) => CS11505.of({ id }),
  (bid) => CS12202.of({ bid }),
  (gid) => CS12203.of({ gid }),
  (id, option) => CS12204.of({ id, option }),
  (task_id, plant) => CS12501.of({ task_id, plant_list: [plant, plant] }),
  (task_id, reward_type) => CS12502.of({ task_id, reward_type }),
  (task_id) => CS12503.of({ task_id }),
  (id) => CS13001.of({ id }),
  (id) => CS13002.of({ id }),
  () => new CS13302(),
  (index) => CS15802.of({ index }),
  (task_id) => CS16201.of({ task_id }),
  (privilege, lev) => CS16302.of({ privilege, lev }),
];

/**
 * The garden is copied, or an earlier snapshot could change along with it and the comparison would
 * find no difference.
 */
const ownedBy = (player: Player) => ({
  amounts: currencies.map((name) => [name, player.assets.getSubVal(name)]),
  plants: structuredClone(gardenOf(player).plants),
});

test('a player who has done nothing gets nothing, whatever the client claims', async () => {
  const errors = vi.spyOn(console, 'error');
  const { player, server } = await Game.enter();
  // Everything is open to the player.
  gain(player, { score: 10_000 });
  const before = ownedBy(player);
  // Makes sure that the names reach real balances; an empty or misspelt list would make two
  // snapshots equal for the wrong reason.
  expect(before.amounts).toContainEqual(['score', player.assets.score]);
  for (const claim of claims) {
    for (const first of numbers) {
      for (const second of numbers) {
        if (player.connection) server.handle(player.connection, claim(first, second));
      }
    }
    // The message's number stands on both sides just to name the culprit when the comparison
    // fails.
    expect([claim(1, 1).getPid(), ownedBy(player)]).toEqual([claim(1, 1).getPid(), before]);
  }
  expect(errors).not.toHaveBeenCalled();
});

test('whatever was earned is paid once, in whatever order and however often the client claims it', async () => {
  const errors = vi.spyOn(console, 'error');
  const { player, server } = await Game.enter();
  gain(player, { score: 2000, arena_tickets: 1 });
  const ask = (message: Message) => {
    if (player.connection) server.handle(player.connection, message);
  };
  ask(CS12204.of({ id: 3, option: 1 }));
  const run = runOf(player);
  while (!run.isReady) ask(CS12202.of({ bid: run.offers[0] ?? 0 }));
  Object.assign(run, { wins: 2, losses: 1 });
  passedOf(player).set(MatchType.BATTLE_TYPE_ADVENTURE, 4);
  for (let fights = 0; fights < 8; fights++) {
    did(player, {
      ...{ kind: 'battle', type: MatchType.BATTLE_TYPE_AGAINST, won: true },
      ...{ rounds: 5, bosses: 0, score: 0, others: [] },
    } as Deed);
  }
  const draw = random(1);
  // With ten numbers, a draw of 0.37 gives index 3.
  const any = <T>(list: readonly T[]) => list[Math.floor(draw() * list.length)] as T;
  const storm = () => {
    for (let asked = 0; asked < 3000; asked++) ask(any(claims)(any(numbers), any(numbers)));
    return ownedBy(player);
  };
  const before = ownedBy(player);
  const after = storm();
  // The first flood must have collected something, or the next check would prove nothing.
  expect(after).not.toEqual(before);
  expect(storm()).toEqual(after);
  expect(errors).not.toHaveBeenCalled();
});
