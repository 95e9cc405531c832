/*
 * Moves the server's clock to just before a day or a season ends and compares what open windows
 * show on both sides of that moment. Assets are given to the player directly on the server. The
 * order matters: pass jumps to one minute before the end, the windows are opened and read, and a
 * last step of a minute carries them across while they stay open.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { neighboursOf } from '../../../server/battle/neighbours';
import { MedalPass } from '../../../server/features/events/MedalPass';
import { deliver } from '../../../server/features/market/charge';
import { noteTeam } from '../../../server/features/people/coopTeams';
import { endOf } from '../../../server/periods';
import { Game } from '../../game/Game';

const MINUTE = 60_000;

test('at midnight, open windows show what the new day has opened', async () => {
  const game = await Game.enter();
  const { modules, player, server } = game;
  const { UIID, uiManager } = modules;
  gain(player, { score: 3000, boss_medal: 154 });
  // The pass has been claimed as far as the season's day allows.
  for (let level = 1; level <= 25; level++) new MedalPass(player).claim(0, level);
  deliver(player, { product: 'gemPack1', pack: 0, price: 600 });
  // The server counts in seconds, pass in milliseconds. The next two steps use 13 seconds of the
  // minute left, so the last step ends about 13 seconds into the new day.
  game.pass(1000 * (server.midnight - server.seconds) - MINUTE);
  // The silence ends the connection.
  game.step(10_000);
  const windows = [
    [UIID.UIBossBox, '离第26级奖励开放还有', '离第27级奖励开放还有'],
    [UIID.UIGrowthFund, '第1天,1,第2天,第3天', '第1天,1,第2天,1,第3天'],
    [UIID.UILoginWelfareWin, '第2天,x20,未达成', '第2天,x20,可领取'],
    [UIID.UIStarGift, '剩余0次', '剩余1次'],
  ] as const;
  for (const [view] of windows) uiManager.open(view);
  game.step(3000);
  // The join puts commas between the words, hence the commas in the expected texts.
  const read = (view: number) =>
    game.words(uiManager.getUI(view)?.node ?? game.find('Main')).join();
  for (const [view, before] of windows) expect(read(view)).toContain(before);
  game.step(MINUTE);
  for (const [view, , after] of windows) expect(read(view)).toContain(after);
});

test('windows open at the end of a season show the new one', async () => {
  const game = await Game.enter();
  const { modules, player, server } = game;
  gain(player, { score: 3000, boss_medal: 12 });
  const [partner] = neighboursOf(server);
  if (partner) noteTeam(player, partner, 99);
  game.pass(1000 * (endOf(server, 'season') - server.seconds) - MINUTE);
  // The silence ends the connection.
  game.step(10_000);
  // One gift and one draw are used up in the old season, so that 4 of 5 differs from the full 5 of
  // 5 afterwards.
  modules.DailyWelfareController.send11305(1);
  modules.DialController.send13301(0);
  game.step(500);
  modules.DialController.send13302();
  game.takeGains();

  const { UIID, uiManager } = modules;
  for (const view of [UIID.UIIntegral, UIID.UIBossBox, UIID.UIDial, UIID.UIDaily, UIID.UIRank]) {
    uiManager.open(view);
  }
  game.step(3000);
  const shown = () => ({
    time: game.text('IntegralView/timeLabel'),
    trophies: modules.IntegralModel.getNowScore(),
    level: game.text('BossBoxView/levelLab'),
    draws: game.text('DialView/cnt/num'),
    gifts: game.text('DailyWelfare/getGoldTimes'),
    rounds: game.text('RankView/season/rounds'),
  });
  expect(shown()).toEqual({
    time: expect.stringMatching(/^赛季倒计时: 00分钟\d\d秒$/),
    trophies: 3050,
    level: '2',
    draws: '4 / 5',
    gifts: '今日剩余次数： 4/5',
    rounds: '回合数99',
  });
  game.step(MINUTE);
  // Trophies fall from 3050 to 2650, not to zero, while the level and the rounds start again at 0.
  expect(shown()).toEqual({
    time: '赛季剩余:27天23小时',
    trophies: 2650,
    level: '0',
    draws: '5 / 5',
    gifts: '今日剩余次数： 5/5',
    rounds: '回合数0',
  });
});
