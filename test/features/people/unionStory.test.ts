/*
 * Plays one long story with two game clients that share a clock: a union is founded, joined, used
 * for chat and building, brought to a goal by a battle, and left by removal. Each step acts in one
 * client and then waits until the same or the other client shows the result. The steps build on
 * each other's state, so their order matters. Both clients are module variables, which lets the
 * helpers advance and report them together.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { did } from '../../../server/deeds';
import { ChatChannel } from '../../../src/dataEnum/ChatEnum';
import { MatchType } from '../../../src/proto/codes';
import { answerResult, battleOf, isHome, seatOf } from '../../game/fighting';
import { Game } from '../../game/Game';
import { usual } from '../../game/playOn';

/**
 * This is time in the games, not on the wall. As until advances 200 ms at once, it gives up after
 * 1201 steps.
 */
const MOST_MS = 240_000;
/** The rounds required by the first step of the goal. */
const ROUNDS = 250;

let rose: Game;
let basil: Game;

const step = (ms: number) => rose.stepBeside([basil], ms);

/**
 * The condition is tested before the first step, so one that already holds costs just the final
 * 400 ms. On a timeout, the error lists the open views of both games, since either may be the one
 * that is stuck.
 */
function until(what: string, isSo: () => boolean): void {
  for (let waited = 0; !isSo(); waited += 200) {
    if (waited > MOST_MS) throw new Error(`Waited for ${what}: ${rose.views()} | ${basil.views()}`);
    step(200);
  }
  // Views grow in after opening.
  step(400);
}

const opens = (game: Game, view: string) => until(view, () => game.views().includes(view));
/**
 * The search covers all words under the canvas, not just the top view, so choose a text that isn't
 * on the screen beforehand.
 */
const says = (game: Game, text: string) =>
  until(text, () => game.words(game.find('Canvas')).join().includes(text));

/** Closes anything over the garden, such as a result or a gift. */
function clear(game: Game): void {
  // Both message views are passed over so that they don't hide the view below that has to be
  // answered. A view without an entry in usual is left open.
  const top = game.views().findLast((view) => view !== 'UIMessage' && view !== 'UIAnnounceMent');
  answerResult(game);
  usual[top ?? '']?.(game);
}

function toGarden(game: Game): void {
  // Closing one view can bring up another, so each round clears again before it asks whether the
  // garden is free.
  until('the garden', () => {
    clear(game);
    return isHome(game);
  });
}

function toFriends(game: Game): void {
  toGarden(game);
  game.tap('Main/ui_friend');
  step(1000);
}

function openUnion(game: Game): void {
  toFriends(game);
  game.tapText('公会');
  step(1000);
}

