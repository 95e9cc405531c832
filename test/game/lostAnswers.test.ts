/*
 * Loses the server's answer to a request that has already been carried out, and checks that the
 * player ends up as if it had arrived. Each request in the table is played twice from the same
 * prepared state, once undisturbed and once with the answer lost, and the screens and belongings
 * are compared. The last two tests listen to the message codes instead, to see whether the player
 * is told of a refusal. Every test calls enter first, since it builds the state they rely on.
 */
import { beforeAll, expect, test } from 'vitest';
import { gain } from '../../server/assets';
import { Code } from '../../server/Code';
import { did } from '../../server/deeds';
import { gardenOf } from '../../server/garden';
import { AdTypeEnum } from '../../src/dataEnum/AdEDataEnum';
import { MatchType } from '../../src/proto/codes';
import { rich } from '../../tools/players';
import { Game } from './Game';
import { loseAnswer } from './lineCut';
import { random } from './random';

let game: Game;

beforeAll(async () => {
  game = await Game.enter();
});

/** Enters the game with something to spend and to claim everywhere. */
async function enter(): Promise<void> {
  // The same seed at every entry makes both runs draw the same numbers. Otherwise the contents of
  // a chest could differ without any fault in the connection.
  Math.random = random(8);
  game = await Game.enterAnew(game);
  const { modules, player } = game;
  rich(player);
  // A negative gain takes away: a player with 3 co-op entries gets -3 and has none left.
  gain(player, { co_times: -player.assets.co_times, win: 1, boss_medal: 8 });
  for (const plant of gardenOf(player).plants.values()) plant.num = 1000;
  modules.PlantController.send10500();
  modules.AdController.send10607();
  const type = MatchType.BATTLE_TYPE_AGAINST;
  did(player, { kind: 'battle', type, won: true, rounds: 5, bosses: 2, score: 0, others: [] });
  // Whatever these bring by themselves comes with the next login.
  game.network.sockets.connections.at(-1)?.drop();
  game.step(3000);
  leaveAll();
}

/** Leaves every window, and whatever opens after it. */
function leaveAll(): void {
  const { uiManager, UIID } = game.modules;
  const { UIMain, UIMessage, UIAnnounceMent } = UIID;
  const lasting: readonly number[] = [UIMain, UIMessage, UIAnnounceMent];
  // Twenty rounds, one second apart, because closing one window can let the next one open.
  for (let ms = 0; ms < 20_000; ms += 1000) {
    // Loops over a copy, since closing a view may change the list.
    for (const { uiId } of [...uiManager.UIInfos]) {
      if (!lasting.includes(uiId)) uiManager.close(uiId);
    }
    game.step(1000);
  }
}

function tap(place: string): void {
  if (place.includes('/')) game.tap(place);
  else game.tapText(place);
  game.step(1500);
}

/**
 * A string keeps the values of this moment. The assets object itself changes in place, so
 * comparing it with itself later would show no difference.
 */
const owned = () => JSON.stringify(game.player.assets);

/** What the player reads, apart from times and the chat, and what they own. */
function state(): unknown {
  const { uiManager, UIID } = game.modules;
  for (const view of [UIID.UIPushGain, UIID.UIBoxGain, UIID.UIPlantUpgrade, UIID.UINotify]) {
    uiManager.close(view);
    game.step(1500);
  }
  // The main view is split into its children to leave out the chat; other views are kept whole.
  const parts = game.find('Canvas').children.flatMap((view) => {
    return view.name === 'Main' ? view.children.filter(({ name }) => name !== 'chat') : view;
  });
  const words = parts.flatMap((part) => game.words(part));
  // Words such as '12:05' are dropped, because the run with the lost answer takes a different
  // course in time.
  return [game.views(), words.filter((word) => !/\d:\d\d/.test(word)), owned()];
}

/** From the main screen on, by path or text. The last tap sends the request. */
const requests: readonly (readonly [what: string, ...taps: string[]])[] = [
  ['a daily task', 'Main/FightTopNode/taskBox', 'AdventureView/views/daily/TaskItem/takeBtn'],
  ['daily gold', 'Main/leftItemsNode/DailyWelfareEntry', 'DailyWelfare/freeCoinBtn'],
  ['a level of the pass', 'FightTopNode/BossBox', '领取'],
  ['a chest', 'FightMain/boxLayout/FightBox'],
  ['co-op entries', 'FightMain/teamNode/teamCDNode', 'Notify/confirmBtn'],
  ['a new win rate', 'Main/headNode', 'PersonalInfoView/resetWinNode', 'CostTip/confirmBtn'],
  ['goods of the day', 'Main/ui_shop', 'ShopDaily/ShopItem'],
  ['gold for diamonds', 'Main/assets/gold', 'ShopGold/ShopItem', 'Notify/confirmBtn'],
  ['a better plant', 'Main/ui_plant', 'PlantMain/PlantExpItem', 'PlantTip/upgradeBtn'],
];

test.each(requests)(
  'after the answer about %s is lost, the player sees and owns the same as otherwise',
  async (_, ...taps) => {
    const states: unknown[] = [];
    for (const isLost of [false, true]) {
      await enter();
      for (const place of taps.slice(0, -1)) tap(place);
      const before = owned();
      // Set up just before the last tap, because it swallows the next SC message, whichever
      // request that belongs to.
      if (isLost) loseAnswer(game.network);
      tap(taps.at(-1) ?? '');
      game.step(5000);
      states.push(state());
      // If the request did nothing in either run, the two states would be equal as well. This
      // makes sure it had an effect.
      expect(owned()).not.toBe(before);
    }
    expect(states[1]).toEqual(states[0]);
  },
);

/** The refusals that the player is told about from now on. */
function refusals(): number[] {
  const { EventMgr, MessageEvent } = game.modules;
  const codes: number[] = [];
  EventMgr.on(MessageEvent.MESSAGE_CODE, (code) => {
    // Only even codes are kept as refusals; odd ones are ignored.
    if (code % 2 === 0) codes.push(code);
  });
  return codes;
}

test('a video whose answer is lost brings its reward without a refusal', async () => {
  await enter();
  const { gold } = game.player.assets;
  tap('FightMain/17');
  const told = refusals();
  loseAnswer(game.network);
  tap('LoginWelfare/doubleGetNode');
  game.step(5000);
  expect(game.player.assets.gold).toBeGreaterThan(gold);
  expect(told).toEqual([]);
});

test('a video too many is refused aloud, even if the connection was lost while it played', async () => {
  await enter();
  const { ADEvent, EventMgr } = game.modules;
  const watch = () => {
    EventMgr.emit(ADEvent.ON_SUCCESS, { adID: 'a', type: AdTypeEnum.TEAM });
    game.step(3000);
    // Emptied after each video, so that a full stock of entries can't be the reason for a refusal.
    gain(game.player, { co_times: -game.player.assets.co_times });
  };
  const told = refusals();
  for (let videos = 0; videos < 5; videos++) watch();
  game.network.sockets.connections.at(-1)?.drop();
  watch();
  // The first five videos pass without a refusal, and the sixth, watched after the loss, brings
  // exactly one.
  expect(told).toEqual([Code.NO_VIDEOS_LEFT]);
});
