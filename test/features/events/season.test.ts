import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { gain } from '../../../server/assets';
import { addCard } from '../../../server/privileges';
import { Game } from '../../game/Game';

const DAY = 86_400_000;

let game: Game;
beforeEach(async () => {
  game = await Game.enter();
});

afterEach(() => {
  vi.restoreAllMocks();
});

/** How the lanes of the steps stand, from the first one on. */
const lanes = (steps: number) =>
  game.modules.IntegralModel.getAwardArr()
    .slice(0, steps)
    .map(({ gain }) => gain.map(({ status }) => status).join(''));

test('trophies reach steps, whose rewards are claimed once; a new season begins above its floor', async () => {
  const { IntegralController, IntegralModel } = game.modules;
  expect(lanes(2)).toEqual(['000', '000']);
  gain(game.player, { score: 60 });
  game.step(2000);
  expect(lanes(3)).toEqual(['100', '100', '000']);
  const [, second] = IntegralModel.getAwardArr();
  const id = second?.gain[0]?.id ?? 0;
  const { gold } = game.player.assets;
  IntegralController.send10601(id);
  IntegralController.send10601(id);
  game.step(300);
  IntegralController.send10601(id);
  // The lane for VIPs isn't his.
  IntegralController.send10601(second?.gain[1]?.id ?? 0);
  game.step(300);
  expect([lanes(2), game.player.assets.gold - gold]).toEqual([['100', '200'], 200]);
  addCard(game.player, 'vip');
  game.step(300);
  expect(lanes(2)).toEqual(['110', '210']);

  gain(game.player, { score: 3000 });
  game.step(2000);
  const top = () => IntegralModel.getAwardArr().find(({ score }) => score === 2750)?.gain[0];
  IntegralController.send10601(top()?.id ?? 0);
  game.step(300);
  expect(top()?.status).toBe(2);
  await game.restartServer(28 * DAY);
  game.step(10_000);
  expect([game.player.assets.score, game.modules.RoleModel.asset.score]).toEqual([2650, 2650]);
  expect([top()?.status, lanes(2)]).toEqual([0, ['110', '210']]);
});

test('medals open the levels of the pass; time and the privilege open more', async () => {
  const { BossBoxController, BossBoxModel } = game.modules;
  const levels = (...numbers: number[]) =>
    numbers.map((lev) =>
      BossBoxModel.getBossBoxByScore(lev)
        ?.gain.map(({ status }) => status)
        .join(''),
    );
  BossBoxController.send16302(0, 1);
  game.step(300);
  gain(game.player, { score: 300, boss_medal: 305 });
  game.step(1000);
  BossBoxController.send16300();
  game.step(300);
  // It is the season's 15th day.
  expect([BossBoxModel.getLockLev(), levels(1, 25, 26, 31)]).toEqual([
    26,
    ['10', '10', '00', '00'],
  ]);
  const keys = game.player.assets.sliver_key;
  for (const lane of [0, 0, 1]) BossBoxController.send16302(lane, 5);
  game.step(300);
  expect([levels(5), game.player.assets.sliver_key - keys]).toEqual([['20'], 1]);
  const diamonds = game.player.assets.diamond;
  for (const level of [31, 31, 33, 30]) BossBoxController.send16303(level);
  game.step(300);
  expect([BossBoxModel.progress, diamonds - game.player.assets.diamond]).toEqual([
    { level: 31, gained: 5, needed: 10 },
    60,
  ]);
  game.pass(4 * 3_600_000);
  game.step(300);
  expect([BossBoxModel.getLockLev(), levels(26)]).toEqual([27, ['10']]);
  await game.restartServer(13 * DAY);
  game.step(10_000);
  expect([BossBoxModel.num, levels(5, 26)]).toEqual([0, ['00', '00']]);
});

