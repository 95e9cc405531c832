/*
 * Walks through the top menu, the settings, the choice of language and the gift codes, reading the
 * texts a player would see. Every test gets a new game. A restart replaces the game object, so the
 * helpers read it from the shared variable when they are called. Loading and web requests can be
 * failed or delayed, which lets the tests look at the time between a tap and its result.
 */
import { beforeEach, expect, test } from 'vitest';
import { type Mode, searched } from '../../../server/battle/modes';
import { MatchType } from '../../../src/proto/codes';
import { enterMode, seatOf } from '../../game/fighting';
import { Game } from '../../game/Game';
import { slowDown } from '../../game/withhold';

let game: Game;
beforeEach(async () => {
  game = await Game.enter();
});

async function comeBack(): Promise<void> {
  // The variable must be replaced before anything else is tapped, because the helpers would
  // otherwise act on the game that has ended.
  game = await game.restart();
  game.enter();
}

function openSettings(): void {
  game.tap('Main/topMenu');
  game.untilOpen('UIApplyBtnList');
  game.tap('ApplyBtnNode/settingBtn');
  game.untilOpen('UISetting');
}

/** The titles and buttons of the rows, as a player reads them. */
function rows(): Map<string, { button: string; tap(): void }> {
  const { tapNode } = game.modules;
  const list = game.find('SettingView/scrollView/content').children;
  return new Map(
    list.map((row) => {
      // The first text of a row is its title and the second its button; a row lacking one of them
      // gives an empty string.
      const [title = '', button = ''] = game.words(row);
      const tap = () => {
        const node = row.child('btn');
        if (node) tapNode(node);
        // Gives the row time to react. The map holds the texts from before the tap, so rows() has
        // to be called again to see the change.
        game.step(300);
      };
      return [title, { button, tap }];
    }),
  );
}

test('entries without a view are hidden; the others open theirs', () => {
  game.tap('Main/topMenu');
  game.untilOpen('UIApplyBtnList');
  const entries = game.find('ApplyBtnNode/win').children.filter(({ active }) => active);
  expect(entries.map(({ name }) => name)).toEqual([
    'noticeBtn',
    'updateBtn',
    'fightRankBtn',
    'teamRankBtn',
    'fightRecordBtn',
    'cdkNode',
    'mailBtn',
    'settingBtn',
  ]);
  game.tap('ApplyBtnNode/updateBtn');
  game.untilOpen('UIUpdateNotification');
  // Choosing an entry closes the list it was chosen from.
  expect(game.views()).not.toContain('UIApplyBtnList');
});

test('switches keep their state on the device', async () => {
  openSettings();
  const read = () => [...rows().values()].map(({ button }) => button);
  // From the top: music, sounds, language, gift code, battle helper and credits. The helper is the
  // one switch that starts switched off.
  expect(read()).toEqual(['开启', '开启', '简体中文', '礼包码', '关闭', '开发者']);
  // One switch goes off and one goes on, so that a restart which merely restored the defaults
  // would be noticed in both.
  for (const title of ['游戏音乐', '战斗辅助']) rows().get(title)?.tap();
  const changed = ['关闭', '开启', '简体中文', '礼包码', '开启', '开发者'];
  expect(read()).toEqual(changed);
  await comeBack();
  openSettings();
  expect(read()).toEqual(changed);
});

/** Only the main view is open again. */
const isFresh = () => !game.views().some((view) => /Load|Setting|Lang/.test(view));

/**
 * Picks a language from the list and confirms the question that follows. The change starts with
 * the last tap, so callers have to wait for its outcome themselves.
 */
function choose(language: string): void {
  game.untilOpen('UILang');
  game.tapText(language);
  game.untilOpen('UINotify');
  // The player reads the question, which has appeared under their finger.
  game.step(1000);
  game.tap('Notify/confirmBtn');
}

test('another language shows everywhere, and is kept after a restart', async () => {
  openSettings();
  rows().get('游戏语言')?.tap();
  choose('English');
  game.until('the main view', isFresh);
  // The new language begins with the notice and greeting of a fresh login, which cover the main
  // view until they are dismissed.
  game.untilOpen('UINoticeText');
  game.tap('NoticeTextView/confirmBtn');
  game.passGreeting();
  expect(game.text('Main/ui_shop')).toBe('Shop');
  openSettings();
  expect([...rows().keys()]).toEqual([
    'Music',
    'Sounds',
    'Language',
    'Gift code',
    'Battle helper',
    'Credits',
  ]);
  // Messages still show.
  game.tap('SettingView/closeNode');
  game.tap('Main/ui_shop');
  expect(game.text('Canvas/Message')).toMatch(/the shop/i);

  await comeBack();
  expect(game.text('Main/ui_shop')).toBe('Shop');
});

