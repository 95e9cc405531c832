/*
 * Ends battles of several kinds with a made-up record and checks what the result views show and
 * where their buttons lead. `end` opens a battle, hands it the result message and lets three
 * seconds pass; the tests then read the visible labels with `texts` and press buttons with `tap`,
 * which waits four more seconds for the views to settle. The role, the events and the views are
 * shared by the whole module, so `end` sets the role anew for each battle.
 */
import { expect, test } from 'vitest';
import { Label } from '../../../engine';
import { tapNode } from '../../../engine/testing';
import { EventMgr } from '../../../src/core/EventMgr';
import { resLoader } from '../../../src/core/resLoader';
import { gameConsole } from '../../../src/development/gameConsole';
import { RoleModel } from '../../../src/features/account/role/RoleModel';
import type { EndRole } from '../../../src/features/battle/result/EndRole';
import { AdEvent } from '../../../src/features/gains/ad/AdEvent';
import { assetsMgr } from '../../../src/fight';
import { SC10220, type Some } from '../../../src/proto/ProtoMessages';
import { MatchType } from '../../../src/proto/ProtoVO';
import { TOO_SOON } from '../../../src/rules/battleKinds';
import { UIID } from '../../../src/ui/UIID';
import { uiManager } from '../../../src/ui/uiManager';
import { OTHER, OWN } from '../../fight/battleMessage';
import { type Battle, openBattle } from '../../fight/openBattle';

const {
  BATTLE_TYPE_AGAINST,
  BATTLE_TYPE_COMPETITION,
  BATTLE_TYPE_COORDINATION,
  BATTLE_TYPE_ADVENTURE,
} = MatchType;
const [GOLD, SCORE, WIN, MEDAL] = [2, 4, 9, 27];
/**
 * The score adds up to 30 + 5 = 35 and the gold to 70. The order here differs from that on the
 * screen, where score comes before gold, and the medals have no place in the reward rows.
 */
const VICTORY: Some<EndRole> = {
  is_win: 1,
  con_win: 3,
  normal: [
    { code: SCORE, value: 30 },
    { code: MEDAL, value: 2 },
    { code: GOLD, value: 70 },
  ],
  combo: [{ code: SCORE, value: 5 }],
};

/** A battle that has just ended with this record for the player. */
async function end(own: Some<EndRole>, type = BATTLE_TYPE_AGAINST): Promise<Battle> {
  const battle = await openBattle({ type, risk_id: 4 });
  RoleModel.name = 'Rosemary';
  RoleModel.danLev = 0;
  // Normally loaded on the way into the game.
  resLoader.loadArray(['ui/prefabs/common/', 'ui/prefabs/plant/PlantItem']);
  battle.step(100);
  uiManager.open(UIID.UIMain);
  battle.step(100);
  uiManager.close(UIID.UIMain);
  // The test's own record is spread last, so it can replace these defaults.
  const mine = { role_id: OWN, score: 1085, win: 57, loss: 43, ...own };
  const other = { role_id: OTHER, is_win: own.is_win ? 0 : 1 };
  // An adventure has no opponent, so its message carries one role; otherwise the other side gets
  // the opposite outcome.
  const isAlone = type === BATTLE_TYPE_ADVENTURE;
  battle.receive(SC10220.of({ roles: isAlone ? [mine] : [mine, other] }));
  battle.step(3000);
  // Drops what was sent on the way here, so that `sent` later holds just what the test itself
  // caused.
  battle.takeSent();
  return battle;
}

function tap(battle: Battle, path: string): void {
  tapNode(gameConsole.find(path));
  battle.step(4000);
}

const texts = (path: string) => {
  const labels = gameConsole.find(path).getComponentsInChildren(Label);
  // Labels on hidden nodes are left out, which lets the tests compare whole lists with what a
  // player would see.
  return labels.filter(({ node }) => node.live).map(({ text }) => text);
};

test('a victory shows both players, then the rewards, then the main view', async () => {
  const battle = await end(VICTORY);
  const panel = texts('PVPResult/winFlagNode');
  expect(panel).toEqual(expect.arrayContaining(['胜利！', 'Player 1', '1,085', '+35', '56%', '2']));
  tap(battle, 'PVPResult/okBtn');
  // Each column is one kind of reward and the last row is its sum: 30 + 5 + 0 = 35 and 70 + 0 + 0
  // = 70. The x3 comes from `con_win`.
  expect(['normal', 'combo', 'ads', 'total'].map((row) => texts(`resultNode/${row}`))).toEqual([
    ['+30', '+70', '+0'],
    ['+5', '+0', '+0', 'x3'],
    ['+0', '+0', '+0'],
    ['+35', '+70', '+0'],
  ]);
  // The battlefield outlives the first page; the second tap removes it.
  expect(assetsMgr.getMapNode()).not.toBeNull();
  tap(battle, 'PVPResult/okBtn');
  expect([gameConsole.views(), assetsMgr.getMapNode()]).toEqual([['UIMain'], null]);
});

