/*
 * Checks that events in progress survive a restart or the end of a season. A shared start gives
 * the player trophies, a ticket and adventure progress, then opens the expeditions and the arena.
 * The first test takes a snapshot through the client after each stage, restarts the server and
 * then the client, and compares both times with that snapshot. The second leaves windows open
 * while the season ends, then fights and surrenders on the map and in the arena.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { passedOf } from '../../../server/battle/progress';
import { runOf } from '../../../server/features/events/arena';
import { endOf } from '../../../server/periods';
import { MatchType } from '../../../src/proto/codes';
import { leaveResult, resultOf, untilIn } from '../../game/fighting';
import { Game } from '../../game/Game';
import { playOn } from '../../game/playOn';

const ARENA = 3;
const MINUTE = 60_000;
const [WON, CHEST] = [12, 5];

/** Starts everything that the events' page and the tasks' window offer. */
async function begin(): Promise<Game> {
  const game = await Game.enter();
  gain(game.player, { score: 3000, arena_tickets: 1 });
  passedOf(game.player).set(MatchType.BATTLE_TYPE_ADVENTURE, WON);
  game.passMilestone();
  game.modules.RiskModel.clearData();
  game.modules.RiskController.sendCS15800();
  game.modules.ActivityController.send12204(ARENA);
  game.step(500);
  return game;
}

/** What the client shows when the player looks everywhere. */
function seen(game: Game) {
  const { modules } = game;
  const { ActivityController, ActivityModel, AdventureController, AdventureModel } = modules;
  const { RiskModel, TaskController, TaskModel } = modules;
  ActivityController.send12201(ARENA);
  AdventureController.send12500();
  TaskController.send13000();
  game.step(500);
  // No request precedes these two: they show what the client already holds, unlike the three parts
  // asked for above.
  const { levels, boxs } = RiskModel;
  return structuredClone({
    arena: { ...ActivityModel.arena },
    missions: AdventureModel.missionList,
    refreshes: AdventureModel.refreshTimes,
    tasks: { ...TaskModel.data },
    levels,
    boxs,
  });
}

test('a restart of the server or the client preserves arena, adventure, expeditions and tasks', async () => {
  let game = await begin();
  const steps = {
    'two plants are picked': () => {
      for (let picks = 0; picks < 2; picks++) {
        game.modules.ActivityController.send12202(runOf(game.player).offers[0] ?? 0);
        game.step(200);
      }
    },
    'the line-up is complete, plants are away, a chest is open': () => {
      const { ActivityController, AdventureController, AdventureModel, RiskController } =
        game.modules;
      while (!runOf(game.player).isReady) {
        ActivityController.send12202(runOf(game.player).offers[0] ?? 0);
        game.step(200);
      }
      const [mission] = AdventureModel.missionList;
      const plants = mission?.pos_list[0]?.plant.slice(0, 1) ?? [];
      AdventureController.send12501(mission?.task_id ?? 0, plants);
      RiskController.sendCS15802(CHEST);
      game.step(500);
    },
  };
  // The stages run in the order written, as the second continues from the two plants picked in the
  // first.
  for (const [name, act] of Object.entries(steps)) {
    act();
    const before = seen(game);
    // The same client reconnects first; afterwards a new client starts against the restarted
    // server.
    await game.restartServer(1000);
    game.step(5000);
    expect([name, seen(game)]).toEqual([name, before]);
    game = await game.restart();
    game.enter();
    expect([name, seen(game)]).toEqual([name, before]);
  }
  const { arena, missions, boxs } = seen(game);
  // Without this, equal but empty snapshots would pass: five plants are picked, the mission has
  // state 2 and one chest is open.
  expect([arena.plant_bids?.length, missions[0]?.task_state, boxs]).toEqual([5, 2, [CHEST]]);
});

test('if arena, map and expeditions are open at the end of a season, everything continues, with new missions', async () => {
  const game = await begin();
  const { modules, player, server } = game;
  // These picks go straight to the server's run, so the client has to ask for the arena
  // afterwards.
  while (!runOf(player).isReady) runOf(player).pick(runOf(player).offers[0] ?? 0);
  modules.ActivityController.send12201(ARENA);
  game.tapText('活动');
  game.step(1000);
  const [mission] = modules.AdventureModel.missionList;
  modules.AdventureController.send12503(mission?.task_id ?? 0);
  modules.uiManager.open(modules.UIID.UIRiskMain);
  modules.uiManager.open(modules.UIID.UITask, { jumpArgs: { idx: 1 } });
  game.step(1000);
  expect(game.text('AdventureView/refresh')).toMatch(/2$/);

  // Stops a minute before the season's end, so that the windows are open while it passes. With
  // 100,000 seconds left, 99,940,000 ms are skipped, and the following 65 seconds lead past the
  // end.
  game.pass(1000 * (endOf(server, 'season') - server.seconds) - MINUTE);
  // The silence ends the connection.
  game.step(MINUTE + 5000);
  expect(player.assets.score).toBe(2650);
  expect(game.views()).toEqual(expect.arrayContaining(['UITask', 'UIRiskMain']));
  expect(game.text('AdventureView/refresh')).toMatch(/3$/);
  const top = () => game.views().findLast((view) => !/Message|Announce/.test(view));
  playOn(game, 'the map', () => top() === 'UIRiskMain', {
    UITask: () => game.tap('AdventureView/closeNode'),
  });
  expect(game.text('Risk/trophies/num')).toBe('2,650');
  game.tap('play/bob/playBtn');
  untilIn(game);
  modules.assetsMgr.getMapNode()?.doSurrend();
  game.until('the result', () => resultOf(game) !== undefined);
  leaveResult(game);

  // After the defeat, a pack is offered.
  game.step(2000);
  playOn(game, 'the page', () => top() === 'UIMain');
  game.tapText('活动');
  game.step(1000);
  game.tap('ArenaNode/playBtn');
  untilIn(game);
  modules.assetsMgr.getMapNode()?.doSurrend();
  game.until('the result', () => resultOf(game) !== undefined);
  // Two fights were surrendered, but the one on the map doesn't count as a loss in the arena.
  expect(runOf(player)).toMatchObject({ wins: 0, losses: 1 });
});
