/*
 * Plays one client among the server's neighbours and checks what they do of their own accord or in
 * answer: invite to a battle, accept a request, turn up in a search. Actions go through taps or
 * controller messages, and the results are read from the client's views and models or from the
 * server's books and lobby.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { lobbyOf } from '../../../server/battle/Lobby';
import { isHere, neighboursOf } from '../../../server/battle/neighbours';
import { booksOf } from '../../../server/features/people/friendBooks';
import { Game } from '../../game/Game';

const MINUTE_MS = 60_000;
const LONGEST_PAUSE = 31;

async function enter(): Promise<Game> {
  const game = await Game.enter();
  gain(game.player, { score: 500 });
  game.passMilestone();
  return game;
}

/** The client keeps playing, with few frames, until somebody invites the player. */
function awaitInvitation(game: Game, isSeen: () => boolean): void {
  // The pause is counted in passes of one minute. The check runs before a pass, so counts 0 to 30
  // go through and the 32nd look without an invitation fails.
  for (let minutes = 0; !isSeen(); minutes++) {
    expect(minutes).toBeLessThan(LONGEST_PAUSE);
    game.pass(MINUTE_MS);
    game.modules.RoomController.send12103();
    game.step(500);
  }
}

test('a neighbour occasionally suggests a battle, but waits until the player has closed a window', async () => {
  const game = await enter();
  Object.assign(game.server.trial, { undisturbed: false });
  const { ChatModel, uiManager, UIID } = game.modules;
  const isInvited = () => game.views().includes('UIChatInviteGame');
  awaitInvitation(game, isInvited);
  game.step(500);
  game.tap('InviteGame/cancelBtn');
  game.step(1000);
  expect(isInvited()).toBe(false);

  uiManager.open(UIID.UISetting);
  // With the settings open, the invitation waits in ChatModel.invitations and no window shows.
  // That is why this wait looks at the model and not at the views.
  awaitInvitation(game, () => ChatModel.invitations.length > 0);
  expect(isInvited()).toBe(false);
  uiManager.close(UIID.UISetting);
  game.untilOpen('UIChatInviteGame');
  // It has only just appeared, so this tap was meant for the button beneath.
  game.tap('InviteGame/definelBtn');
  game.step(500);
  expect(isInvited()).toBe(true);
  game.tap('InviteGame/definelBtn');
  game.until('the battle', () => !!lobbyOf(game.server).seatOf(game.player)?.isIn);
});

test('a neighbour accepts a friend request, even if the server was restarted meanwhile', async () => {
  const game = await enter();
  const neighbour = neighboursOf(game.server).find(isHere);
  if (!neighbour) throw new Error('Nobody is here');
  // The game is in Chinese.
  expect(neighbour.name).toMatch(/\p{Script=Han}/u);
  game.modules.FriendController.send11405(neighbour.id);
  game.step(500);
  // Proves that the request is still unanswered when the server restarts. Had it been accepted
  // already, the restart would test nothing.
  expect(booksOf(game.player).asked.size).toBe(1);
  await game.restartServer();
  game.step(15_000);
  expect(game.modules.FriendModel.checkHasFriend(neighbour.id)).toBe(true);
  expect(booksOf(game.player).asked.size).toBe(0);
});

test('a player who was found by their number is still there after a lost connection', async () => {
  const game = await enter();
  const neighbour = [...neighboursOf(game.server)].at(-1);
  game.tap('Main/ui_friend');
  game.step(1000);
  game.tapText('添加');
  game.untilOpen('UIFriendAddView');
  game.type('editBox', neighbour?.id ?? '');
  game.tapText('查找');
  game.step(500);
  // The search result is on screen when the line drops. The three seconds let the client recover
  // before the button is tapped, and the request must then reach the server's books.
  game.network.sockets.connections.at(-1)?.drop();
  game.step(3000);
  game.tap('FriendAddItem/addFriendBtn');
  game.step(500);
  expect([...booksOf(game.player).asked]).toEqual([neighbour?.id]);
});