test('each reward keeps its place, even without the others', async () => {
  // Gold alone still lands in the second place, and the empty places read +0.
  await end({ ...VICTORY, normal: [{ code: GOLD, value: 2 }], combo: [] });
  expect(texts('resultNode/normal')).toEqual(['+0', '+2', '+0']);
});

test("a video's reward is added to the others; one from an earlier battle changes nothing", async () => {
  const battle = await end(VICTORY);
  // No video has been asked for in this battle yet, so the event must neither open the reward page
  // nor change the 70 gold.
  EventMgr.emit(AdEvent.FIGHT_CD, 0);
  battle.step(4000);
  expect(gameConsole.find('resultNode').scaleX).toBe(0);
  expect(texts('PVPResult/winFlagNode')).toContain('+70');
  tap(battle, 'PVPResult/moreBtn');
  // The same event counts now, because the button was pressed first. It adds 56 gold, 70 + 56 =
  // 126, and leaves the score at 35.
  EventMgr.emit(AdEvent.FIGHT_CD, 0);
  battle.step(4000);
  expect(texts('PVPResult/winFlagNode')).toContain('+126');
  expect(texts('resultNode/total')).toEqual(['+35', '+126', '+0']);
});

test('a defeat shows ways to get stronger instead of rewards', async () => {
  const battle = await end({ is_win: 0, normal: [{ code: SCORE, value: -8 }] });
  expect(texts('PVPResult/winFlagNode')).toEqual(expect.arrayContaining(['失败', '-8']));
  tap(battle, 'PVPResult/okBtn');
  // Both panels stay in the scene, so their scale tells which one is shown: 0 is hidden, 1 is
  // visible.
  const shown = ['resultNode', 'StrengThen'].map((name) => gameConsole.find(name).scaleX);
  expect(shown).toEqual([0, 1]);
});

test('a victory without rewards says why, and one tap leads out', async () => {
  // The reason travels in the extra list as a value under the WIN code, and the note turns it into
  // a sentence about winning within 30 seconds.
  const battle = await end({ is_win: 1, extra: [{ code: WIN, value: TOO_SOON }] });
  expect(texts('PVPResult/note')).toEqual(['30秒内获胜，奖励减少']);
  tap(battle, 'PVPResult/okBtn');
  expect(gameConsole.views()).toEqual(['UIMain']);
});

test('after the arena one tap leads out, and no video is offered', async () => {
  const battle = await end(VICTORY, BATTLE_TYPE_COMPETITION);
  expect(gameConsole.find('PVPResult/moreBtn').live).toBe(false);
  tap(battle, 'PVPResult/okBtn');
  expect(gameConsole.views()).toEqual(['UIMain']);
});

test('partners see how far they got, and can check the damage before leaving the battle', async () => {
  const battle = await end({ is_win: 1, round: 17 }, BATTLE_TYPE_COORDINATION);
  // `flatMap` also passes an index, which `texts` ignores. The labels say that 17 rounds were
  // held, and show a reward although the record lists none.
  expect(['PVEResult/roundCountLabel', 'PVEResult/reward'].flatMap(texts)).toEqual([
    '坚守了17回合',
    '+ 153',
  ]);
  expect(texts('PVEResult/own')).toContain('Player 1');
  tap(battle, 'PVEResult/hurtBtn');
  expect(texts('HurtCalcView/own')).toEqual(expect.arrayContaining(['伤害占比：0.00%']));
  tap(battle, 'HurtCalcView/closeNode');
  tap(battle, 'PVEResult/okBtn');
  expect(gameConsole.views()).toEqual(['UIMain']);
});

test('an adventure shows its rewards after a victory, and ways to get stronger after a defeat', async () => {
  const rewards = [GOLD, SCORE, 10101].map((code) => ({ code, value: 5 }));
  const won = await end({ is_win: 1, normal: rewards }, BATTLE_TYPE_ADVENTURE);
  expect(gameConsole.find('awardNode').children).toHaveLength(3);
  expect(gameConsole.find('lossBtns').live).toBe(false);
  tap(won, 'RiskResult/winBtn');
  expect(gameConsole.views()).toEqual(['UIMain', 'UIRiskMain']);
  const lost = await end({ is_win: 0 }, BATTLE_TYPE_ADVENTURE);
  expect(['winNode', 'winBtn', 'strengThen'].map((name) => gameConsole.find(name).live)).toEqual([
    false,
    false,
    true,
  ]);
  // The button hides the choices and sends one request, whose index is the `risk_id` that `end`
  // gave the battle. They are still hidden after the 4 seconds of `tap` and are back 5 seconds
  // later.
  tap(lost, 'RiskResult/lossBtn1');
  expect(gameConsole.find('lossBtns').live).toBe(false);
  expect(lost.sent).toMatchObject([{ index: 4 }]);
  // No battle begins.
  lost.step(5000);
  expect(gameConsole.find('lossBtns').live).toBe(true);
});
