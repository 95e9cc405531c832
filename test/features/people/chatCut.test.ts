/*
 * Sends chat messages through the client's own text field while the line breaks, and checks that
 * each one arrives exactly once. A case first opens the chat of its channel, then hands
 * cutLineEverywhere two callbacks: one brings the network back to normal, the other types a
 * message and waits for it. One game serves all rounds of a case, so earlier messages stay in the
 * channel.
 */
import { expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { neighboursOf } from '../../../server/battle/neighbours';
import { befriend } from '../../../server/features/people/friendBooks';
import { talksOf } from '../../../server/features/people/talks';
import { found } from '../../../server/features/people/unionBooks';
import { gainSkinsByTrophies } from '../../../server/skins';
import { ChatChannel } from '../../../src/dataEnum/ChatEnum';
import { isHome } from '../../game/fighting';
import { Game } from '../../game/Game';
import { cutLineEverywhere } from '../../game/lineCut';
import { playOn } from '../../game/playOn';

const MOST_MS = 120_000;

/** The player's union, with its tab open. */
function openUnion(game: Game): void {
  gain(game.player, { score: 500 });
  gainSkinsByTrophies(game.player);
  found(game.player, 'Roses', { icon: 10_001, desc: '', isAudited: false, minLevel: 1 });
  game.server.enter(game.player);
  game.passMilestone();
  playOn(game, 'the garden', () => isHome(game));
  game.tap('Main/ui_friend');
  game.step(1000);
  game.tapText('公会');
}

test.each([
  ['the world', ChatChannel.World],
  ['a friend', ChatChannel.Person],
  ['the union', ChatChannel.Union],
])('a message for %s is sent once, wherever the connection breaks', async (_, channel) => {
  const game = await Game.enter();
  const [neighbour] = neighboursOf(game.server);
  if (!neighbour) throw new Error('There are no neighbours');
  befriend(game.player, neighbour);
  const { modules } = game;
  const rid = channel === ChatChannel.Person ? neighbour.id : undefined;
  if (rid !== undefined) modules.talkTo(neighbour);
  else if (channel === ChatChannel.World) {
    game.player.assets.max_score = 100;
    game.tap('chat/clickNode');
  } else openUnion(game);
  game.step(1000);
  game.network.sockets.latency = 20;

  // Counts by exact text, so a text must not repeat within a case. The round number in the message
  // ensures that.
  const heard = (text: string) =>
    modules.ChatModel.getChannelMsgs(channel, rid).filter(({ msg }) => msg === text).length;
  let round = 0;
  const start = () => {
    game.network.carry = (deliver) => deliver();
    game.step(3000);
    return game.network;
  };
  const games = cutLineEverywhere(start, () => {
    const text = `Hello for the ${++round}. time`;
    game.type('editBox', text);
    // The limit turns a lost message into an error that names the open windows, instead of an
    // endless loop.
    for (let waited = 0; heard(text) === 0; waited += 500) {
      if (waited > MOST_MS) throw new Error(`'${text}' is lost; open: ${game.views()}`);
      // An undelivered message returns to the field.
      if (game.text('editBox/text') === text) game.tap('sendNode');
      game.step(500);
    }
    // A duplicate may come later than the first copy, so five more seconds pass before counting.
    game.step(5000);
    expect([heard(text), game.text('editBox/text')]).toEqual([1, '']);
  });
  // Without this, a helper that ran the round just once would still pass.
  expect(games).toBeGreaterThan(3);
  if (rid !== undefined) expect(talksOf(game.player).get(rid)?.unread).toBe(0);
});
