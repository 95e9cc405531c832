/*
 * Fights whole battles in a simulated client and server, then compares what the result views show
 * with the balances the server keeps in `player.assets`. `fight` enters a mode and sets the
 * winners on the server's battle, which ends it; `end` also waits until the result view has
 * settled. From there a test taps through the result, and usually leaves it for the main view. One
 * `game` variable is shared and renewed before each test, so a test that swaps or withholds
 * resources puts them back itself.
 */
import { beforeEach, expect, test } from 'vitest';
import { AdEData } from '../../assets/data/AdEData';
import { gain } from '../../server/assets';
import { fightOf } from '../../server/battle/fights';
import type { Terms } from '../../server/battle/Lobby';
import { adventure, searched } from '../../server/battle/modes';
import { openBox } from '../../server/openBox';
import { tierOf } from '../../server/profile';
import { sendUnlocks } from '../../server/unlocks';
import { MatchType } from '../../src/proto/codes';
import { SC10302 } from '../../src/proto/ProtoMessages';
import { grouped } from '../../src/util/text/format';
import { answerResult, battleOf, enterMode, isHome, leaveResult, sideOf } from './fighting';
import { Game } from './Game';
import { loseAnswer } from './lineCut';
import { slowDown, withhold } from './withhold';

const { BATTLE_TYPE_AGAINST, BATTLE_TYPE_COORDINATION, BATTLE_TYPE_CHAIN } = MatchType;
let game: Game;

beforeEach(async () => {
  // The previous game is handed over to be renewed; before the first test it is still undefined.
  game = await Game.enterAnew(game);
  // With no cards at the start, the whole balance after one co-op battle is what that battle
  // brought, so it can be compared directly with the label on the result.
  Object.assign(game.player.assets, { score: 500, max_score: 500, card: 0 });
});

/** Ends a battle at once. The player wins unless they fight together with others. */
function fight(type: MatchType, terms?: Terms): void {
  const mode = searched.get(type);
  if (!mode) throw new Error('No such mode');
  enterMode(game, mode, terms);
  game.step(500);
  // Makes the battle long enough to pay.
  const battle = battleOf(game);
  // Setting `winners` ends the battle. An empty list ends it too, but then nobody has won.
  Object.assign(battle, { time: 60_000, winners: battle.isTogether ? [] : [sideOf(game)] });
}

function end(type: MatchType, view: string, terms?: Terms): void {
  fight(type, terms);
  game.untilOpen(view);
  // Lets the view finish its entrance. A test that needs the unfinished view calls `fight` and
  // does its own waiting.
  game.step(3000);
}

const totals = () => game.words(game.find('resultNode/total'));
/**
 * The amount in the first gain listed for the player's tier. A missing row counts as 0, and then
 * the tests expect the video to add nothing.
 */
const bonus = () => AdEData.AdGainEData?.[tierOf(game.player)]?.gain?.[0]?.[1] ?? 0;

test("a result's video adds to its rewards, even if the player has moved on to them", () => {
  for (const isFast of [false, true]) {
    // The last video was long ago.
    game.pass(5 * 3_600_000);
    end(BATTLE_TYPE_AGAINST, 'UIResultPVP');
    // Read after the battle has paid, so the difference further down is the video's share alone.
    const { gold } = game.player.assets;
    // The delay keeps the answer to the video under way while the next tap already moves on to the
    // rewards.
    if (isFast) game.network.sockets.latency = 800;
    game.tap('PVPResult/moreBtn');
    if (isFast) game.tap('PVPResult/btns/okBtn');
    game.step(6000);
    game.network.sockets.latency = 0;
    expect(game.player.assets.gold - gold).toBe(bonus());
    // If the battle itself shows 30 and the bonus is 100, the total has to read `+130`.
    const [, won = ''] = game.words(game.find('resultNode/normal'));
    expect(totals()[1]).toBe(`+${Number(won) + bonus()}`);
    leaveResult(game);
  }
});

/**
 * Unlike `end`, this leaves the battle running.
 */
function enterCoop(): void {
  const mode = searched.get(BATTLE_TYPE_COORDINATION);
  if (!mode) throw new Error('No such mode');
  enterMode(game, mode);
  game.step(500);
}

test('anything open over a battle closes with it, even if it is still loading', () => {
  const { UIID, uiManager } = game.modules;
  slowDown(game, 'ui/prefabs/email/', 12_000);
  uiManager.open(UIID.UIEmail);
  enterCoop();
  // The view was requested before the battle and its loading is slowed by 12 seconds, so by now it
  // would have appeared if nothing had cancelled it.
  game.step(12_000);
  expect(game.views()).not.toContain('UIEmail');
  uiManager.open(UIID.UIBossRepressView);
  game.untilOpen('UIBossRepressView');
  slowDown(game, 'ui/prefabs/plant/PlantTip', 1500);
  uiManager.open(UIID.UIPlantTip, { bid: 10101 });
  battleOf(game).winners = [];
  game.untilOpen('UIResultPVE');
  // Longer than the 1500 ms by which the plant's view is slowed, so a late arrival would show up
  // in the list below.
  game.step(2000);
  expect(game.views().slice(0, 2)).toEqual(['UIResultPVE', 'UIMessage']);
  // The battle has hardly begun: it earns nothing, and a video adds nothing.
  expect([game.text('PVEResult/plantLabel'), game.find('PVEResult/adBtn').live]).toEqual([
    '+ 0',
    false,
  ]);
  leaveResult(game);
});

