/*
 * Plays a season through client and server together: the road of trophies, the medal pass, the
 * wheel and the daily videos. Some tests call the client's controllers, others tap its nodes; in
 * both, stepping the game lets requests, answers and animations happen before a result is read.
 * The current game is shared by the tests and the two helpers that read rewards and mails, and
 * gets replaced before each test, once also within one. Rewards are checked by comparing balances
 * around a claim, often a repeated one, and season ends by restarting the server with days gone
 * by.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { plantsOf } from '../../../assets/data/plants';
import { LEGENDARY } from '../../../assets/data/prizes';
import { gain } from '../../../server/assets';
import { neighboursOf } from '../../../server/battle/neighbours';
import { type Deed, did } from '../../../server/deeds';
import { deliver } from '../../../server/features/market/charge';
import { befriend } from '../../../server/features/people/friendBooks';
import { addCards } from '../../../server/garden';
import { addCard } from '../../../server/privileges';
import { MatchType } from '../../../src/proto/codes';
import { Game } from '../../game/Game';

const DAY = 86_400_000;

const battle: Deed = {
  kind: 'battle',
  type: MatchType.BATTLE_TYPE_AGAINST,
  won: true,
  rounds: 3,
  bosses: 2,
  score: 0,
  others: [],
};

let game: Game;
beforeEach(async () => {
  game = await Game.enter();
});

// A fixed Math.random would otherwise carry over into the next test.
afterEach(() => {
  vi.restoreAllMocks();
});

/** The state of the steps' lanes, from the first on. */
const lanes = (steps: number) =>
  game.modules.IntegralModel.getAwardArr()
    .slice(0, steps)
    .map(({ gain }) => gain.map(({ status }) => status).join(''));

/** The attachments of a mail, by the start of its subject. */
const giftOf = (subject: string) =>
  [...game.modules.EmailModel.emailDate.values()]
    .filter((mail) => mail.subject.startsWith(subject))
    .flatMap(({ attach }) => attach.bid_num.map(({ bid, num }) => [bid, num]));

test("trophies reach steps, whose rewards are claimed once; a new season starts above the road's floor", async () => {
  // In the strings from lanes, each digit is the status of one lane of a step: 0 isn't available,
  // 1 can be claimed, 2 has been claimed. The first digit is the free lane, the second the VIP
  // lane.
  const { IntegralController, IntegralModel } = game.modules;
  // Everybody starts in the second tier.
  expect(lanes(2)).toEqual(['100', '000']);
  // With the 50 trophies that a player starts with, this makes 110: past the step at 100, short of
  // the one at 115.
  gain(game.player, { score: 60 });
  game.step(2000);
  expect(lanes(3)).toEqual(['100', '100', '000']);
  const [, second] = IntegralModel.getAwardArr();
  const id = second?.gain[0]?.id ?? 0;
  const { gold } = game.player.assets;
  // Two claims go out before the first answer, a third after it; together they may pay the 200
  // gold once.
  IntegralController.send10601(id);
  IntegralController.send10601(id);
  game.step(300);
  IntegralController.send10601(id);
  // The VIP lane isn't open to this player.
  IntegralController.send10601(second?.gain[1]?.id ?? 0);
  game.step(300);
  expect([lanes(2), game.player.assets.gold - gold]).toEqual([['100', '200'], 200]);
  addCard(game.player, 'vip');
  game.step(300);
  expect(lanes(2)).toEqual(['110', '210']);

  gain(game.player, { score: 3000 });
  game.step(2000);
  // This step lies above 2,650, where the next season starts, so the new season wipes its claim,
  // while the two lowest steps keep their state.
  const top = () => IntegralModel.getAwardArr().find(({ score }) => score === 2750)?.gain[0];
  IntegralController.send10601(top()?.id ?? 0);
  game.step(300);
  expect(top()?.status).toBe(2);
  // The loop takes the last neighbour, or none if there are none. As a friend, it shows whether
  // other players' trophies are cut as well: 4,000 become 2,650.
  for (const neighbour of neighboursOf(game.server).slice(-1)) {
    neighbour.assets.score = 4000;
    befriend(game.player, neighbour);
  }
  await game.restartServer(28 * DAY);
  game.step(10_000);
  const friends = [...game.modules.FriendModel.friendDate.values()];
  expect(friends.map(({ score }) => score)).toEqual([2650]);
  expect([game.player.assets.score, game.modules.RoleModel.asset.score]).toEqual([2650, 2650]);
  expect([top()?.status, lanes(2)]).toEqual([0, ['110', '210']]);
  const mails = [...game.modules.EmailModel.emailDate.values()];
  const end = mails.find(({ subject }) => subject === '赛季结束')?.content;
  // The mail names the trophies before and after: 50 + 60 + 3,000 = 3,110, cut to 2,650.
  expect(end).toMatch(/玫瑰II，共有3,110个奖杯.*2,650/);
  // The unclaimed rewards: the VIP lane, and three more steps.
  expect(giftOf('赛季奖励')).toEqual([
    [2, 1420],
    [7000, 30],
    [expect.any(Number), 24],
    [21, 2],
  ]);
});