test('each draw of the wheel pays once, however the line stands', async () => {
  const { DialController, DialModel } = game.modules;
  gain(game.player, { score: 300 });
  game.step(1000);
  DialController.send13300();
  game.step(300);
  const wheel = DialModel.getDialData();
  expect(new Set(wheel?.gain.map(({ index }) => index)).size).toBe(12);
  const held = () => JSON.stringify(game.player.assets);
  // The second place of the wheel holds gold.
  vi.spyOn(Math, 'random').mockReturnValue(0.1);
  const before = held();
  DialController.send13301(0);
  game.step(300);
  DialController.send13301(0);
  game.step(300);
  expect([held(), DialModel.getWin() > 0]).toEqual([before, true]);
  DialController.send13302();
  game.step(300);
  const after = held();
  expect([after === before, DialModel.getLuckyNum(), DialModel.getDialCnt()]).toEqual([
    false,
    5,
    1,
  ]);
  DialController.send13302();
  game.step(300);
  expect(held()).toBe(after);

  // The second one has its price. The line is lost before the wheel stops.
  const { diamond } = game.player.assets;
  DialController.send13301(0);
  game.step(300);
  expect(game.player.assets.diamond).toBe(diamond - 30);
  const paid = held();
  await game.restartServer();
  game.step(10_000);
  expect(held()).not.toBe(paid);
  Object.assign(game.player.assets, { diamond: 30 });
  for (let draw = 0; draw < 4; draw++) {
    DialController.send13301(draw === 1 ? 0 : 1);
    game.step(300);
    DialController.send13302();
    game.step(300);
  }
  expect(DialModel.getDialCnt()).toBe(5);
});

test('videos bring gold and boxes, some each day and not too fast', () => {
  const { DailyWelfareModel, DailyWelfareController } = game.modules;
  const state = () => [DailyWelfareModel.getGoldTimes(), DailyWelfareModel.getCardTimes()];
  const { gold } = game.player.assets;
  for (let i = 0; i < 7; i++) {
    DailyWelfareController.send11305(1);
    DailyWelfareController.send11305(2);
    game.step(300);
    DailyWelfareController.send11305(1);
    game.step(300);
    expect(state()).toEqual([Math.min(i + 1, 5), Math.min(i + 1, 5)]);
    // Its silence ends the line.
    game.pass(601_000);
    game.step(5000);
  }
  expect(game.player.assets.gold).toBeGreaterThan(gold + 1500);
  game.pass(4 * 3_600_000);
  game.step(5000);
  DailyWelfareController.send11304();
  game.step(300);
  expect(state()).toEqual([0, 0]);
});

test('the wheel stops where the server has drawn, and pays also when nobody waits for it', () => {
  const { DialModel } = game.modules;
  gain(game.player, { score: 300 });
  game.step(3000);
  const held = () => JSON.stringify(game.player.assets);
  // The second place of the wheel holds gold.
  vi.spyOn(Math, 'random').mockReturnValue(0.1);
  const spin = () => {
    game.tap('Main/FightMain/47');
    game.untilOpen('UIDial');
    game.step(1500);
    game.tap('DialView/dialBtn');
    game.step(300);
    expect(DialModel.getWinning()).toBe(true);
  };
  const before = held();
  spin();
  expect(held()).toBe(before);
  game.until('the wheel to stop', () => !DialModel.getWinning());
  const place = DialModel.getDialData()?.gain.findIndex(
    ({ index }) => index === DialModel.getWin(),
  );
  expect(game.find(`DialView/itemNode/place${place}/DialItem/selectSp`).active).toBe(true);
  game.step(300);
  expect(held()).not.toBe(before);
  expect(game.text('DialView/cnt/num')).toBe('4 / 5');
  const { uiManager, UIID } = game.modules;
  for (const view of [UIID.UIPushGain, UIID.UIDial]) uiManager.close(view);
  game.step(1000);

  const second = held();
  spin();
  uiManager.close(UIID.UIDial);
  game.step(300);
  expect([DialModel.getWinning(), DialModel.getLuckyNum()]).toEqual([false, 10]);
  expect(held()).not.toBe(second);
});