test('a union from its foundation to a goal reached by all; a removed member is out at once', async () => {
  rose = await Game.enter();
  basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  // The delay keeps answers from arriving within the same step. The 1000 gold are the start of the
  // sum checked after the building work.
  for (const game of [rose, basil]) {
    game.network.sockets.latency = 150;
    game.player.level = 6;
    gain(game.player, { score: 500, diamond: 400, gold: 1000 });
  }
  step(3000);

  openUnion(rose);
  // Neighbours use the player's language.
  expect(rose.text('UnionItem/heading/unionName')).toMatch(/\p{Script=Han}/u);
  rose.tap('panel1/plot/createNode');
  opens(rose, 'UIUnionCreate');
  rose.type('UnionCreate/editBox', 'Rose Garden');
  rose.tap('UnionCreate/audit/tog2');
  rose.tap('UnionCreate/confirmNode');
  says(rose, 'Rose Garden');

  openUnion(basil);
  basil.tap('panel1/panel/head/searchNode');
  opens(basil, 'UIUnionSearch');
  // A part of the name in lower case must be enough to find "Rose Garden".
  basil.type('UnionSearch/editBox', 'rose');
  basil.tap('UnionSearch/confirmNode');
  says(basil, 'Rose Garden');
  basil.tap('UnionSearch/listView/joinSprite');
  says(basil, '已申请');
  rose.tap('home/applyNode');
  opens(rose, 'UIUnionApply');
  rose.tap('UnionApplyItem/confirmNode');
  opens(basil, 'UIMain');
  until('the way in', () => basil.find('UnionMain/panel2').live);
  // Basil closes nothing himself: being accepted must take him out of the search. As a plain
  // member he has no letter box yet, which the promotion below relies on.
  expect(basil.views()).not.toContain('UIUnionSearch');
  expect(basil.find('home/applyNode').live).toBe(false);
  rose.modules.uiManager.close(rose.modules.UIID.UIUnionApply);

  // Markup and a number sign have to arrive as typed, neither removed nor interpreted.
  rose.type('panel2/editBox', 'Hello <b>#3');
  rose.tap('panel2/sendNode');
  const heard = () => basil.modules.ChatModel.getChannelMsgs(ChatChannel.Union);
  until('a word', () => heard().length > 0);
  expect(heard()).toMatchObject([{ msg: 'Hello <b>#3', from_id: rose.player.id }]);
  // The chat covers the garden since the last message.
  rose.tap('panel2/chatTop');
  step(1000);

  // A deputy answers requests, too.
  rose.tap('home/infoNode');
  opens(rose, 'UIUnionInfo');
  rose.tapText('…');
  opens(rose, 'UIUnionOption');
  rose.tap('UnionOption/deputy');
  until('the letter box', () => basil.find('home/applyNode').live);
  rose.modules.uiManager.close(rose.modules.UIID.UIUnionInfo);

  // She sees his building work live.
  for (const game of [rose, basil]) {
    game.tap('home/buildNode');
    opens(game, 'UIUnionBuild');
  }
  // Rose's view is read while Basil pays, so the change from 0 to 20 must reach her without
  // reopening it.
  const built = () => rose.words(rose.find('UnionBuild/proBar')).join();
  expect(built()).toBe('0/500');
  basil.tapText('300');
  until('the new bed', () => built() === '20/500');
  for (const { modules } of [rose, basil]) modules.uiManager.close(modules.UIID.UIUnionBuild);
  expect(basil.player.assets).toMatchObject({ gold: 1000 - 300 + 2000, union_coin: 25 });

  // They have fought side by side all week, and are one battle short.
  const type = MatchType.BATTLE_TYPE_COORDINATION;
  // Basil is credited with 249 rounds directly, so the battle that Rose starts next has to supply
  // the missing one.
  const fought = { type, won: false, rounds: ROUNDS - 1, bosses: 0, score: 0, others: [] };
  did(basil.player, { kind: 'battle', ...fought });
  rose.tapText('战斗');
  step(1000);
  rose.tap('teamNode/startBtn');
  until('the battle', () => !!seatOf(rose)?.isHere);
  // It ends in its first minute.
  step(500);
  // Writing the result into the battle's state saves playing it out. The next 3000 ms let the end
  // reach the clients.
  Object.assign(battleOf(rose), { time: 60_000, winners: [] });
  step(3000);
  toFriends(rose);
  until('the goal', () => basil.modules.UnionModel.targetCanTake(4));
  for (const game of [rose, basil]) {
    // The coins are read before the taps, because Basil already has some from building and the
    // reward of 60 comes on top.
    const { union_coin } = game.player.assets;
    game.tapText(`${ROUNDS}`);
    game.tapText(`${ROUNDS}`);
    until('the coins', () => game.player.assets.union_coin === union_coin + 60);
  }

  // Basil is busy with his union when he is removed.
  toGarden(basil);
  // The unsent text and the open shop make the removal hit a client in the middle of something.
  basil.type('panel2/editBox', 'See you all tomorrow!');
  basil.tap('home/shopNode');
  opens(basil, 'UIUnionShop');
  toGarden(rose);
  rose.tap('home/infoNode');
  opens(rose, 'UIUnionInfo');
  rose.tapText('…');
  opens(rose, 'UIUnionOption');
  rose.tap('UnionOption/kick');
  opens(rose, 'UINotify');
  rose.tap('Notify/confirmBtn');
  says(basil, '加入公会');
  // Being home shows that the shop was closed for him, and the empty list that the union's
  // messages are gone from his model.
  expect([isHome(basil), heard()]).toEqual([true, []]);
  expect(rose.words(rose.find('UnionInfo/figures')).at(-1)).toBe('1/20');
});
