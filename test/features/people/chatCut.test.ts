import { expect, test } from 'vitest';
import { neighboursOf } from '../../../server/battle/neighbours';
import { befriend } from '../../../server/features/people/friendBooks';
import { chatOf } from '../../../server/features/people/talks';
import { ChatChannel } from '../../../src/dataEnum/ChatEnum';
import { Game } from '../../game/Game';
import { cutLineEverywhere } from '../../game/lineCut';

const MOST_MS = 120_000;

test.each([
  ['the world', undefined],
  ['a friend', 0],
])('what is typed for %s is said once, wherever the line is cut', async (_, friend) => {
  const game = await Game.enter();
  const [neighbour] = neighboursOf(game.server);
  if (!neighbour) throw new Error('There are no neighbours');
  befriend(game.player, neighbour);
  const { modules } = game;
  const rid = friend === undefined ? undefined : neighbour.id;
  if (rid === undefined) game.tap('chat/clickNode');
  else modules.talkTo(neighbour);
  game.step(1000);
  game.network.sockets.latency = 20;

  const channel = rid === undefined ? ChatChannel.World : ChatChannel.Person;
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
    for (let waited = 0; heard(text) === 0; waited += 500) {
      if (waited > MOST_MS) throw new Error(`'${text}' is lost; open: ${game.views()}`);
      // Whatever nobody has heard stands in the field again.
      if (game.text('editBox/text') === text) game.tap('sendNode');
      game.step(500);
    }
    game.step(5000);
    expect([heard(text), game.text('editBox/text')]).toEqual([1, '']);
  });
  expect(games).toBeGreaterThan(3);
  if (rid !== undefined) expect(chatOf(game.player).talks.get(rid)?.unread).toBe(0);
});