test('the video after a co-op battle brings its cards once, and the result shows them', () => {
  end(BATTLE_TYPE_COORDINATION, 'UIResultPVE');
  const { card } = game.player.assets;
  expect(game.text('PVEResult/plantLabel')).toBe(`+ ${card}`);
  expect(game.words(game.find('PVEResult/own'))).toContain('+20');
  // The connection breaks while the video hides the game.
  for (const line of game.network.sockets.connections) line.drop();
  // Reports a finished video without playing one. The line has just been dropped, so the claim
  // needs a new connection first; that is why the next step waits for the cards and not for a
  // fixed time.
  game.modules.EventMgr.emit(game.modules.ADEvent.ON_SUCCESS, { adID: 'a', type: 5 });
  game.until('the cards', () => game.player.assets.card > card);
  game.step(600);
  expect(game.text('PVEResult/plantLabel')).toBe(`+ ${game.player.assets.card}`);
  expect(game.find('PVEResult/adBtn').live).toBe(false);
  game.tap('PVEResult/btns/okBtn');
  game.untilOpen('UIMain');
  game.step(200);
  // Read twice, six seconds apart: the server's balance has already grown at the first reading,
  // but the chest must not count the cards yet.
  const counts = [game.text('cardBox/progress')];
  game.step(6000);
  counts.push(game.text('cardBox/progress'));
  // The cards count once they have flown into the chest.
  expect(counts).toEqual(['0/30', `${game.player.assets.card}/30`]);
});

test("a co-op result shows what was added to it even if the server's answer is lost", () => {
  const { AdController, ADEvent, EventMgr } = game.modules;
  const watch = () => EventMgr.emit(ADEvent.ON_SUCCESS, { adID: 'a', type: 5 });
  const pay = () => AdController.send10689(5);
  // Cards owned beyond those on the label. If a claim adds 20 to both, the difference stays the
  // same, so comparing it before and after shows that the label kept up. It needn't be 0: in the
  // second round the balance still holds the first round's cards.
  const rest = () => game.player.assets.card - Number(game.text('PVEResult/plantLabel').slice(1));
  gain(game.player, { diamond: 10 });
  for (const claim of [watch, pay]) {
    end(BATTLE_TYPE_COORDINATION, 'UIResultPVE');
    const before = rest();
    loseAnswer(game.network);
    claim();
    game.step(600);
    expect([rest(), game.find('PVEResult/adBtn').live]).toEqual([before, false]);
    // The text says that the reward doesn't exist. A player whose claim was paid must not read
    // that just because the answer was lost.
    expect(game.words(game.find('Canvas'))).not.toContain('奖励不存在');
    leaveResult(game);
  }
});

test('nothing remains of a battle that the server has lost, or of a result that was left', async () => {
  const { UIID, uiManager } = game.modules;
  enterCoop();
  uiManager.open(UIID.UIBossRepressView);
  game.untilOpen('UIBossRepressView');
  await game.restartServer();
  game.until('the main view', () => isHome(game));

  end(BATTLE_TYPE_COORDINATION, 'UIResultPVE');
  slowDown(game, 'ui/prefabs/hurtCalc/', 1500);
  uiManager.open(UIID.UIHurtCalcView);
  // Leaves the result while the damage view is still loading. The 5 seconds further down outlast
  // that loading, so a view that came late would keep `isHome` from being true.
  game.tap('PVEResult/okBtn');
  game.step(500);
  expect(game.views()).toContain('UIMain');
  game.step(5000);
  expect(isHome(game)).toBe(true);
});

test('after the last co-op entry there are ways to get more; a refused search ends', () => {
  const { assets } = game.player;
  assets.co_times = 1;
  const terms = { fight: fightOf(game.server, BATTLE_TYPE_COORDINATION) };
  end(BATTLE_TYPE_COORDINATION, 'UIResultPVE', terms);
  leaveResult(game);
  expect(game.words(game.find('teamNode/teamCDNode'))).toContain('20');
  // The client isn't told.
  assets.co_times = 5;
  game.player.send(SC10302.of({ asset: assets }));
  sendUnlocks(game.player);
  game.passMilestone();
  // Changed on the server alone, after the client was sent 5. The client therefore still starts a
  // search, and the server refuses it.
  assets.co_times = 0;
  game.tap('teamNode/startBtn');
  game.untilOpen('UIFightMatchView');
  game.step(1500);
  expect(isHome(game)).toBe(true);
  expect(game.find('FightMain/fightUI').opacity).toBe(255);
});

