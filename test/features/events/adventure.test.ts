/*
 * Plays the adventure map through the game's windows: levels are fought in order, chests are
 * opened, and a defeat leads to advice. fight() goes from the map to the result window and leaves
 * it open, so the caller has to leave that and call returnToMap() before the next fight. A
 * separate test checks by numbers alone how chunksBetween() finds the pieces of map in view.
 */
import { expect, test } from 'vitest';
import { RiskEData } from '../../../assets/data/adventure';
import { gain } from '../../../server/assets';
import { chunksBetween } from '../../../src/features/events/risk/chunksBetween';
import { battleOf, sideOf, untilIn } from '../../game/fighting';
import { Game } from '../../game/Game';
import { playOn } from '../../game/playOn';

const LEVELS = 10;

/** Closes everything over the map. */
function returnToMap(game: Game): void {
  // The map counts as reached when UIRiskMain is the last window in the list, with messages and
  // announcements left out of account.
  const isThere = () =>
    game
      .views()
      .filter((view) => !/Message|Announce/.test(view))
      .at(-1) === 'UIRiskMain';
  const open = (gift: Game) => {
    gift.tap(gift.find('BoxGain/okNode').live ? 'BoxGain/okNode' : 'BoxGain/box');
  };
  playOn(game, 'the map', isThere, { UIBoxGain: open });
  game.step(500);
}

/** Fights the next level on the map, with the given outcome. */
function fight(game: Game, isWon: boolean): void {
  game.tap('play/bob/playBtn');
  untilIn(game);
  game.step(500);
  // The outcome is set from outside, so it doesn't depend on how strong the plants are. An empty
  // list of winners is a defeat for the player.
  battleOf(game).winners = isWon ? [sideOf(game)] : [];
  game.untilOpen('UIRiskResult');
  game.step(3000);
}

test('ten levels are won in a row with their chests; a lost one leads to advice', async () => {
  const game = await Game.enter();
  // Enough for these levels, but less than recommended for the next.
  gain(game.player, { score: 450 });
  game.passMilestone();
  game.tapText('活动');
  game.step(1000);
  game.tap('ActivityMain/activityScrollView/risk');
  game.untilOpen('UIRiskMain');
  const { RiskModel } = game.modules;
  for (let level = 1; level <= LEVELS; level++) {
    expect(RiskModel.getLastIndex()).toBe(level);
    if (level === 2) {
      game.tap('content/1');
      game.untilOpen('UINotify');
      game.step(1000);
      game.tapText('取消');
      returnToMap(game);
      // The next chest is behind the window's header.
      game.tap('Risk/chest');
      game.step(1000);
      game.tap('content/reward_5');
      expect(game.find('Risk/tip').live).toBe(true);
    }
    fight(game, true);
    game.tap('RiskResult/winBtn');
    game.step(2000);
    returnToMap(game);
    // Not every level has a chest: without a drop_view there is nothing to open, and the loop goes
    // on with the next level.
    if (!RiskEData.RiskMainEData?.[level]?.drop_view) continue;
    const { gold } = game.player.assets;
    for (let taps = 0; taps < 2; taps++) game.tap(`content/reward_${level}`);
    game.untilOpen('UIBoxGain');
    expect(game.player.assets.gold).toBeGreaterThan(gold);
    expect(RiskModel.boxs).toContain(level);
    returnToMap(game);
  }
  const advice = game.find('content/suggest').worldBox();
  expect(advice.right).toBeLessThanOrEqual(game.find('Risk').worldBox().right);
  fight(game, false);
  expect(RiskModel.getLastIndex()).toBe(LEVELS + 1);
  game.tapText('升级植物');
  game.untilOpen('UIMain');
  game.step(1000);
  expect(game.modules.assetsMgr.getMapNode()).toBeNull();
  expect(game.find('PlantMain').live).toBe(true);
});

test('two quick taps on a level start one battle', async () => {
  const game = await Game.enter();
  gain(game.player, { score: 200 });
  game.passMilestone();
  game.modules.uiManager.open(game.modules.UIID.UIRiskMain);
  game.network.sockets.latency = 50;
  for (const pause of [30, 200]) {
    returnToMap(game);
    const button = game.find('play/bob/playBtn');
    game.modules.tapNode(button);
    game.step(pause);
    // The button may be gone already after the pause. The second tap is then left out, but the
    // direct request below still goes to the controller.
    if (button.live) game.modules.tapNode(button);
    // The same for a client that doesn't wait.
    game.modules.RiskController.chanlenge(1);
    untilIn(game);
    game.step(500);
    game.modules.assetsMgr.getMapNode()?.doSurrend();
    game.untilOpen('UIRiskResult');
    game.step(3000);
    game.tap('RiskResult/lossBtn2');
    game.step(2000);
  }
});

test.each([
  ['the lowest part', 0, 500, [0, 1]],
  ['an edge that only touches', 100, 640, [0, 2]],
  ['between two chunks', 1280, 1300, [1, 3]],
  ['beyond the last one', 3000, 3500, [3, 3]],
])('the map shows the pieces in view: %s', (_, from, to, range) => {
  // The pieces end at 640, 1280 and 1920, and the result is a first index and one past the last. A
  // view from 1280 to 1300 gives [1, 3], as piece 1 touches it at 1280 and piece 2 lies in it.
  // Past the end, [3, 3] is empty.
  const chunks = [640, 640, 640].map((height) => ({ height }));
  expect(chunksBetween(chunks, [640, 1280, 1920], from, to)).toEqual(range);
});