test('medals open the levels of the pass; time and the privilege open more', async () => {
  const { BossBoxController, BossBoxModel } = game.modules;
  const levels = (...numbers: number[]) =>
    numbers.map((lev) =>
      BossBoxModel.getBossBoxByScore(lev)
        ?.gain.map(({ status }) => status)
        .join(''),
    );
  // Comes before any medal is there and has to be refused: level 1 can still be claimed below.
  BossBoxController.send16302(0, 1);
  game.step(300);
  // Five medals make a level, so 154 reach level 30 with 4 to spare. Levels from 26 on still wait
  // for their day, which is why 26 reads '00' although it has been reached.
  gain(game.player, { score: 300, boss_medal: 154 });
  game.step(1000);
  BossBoxController.send16300();
  game.step(300);
  // It is the season's 15th day.
  expect([BossBoxModel.getLockLev(), levels(1, 25, 26, 31)]).toEqual([
    26,
    ['10', '10', '00', '00'],
  ]);
  const keys = game.player.assets.sliver_key;
  // The repeated claim pays no second key, and lane 1 is closed without the privilege, hence '20'.
  for (const lane of [0, 0, 1]) BossBoxController.send16302(lane, 5);
  game.step(300);
  expect([levels(5), game.player.assets.sliver_key - keys]).toEqual([['20'], 1]);
  const diamonds = game.player.assets.diamond;
  // Just the level after the current one is for sale: the first 31 is bought for 60 diamonds,
  // while its repetition, the leap to 33 and the level already reached cost nothing. The 4 spare
  // medals are kept.
  for (const level of [31, 31, 33, 30]) BossBoxController.send16303(level);
  game.step(300);
  // Bought levels are available at once.
  expect(levels(30, 31)).toEqual(['00', '10']);
  expect([BossBoxModel.progress, diamonds - game.player.assets.diamond]).toEqual([
    { level: 31, gained: 4, needed: 5 },
    60,
  ]);
  // These four hours reach into the next day, which unlocks level 26.
  game.pass(4 * 3_600_000);
  game.step(300);
  expect([BossBoxModel.getLockLev(), levels(26)]).toEqual([27, ['10']]);
  await game.restartServer(13 * DAY);
  game.step(10_000);
  expect([BossBoxModel.num, levels(5, 26)]).toEqual([0, ['00', '00']]);
  // All free rewards up to level 31, except the keys of level 5.
  expect(Object.fromEntries(giftOf('皇家令牌'))).toMatchObject({ 1: 120, 2: 2400, 22: 2, 6000: 6 });
});

test('each spin of the wheel pays once, whatever happens to the connection', async () => {
  const { DialController, DialModel, EventMgr } = game.modules;
  const { DialEvent } = await import('../../../src/features/events/dial/DialEvent');
  // As if somebody were watching the wheel turn.
  EventMgr.on(DialEvent.DIAL_WINNING, () => DialModel.setWinning(true));
  gain(game.player, { score: 300 });
  game.step(1000);
  DialController.send13300();
  game.step(300);
  const wheel = DialModel.getDialData();
  // A set drops repeated numbers, so 12 means twelve slots that can be told apart.
  expect(new Set(wheel?.gain.map(({ index }) => index)).size).toBe(12);
  const held = () => JSON.stringify(game.player.assets);
  // The wheel's second slot holds gold.
  vi.spyOn(Math, 'random').mockReturnValue(0.1);
  const before = held();
  // A spin decides the prize but leaves it unpaid. The second request, sent before the prize is
  // collected, counts as the same spin: the counter below stands at 1.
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

  // The second spin has its price. The connection breaks before the wheel stops.
  const { diamond } = game.player.assets;
  DialController.send13301(0);
  game.step(300);
  expect(game.player.assets.diamond).toBe(diamond - 30);
  const paid = held();
  // Nobody collects this prize: it has to arrive by itself after the restart.
  await game.restartServer();
  game.step(10_000);
  expect(held()).not.toBe(paid);
  // Thirty diamonds are the price of one spin. Two spins are counted so far and four are tried
  // here, but the counter stops at the day's limit of 5.
  Object.assign(game.player.assets, { diamond: 30 });
  for (let draw = 0; draw < 4; draw++) {
    DialController.send13301(draw === 1 ? 0 : 1);
    game.step(300);
    DialController.send13302();
    game.step(300);
  }
  expect(DialModel.getDialCnt()).toBe(5);
});