test('a tap shows the whole result at once', () => {
  fight(BATTLE_TYPE_AGAINST);
  game.untilOpen('UIResultPVP');
  // Early enough that the entrance is still running; the tap must bring the buttons to full size
  // within 400 ms.
  game.step(700);
  game.tap('PVPResult');
  game.step(400);
  expect(game.find('PVPResult/btns').scale).toBe(1);
  leaveResult(game);
});

test('gains that arrive while the result is being read show on the main view', () => {
  end(BATTLE_TYPE_COORDINATION, 'UIResultPVE');
  gain(game.player, { gold: 1234, diamond: 5 });
  leaveResult(game);
  const { gold, diamond } = game.player.assets;
  const shown = ['gold', 'diamond'].map((name) => game.text(`Main/${name}/num`));
  expect(shown).toEqual([gold, diamond].map(grouped));
});

test('a dungeon has no opponent and no victory, and a video after it pays at once, too', () => {
  game.pass(5 * 3_600_000);
  end(BATTLE_TYPE_CHAIN, 'UIResultPVP');
  const words = game.words(game.find('PVPResult')).join();
  // The words mean final damage, victory and defeat.
  expect([words.includes('最终伤害'), words.includes('胜利'), words.includes('失败')]).toEqual([
    true,
    false,
    false,
  ]);
  game.tap('PVPResult/btns/hurtBtn');
  game.untilOpen('UIHurtCalcView');
  const others = ['PVPResult/loseFlagNode', 'PVPResult/vsNode', 'HurtCalcView/other'];
  expect(others.map((name) => game.find(name).live)).toEqual([false, false, false]);
  game.modules.uiManager.close(game.modules.UIID.UIHurtCalcView);
  game.step(300);
  const { gold } = game.player.assets;
  game.tap('PVPResult/moreBtn');
  game.step(3000);
  expect(game.player.assets.gold - gold).toBe(bonus());
  // Nothing has tapped the way out: after the video, the result leads to the main view by itself.
  expect(game.views()).toContain('UIMain');
});

test('checking the damage right after a video is not interrupted', () => {
  game.pass(5 * 3_600_000);
  end(BATTLE_TYPE_AGAINST, 'UIResultPVP');
  game.tap('PVPResult/moreBtn');
  // The video has been watched, but the result hasn't left for the main view yet. Opening the
  // damage view now must stop that, so it is still there 3 seconds later.
  game.step(600);
  game.tap('PVPResult/btns/hurtBtn');
  game.step(3000);
  expect(game.views()).toContain('UIHurtCalcView');
  game.tap('HurtCalcView/closeNode');
  leaveResult(game);
});

test('a victory without room for its chest says so', () => {
  const says = () => game.words(game.find('Canvas')).includes('宝箱位已满');
  for (let wins = 0; !says(); wins++) {
    // Ends the loop with a failure if six victories haven't filled the places for chests.
    expect(wins).toBeLessThan(6);
    end(BATTLE_TYPE_AGAINST, 'UIResultPVP');
    for (const ms of [3000, 1000]) {
      game.tap('PVPResult/btns/okBtn');
      game.step(ms);
    }
  }
});

test('a stage of the adventure shows all its rewards', () => {
  enterMode(game, adventure(5));
  game.step(500);
  battleOf(game).winners = [sideOf(game)];
  game.untilOpen('UIRiskResult');
  game.step(1000);
  expect(game.words(game.find('awardNode'))).toEqual(['x80', 'x10', 'x10']);
  leaveResult(game);
});

test('a result that cannot be loaded leads to the main view', () => {
  const { resources } = game.modules;
  const path = 'ui/prefabs/result/RiskResult';
  // Keeps the real entries, because the next line that installs something replaces them with a
  // loader that throws.
  const whole = [...resources.entries()].filter((entry) => entry.path === path);
  const load = () => {
    throw new Error('No such file');
  };
  resources.install([{ kind: 'prefab', path, load }]);
  enterMode(game, adventure(1));
  game.step(500);
  battleOf(game).winners = [];
  game.untilOpen('UIMain');
  resources.install(whole);
  expect(game.modules.assetsMgr.getMapNode()).toBeNull();
});

test.each(['ADResultItem', 'StrengThenItem'])(
  'a versus result leads on even without its %s',
  (cell) => {
    const giveBack = withhold(game, `ui/prefabs/result/${cell}`);
    fight(BATTLE_TYPE_AGAINST);
    // Bounded, so a result that gets stuck fails the check at the end instead of looping forever.
    for (let taps = 0; taps < 20 && !isHome(game); taps++) {
      game.step(1000);
      answerResult(game);
    }
    giveBack();
    expect(isHome(game)).toBe(true);
  },
);

test('a chest whose contents cannot be shown lists them as text, and leaves the screen free', () => {
  const giveBack = withhold(game, 'ui/prefabs/box/GainItem');
  openBox(game.player, 1005);
  game.until('the message', () => game.words(game.find('Canvas/Message')).length > 0);
  giveBack();
  // Gold comes first, and further gains follow after commas, as in `金币 x120, … x3`.
  expect(game.text('Canvas/Message')).toMatch(/^金币 x\d+, .* x\d+$/);
  expect(isHome(game)).toBe(true);
});