test('a language that cannot be loaded leaves the old one, and can be tried again', () => {
  const { resources } = game.modules;
  const texts = [...resources.entries()].filter(({ path }) => path === 'data/lang/en');
  // With instant switched off, the texts have to be fetched through the client's assets, where the
  // failure set below can strike.
  resources.install(texts.map((entry) => ({ ...entry, instant: false })));
  const { failures } = game.client.assets;
  failures['data/lang/en'] = new Error('lost');
  openSettings();
  rows().get('游戏语言')?.tap();
  choose('English');
  game.untilOpen('UINotify');
  game.step(1500);
  expect(game.text('Notify/desc')).toContain('请再次尝试');
  // With the obstacle gone, confirming the question is the second attempt, and it succeeds without
  // choosing the language again.
  delete failures['data/lang/en'];
  game.tap('Notify/confirmBtn');
  game.until('the main view', isFresh);
  game.step(1000);
  expect(game.text('Main/ui_shop')).toBe('Shop');
});

test('a language that loads slowly is waited for, but a battle comes first', () => {
  // Seven seconds are long enough to look at the loading view and to start a battle before the
  // texts arrive.
  slowDown(game, 'data/lang/', 7000);
  openSettings();
  rows().get('游戏语言')?.tap();
  choose('English');
  game.step(500);
  expect(game.views()).toContain('UILoad');
  expect(game.views()).not.toContain('UIMain');
  // A friend has accepted.
  enterMode(game, searched.get(MatchType.BATTLE_TYPE_AGAINST) as Mode);
  // The texts arrive within these ten seconds, in the middle of the battle. They must not bring
  // the main view back over it.
  game.step(10_000);
  expect(game.views()).toEqual(['UIMessage']);
  expect(seatOf(game)?.isHere).toBe(true);
});

test('gift codes: each works once, and refusals are explained', () => {
  game.tap('Main/topMenu');
  game.untilOpen('UIApplyBtnList');
  game.tap('ApplyBtnNode/cdkNode');
  game.untilOpen('UICDKEY');
  const { gold } = game.player.assets;
  // Case and outer spaces don't matter, so 'garden ' and 'GARDEN' are the same code and the second
  // is a repetition. The third contains & and =, and must reach the server as one unknown code
  // instead of a valid second parameter.
  const answers = ['garden ', 'GARDEN', 'ROSES&code=GARDEN', 'SPRING2020', 'TOMORROW', ''].map(
    (code) => {
      game.type('CDKEYView/editBox', code);
      game.tap('CDKEYView/sureBtn');
      game.untilOpen('UINotify');
      const answer = game.text('Notify/desc');
      game.tap('Notify/confirmBtn');
      game.step(200);
      // Only a success brings a reward, which has to be taken before the next code can be typed.
      if (answer === '兑换码使用成功') game.takeGains();
      return answer;
    },
  );
  expect(answers).toEqual([
    '兑换码使用成功',
    '你已经兑换过该礼包',
    '你输入的礼包码不存在',
    '你的礼包码已过期',
    '你的礼包码未到兑换时间',
    '礼包码不能为空',
  ]);
  // The reward is 1000 gold, and it was paid once although the code was entered twice.
  expect(game.player.assets.gold).toBe(gold + 1000);
  expect(game.views()).toContain('UICDKEY');
});

test('a gift code on a bad connection: a second tap sends nothing, and a failure is reported', () => {
  const { web } = game.network;
  game.tap('Main/topMenu');
  game.untilOpen('UIApplyBtnList');
  game.tap('ApplyBtnNode/cdkNode');
  game.untilOpen('UICDKEY');
  game.type('CDKEYView/editBox', 'TOMORROW');
  web.delay = 800;
  // The taps are 350 ms apart and the answer takes 800 ms, so the second tap falls into the
  // waiting time and the server sees one call.
  for (let i = 0; i < 2; i++) {
    game.tap('CDKEYView/sureBtn');
    game.step(350);
  }
  expect(web.calls.filter(({ address }) => address.includes('/gift?'))).toHaveLength(1);
  game.untilOpen('UINotify');
  game.tap('Notify/confirmBtn');
  game.step(500);
  // Longer than the client waits: it gives up after about 15 seconds.
  web.delay = 20_000;
  game.tap('CDKEYView/sureBtn');
  // The timeout surfaces as an error while the clock is stepped, and the player gets a message as
  // well.
  expect(() => game.step(15_100)).toThrow('xhr-on-timeout');
  expect(game.text('Message')).toContain('请检查您的网络');
  web.delay = 0;
  // After the failure the button must accept taps again, not go on waiting for the lost request.
  game.tap('CDKEYView/sureBtn');
  game.untilOpen('UINotify');
});