test("the wheel's grand prize stays the same for players who need no more cards of its quality", () => {
  const { DialController, DialModel } = game.modules;
  for (const plant of plantsOf(LEGENDARY)) addCards(game.player, plant, 100_000);
  const prizes = Array.from({ length: 6 }, () => {
    // Asking again must not draw another prize, even though the player can't use more cards.
    DialController.send13300();
    game.step(100);
    return DialModel.getDialData()?.item_bid;
  });
  expect(new Set(prizes).size).toBe(1);
});

test('videos earn gold and boxes, limited per day and with pauses', () => {
  const { DailyWelfareModel, DailyWelfareController } = game.modules;
  const state = () => [DailyWelfareModel.getGoldTimes(), DailyWelfareModel.getCardTimes()];
  const { gold } = game.player.assets;
  // Seven rounds against a limit of five: in the last one, i is 6 and the counters stay at 5.
  for (let i = 0; i < 7; i++) {
    DailyWelfareController.send11305(1);
    DailyWelfareController.send11305(2);
    game.step(300);
    // Falls into the pause after the first video, so it must not count.
    DailyWelfareController.send11305(1);
    game.step(300);
    expect(state()).toEqual([Math.min(i + 1, 5), Math.min(i + 1, 5)]);
    // The silence ends the connection.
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

test('the wheel stops where the server has decided, and pays even if nobody waits for it', async () => {
  const { DialModel } = game.modules;
  gain(game.player, { score: 300 });
  game.step(3000);
  const held = () => JSON.stringify(game.player.assets);
  // The wheel's second slot holds gold.
  vi.spyOn(Math, 'random').mockReturnValue(0.1);
  const open = () => {
    game.tap('Main/FightMain/47');
    game.untilOpen('UIDial');
    game.step(1500);
  };
  // Returns while the wheel still turns, with the prize decided but unpaid; the callers choose
  // what interrupts it.
  const spin = () => {
    open();
    game.tap('DialView/dialBtn');
    game.step(300);
    expect(DialModel.getWinning()).toBe(true);
  };
  const before = held();
  spin();
  expect(held()).toBe(before);
  game.until('the wheel to stop', () => !DialModel.getWinning());
  // The slot's position in the list is also the number in its node's name, so this finds the slot
  // that has to be lit.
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

  // The window closes while the wheel is turning, or before the answer has arrived.
  for (const [luck, ms] of [
    [10, 300],
    [15, 0],
  ] as const) {
    // Each spin adds 5 to the luck, hence 10 and 15. With 0 ms, the window closes before the
    // answer is there; the prize has to be paid all the same.
    const former = held();
    open();
    game.tap('DialView/dialBtn');
    game.step(ms);
    uiManager.close(UIID.UIDial);
    game.step(300);
    expect([DialModel.getWinning(), DialModel.getLuckyNum()]).toEqual([false, luck]);
    expect(held()).not.toBe(former);
    game.step(3000);
  }

  // The game is closed while the wheel is turning.
  spin();
  // Worked out before the restart, while the prize is still unpaid. The slot holds gold, so its
  // number can be added to the balance.
  const prize = DialModel.getDialData()?.gain.find(({ index }) => index === DialModel.getWin());
  const paid = game.player.assets.gold + (prize?.num ?? 0);
  game = await game.restart();
  game.enter();
  game.tap('Main/FightMain/47');
  game.untilOpen('UIDial');
  game.step(1500);
  expect([game.text('DialView/cnt/num'), game.player.assets.gold]).toEqual(['1 / 5', paid]);

  // No video is offered for a spin that the player can't have.
  const { AdController, ChannelSDKClr, DialController, uiManager: views, UIID: ids } = game.modules;
  // Four spins are used, so this fifth one takes the last of the day.
  DialController.send13301(1);
  game.step(300);
  DialController.send13302();
  game.step(300);
  // The restart has replaced the client, so its own window manager is needed; the one from the
  // start of the test belongs to the former client.
  for (const view of [ids.UIPushGain, ids.UIDial]) views.close(view);
  const video = vi.spyOn(ChannelSDKClr, 'hasVideoAD').mockReturnValue(false);
  const watch = vi.spyOn(AdController, 'watchVideo');
  game.step(1000);
  game.tap('Main/FightMain/47');
  game.untilOpen('UIDial');
  game.step(1500);
  // The next one was still loading.
  const isOffered = () => game.find('DialView/dialBtn/content/adIcon').active;
  expect(isOffered()).toBe(false);
  video.mockReturnValue(true);
  game.step(1000);
  expect(isOffered()).toBe(true);
  // With no spin left, the tap has to end in a message, before a video is started.
  game.tap('DialView/dialBtn');
  game.step(300);
  expect([game.text('Canvas/Message'), watch.mock.calls]).toEqual(['抽奖次数不足', []]);
});

test('from the trophy to a claimed step of the road, and on to the rewards of a tier', () => {
  const { IntegralModel, uiManager, UIID } = game.modules;
  expect(game.text('IntegraldNode/tipLab')).toContain('领取');
  gain(game.player, { score: 60 });
  game.step(2500);
  expect(game.text('IntegraldNode/bar')).toBe('110 / 115');
  game.tap('IntegraldNode/trophy');
  game.untilOpen('UIIntegral');
  game.step(1000);
  const { gold } = game.player.assets;
  // Both steps reached show the same label, so after the first claim the second tap finds the
  // other one. The 200 gold come from the second step.
  game.tapText('领取');
  game.step(1000);
  game.tapText('领取');
  // A video would add to this reward.
  game.takeGains();
  expect([lanes(3), game.player.assets.gold - gold]).toEqual([['200', '200', '000'], 200]);
  expect(game.words(game.find('IntegralView/listView'))).not.toContain('领取');
  game.tap('IntegralView/gate');
  game.untilOpen('UIIntegralTip');
  expect(game.words(game.find('IntegralTipView'))).toContain('x3');
  game.tap('IntegralTipView/btnNode');
  game.step(300);
  game.tap('IntegralView/helpBtn');
  game.untilOpen('UIIntegralHelp');
  expect(game.text('IntegralHelpView/score')).toBe('110');
  uiManager.close(UIID.UIIntegralHelp);
  expect(IntegralModel.getNowScore()).toBe(110);
  // The VIP card isn't on sale yet.
  game.tapText('开通VIP卡');
  game.step(300);
  expect(game.text('Canvas/Message')).toContain('商店');
  expect(game.views()).toContain('UIIntegral');
});

test('VIP rewards left on the road show next to the trophy, even before a step without a VIP reward', () => {
  const { IntegralController, IntegralModel } = game.modules;
  gain(game.player, { score: 1000 });
  addCard(game.player, 'vip');
  game.step(1000);
  // Claims the free lane alone, so that the VIP rewards stay behind.
  for (const { gain } of IntegralModel.getAwardArr()) {
    if (gain[0]?.status === 1) IntegralController.send10601(gain[0].id);
    game.step(50);
  }
  game.step(1000);
  // The step that comes next has a reward in the free lane and none for VIPs, yet the mark for the
  // older VIP rewards has to show.
  expect(IntegralModel.getGainAward()?.gain.map(({ item }) => item.length)).toEqual([1, 0, 0]);
  expect(game.find('IntegraldNode/vip').active).toBe(true);
});

test('a small step shows the emblem of its tier or a reward, and the VIP reward', async () => {
  const { IntegralItemCP } = await import('../../../src/features/events/integral/IntegralItemCP');
  const { IntegralModel, uiManager, UIID } = game.modules;
  uiManager.open(UIID.UIIntegral);
  game.untilOpen('UIIntegral');
  const { resLoader } = await import('../../../src/core/resLoader');
  resLoader.loadRes('ui/prefabs/integral/IntegralItem', 'prefab');
  game.step(500);
  // One cell shows both steps in turn, so nothing of the first may remain when the second is set.
  const cell = IntegralItemCP.create(game.find('IntegralView'));
  const read = (place: number) => {
    const step = IntegralModel.getAwardArr()[place];
    if (step) cell.initArg(step);
    return game.words(cell.node);
  };
  expect([read(0), read(1)]).toEqual([
    ['领取', 'x3', '40'],
    ['x200', 'x200', '100'],
  ]);
});

test('after the whole road has been claimed, the trophy promises nothing more', () => {
  const { IntegralController, IntegralModel } = game.modules;
  const entry = game.find('IntegraldNode');
  const claim = (lane: number) => {
    for (const { gain } of IntegralModel.getAwardArr()) {
      if (gain[lane]?.id) IntegralController.send10601(gain[lane].id);
      game.step(50);
    }
    game.step(1000);
  };
  addCard(game.player, 'vip');
  gain(game.player, { score: 6000 });
  game.step(2000);
  claim(0);
  // Nor do the free rewards while some for VIPs are left.
  expect(game.text('IntegraldNode/tipLab')).toBe('点击奖杯领取段位奖励');
  expect([entry.find('general')?.live, entry.find('vip')?.live]).toEqual([false, true]);
  claim(1);
  expect([entry.find('tipLab')?.live, entry.find('stump')?.live]).toEqual([false, false]);
});

test('the medal pass can be claimed from the fight page', async () => {
  const { BossBoxModel } = game.modules;
  expect(game.find('FightTopNode/BossBox').live).toBe(false);
  // Eight medals make level 1 and 3 of the 5 for the next; the diamonds are just enough for one
  // level.
  gain(game.player, { score: 300, boss_medal: 8, diamond: 60 });
  did(game.player, battle);
  game.step(2000);
  game.tap('FightTopNode/BossBox');

  game.untilOpen('UIBossBox');
  game.step(1000);
  expect([game.text('BossBoxView/levelLab'), game.text('BossBoxView/bar')]).toEqual(['1', '3 / 5']);
  const { gold, diamond } = game.player.assets;
  game.tapText('领取');
  game.step(1000);
  game.tapText('2级');
  game.untilOpen('UICostTip');
  game.tap('CostTip/confirmBtn');
  game.step(500);
  const { assets } = game.player;
  expect([assets.gold - gold, diamond - assets.diamond]).toEqual([300, 60]);
  expect([BossBoxModel.progress, game.text('BossBoxView/levelLab')]).toEqual([
    { level: 2, gained: 3, needed: 5 },
    '2',
  ]);

  // Level 2, just bought, waits for its claim. The pass adds the second lane of levels 1 and 2,
  // which makes three, and lifts the wait for later levels.
  expect(BossBoxModel.getGainNum()).toBe(1);
  game.tap('BossBoxView/buyBtn');
  game.untilOpen('UIBossBoxBuy');
  expect(game.text('BossBoxBuyView/buyBtn')).toBe('¥68');
  // The price is in hundredths: 6800 is the ¥68 on the button. Delivering the pass a second time
  // is refused.
  const order = { product: 'medalPass', pack: 0, price: 6800 };
  expect([deliver(game.player, order), deliver(game.player, order)]).toEqual([true, false]);
  game.step(500);
  expect([BossBoxModel.getGainNum(), BossBoxModel.getLockLev()]).toEqual([3, 0]);
  expect(game.text('Canvas/Message')).toBe('购买成功');

  // Medals beyond the last level have a value, too.
  gain(game.player, { boss_medal: 500 });
  await game.restartServer(14 * DAY);
  game.step(10_000);
  const mails = [...game.modules.EmailModel.emailDate.values()];
  const vault = mails.find(({ subject }) => subject.includes('皇家金库'));
  expect(vault?.attach.bid_num).toEqual([expect.objectContaining({ bid: 2, num: 3000 })]);
  expect(BossBoxModel.getPrivilege()).toBe(false);
});

test('the daily gifts pause after each one, and their entry shows when the next is ready', () => {
  const badge = () => game.find('DailyWelfareEntry/redPoint').live;
  const button = () => game.text('DailyWelfare/freeCoinBtn/content/label');
  game.tap('FightMain/DailyWelfareEntry');
  game.untilOpen('UIDaily');
  const { gold } = game.player.assets;
  game.tap('DailyWelfare/freeCoinBtn');
  game.step(1000);
  expect([game.player.assets.gold - gold, button()]).toEqual([
    100,
    expect.stringMatching(/^下个视频 (10:00|09:5)/),
  ]);
  // The box holds more than cards.
  game.tap('DailyWelfare/freeCardBtn');
  game.untilOpen('UIBoxGain');
  game.modules.uiManager.close(game.modules.UIID.UIBoxGain);
  expect(badge()).toBe(false);
  // The contents of the next one can be viewed, but there is no button to open it.
  game.tap('DailyWelfare/boxIcon');
  game.untilOpen('UIBoxTip');
  expect(game.text('BoxTip/tip')).toMatch(/^下个视频/);
  expect(game.text('BoxTip/confirmNode')).toBe('确定');
  game.tap('BoxTip/confirmNode');
  // The client sits in the background for longer than the ten-minute pause, and has to catch up
  // once it is visible.
  game.client.time.hidden = true;
  game.step(605_000);
  game.client.time.hidden = false;
  game.step(2000);
  expect([badge(), button()]).toEqual([true, '领取']);
});
