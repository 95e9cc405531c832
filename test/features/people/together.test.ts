/*
 * Two clients play a social path from end to end: they become friends, one invites the other from
 * the chat to a co-op battle, and both fight it until they are home again. Nothing happens unless
 * time is stepped, so `until` polls a condition while it advances both games. The order matters:
 * the friendship must exist before a friend's team button can be tapped, and an invitation given
 * up early is tried before the one that is accepted.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { MatchType } from '../../../src/proto/codes';
import { act, answerResult, battleOf, isHome, seatOf } from '../../game/fighting';
import { Game } from '../../game/Game';
import { usual } from '../../game/playOn';
import { shortenBattles } from '../../game/shortBattles';
import { slowDown } from '../../game/withhold';

const MOST_MS = 120_000;

let rose: Game;
let basil: Game;

const step = (ms: number) => rose.stepBeside([basil], ms);

function until(what: string, isSo: () => boolean): void {
  // The condition is tested before any time passes. Only stepped time counts: the error comes
  // after 1,201 steps of 100 ms, when `waited` first exceeds 120,000.
  for (let waited = 0; !isSo(); waited += 100) {
    if (waited > MOST_MS)
      throw new Error(`Waited in vain for ${what}: ${rose.views()} | ${basil.views()}`);
    step(100);
  }
  // Views grow in after opening.
  step(500);
}

const opens = (game: Game, view: string) => until(view, () => game.views().includes(view));

function openFriends(game: Game): void {
  game.tap('Main/ui_friend');
  step(1000);
}

test('two players become friends, and one invites the other from the chat to a co-op battle', async () => {
  shortenBattles(MatchType.BATTLE_TYPE_COORDINATION, 'friend');
  rose = await Game.enter();
  basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  for (const game of [rose, basil]) {
    game.network.sockets.latency = 150;
    gain(game.player, { score: 500 });
  }
  step(2000);
  until(
    'the milestones',
    () => ![rose, basil].some((game) => game.views().includes('UIMilestone')),
  );

  openFriends(rose);
  rose.tapText('添加');
  opens(rose, 'UIFriendAddView');
  rose.type('editBox', basil.player.id);
  rose.tapText('查找');
  step(1000);
  rose.tap('FriendAddItem/addFriendBtn');
  step(1000);
  rose.modules.uiManager.close(rose.modules.UIID.UIFriendAddView);
  openFriends(basil);
  basil.tap('request/answers/agreeBtn');
  step(1000);

  // Nobody is invited if the chat is closed at once.
  rose.tap('FriendItem/teamBtn');
  // A plain loop instead of `until`, whose closing half second would keep the chat open longer
  // than this case allows.
  while (!rose.views().includes('UIChat')) step(50);
  rose.modules.uiManager.close(rose.modules.UIID.UIChat);
  step(3000);
  expect(basil.views()).not.toContain('UIChatInviteGame');

  // The chat's files load slowly: the invitation waits for them.
  slowDown(rose, 'ui/prefabs/chat', 2000);
  rose.tap('FriendItem/teamBtn');
  opens(basil, 'UIChatInviteGame');
  expect(rose.views()).toContain('UIChat');
  expect(rose.find('wait').live).toBe(true);
  // The connection breaks with the answer.
  basil.network.carry = (deliver, socket, message) => {
    deliver();
    if (message === 'CS12106') socket.close();
  };
  basil.tap('InviteGame/definelBtn');
  until('the battle', () => !!seatOf(rose)?.isHere && !!seatOf(basil)?.isHere);
  expect(battleOf(basil)).toBe(battleOf(rose));

  // The condition also plays: each poll lets both players act and then asks whether the battle is
  // over.
  until('its end', () => {
    for (const game of [rose, basil]) act(game);
    return battleOf(rose).isOver;
  });
  until('the garden', () => {
    for (const game of [rose, basil]) {
      // The last view in the list that isn't a message decides what is done. Views without an
      // entry in `usual` are left alone, as is an empty list.
      usual[game.views().findLast((view) => view !== 'UIMessage') ?? '']?.(game);
    }
    for (const game of [rose, basil]) answerResult(game);
    return [rose, basil].every(isHome);
  });
});
