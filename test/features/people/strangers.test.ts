/*
 * Lets Basil send odd, oversized or forbidden messages and checks what reaches Rosemary and which
 * codes his client reports. Both games and the list of codes are created once and shared, so the
 * tests depend on their order: a test has to leave the two without a friendship or a block that
 * would disturb the next.
 */
import { beforeAll, expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { Code } from '../../../server/Code';
import { befriend, booksOf, part } from '../../../server/features/people/friendBooks';
import { MessageEvent } from '../../../src/core/MessageEvent';
import { ChatChannel, ChatMsgType } from '../../../src/dataEnum/ChatEnum';
import { Game } from '../../game/Game';

let rose: Game;
let basil: Game;
/** What Basil's client has told him. */
const told: unknown[] = [];

beforeAll(async () => {
  rose = await Game.enter();
  basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  for (const game of [rose, basil]) gain(game.player, { score: 500 });
  step(8000);
  basil.modules.EventMgr.on(MessageEvent.MESSAGE_CODE, (code: unknown) => told.push(code), told);
});

function step(ms = 300): void {
  rose.stepBeside([basil], ms);
}

/** The latest message somebody has sent to everybody, since neighbours write, too. */
const lastOf = (speaker: string, { modules }: Game) =>
  modules.ChatModel.getChannelMsgs(ChatChannel.World).findLast(({ name }) => name === speaker);
const newest = (game: Game) => lastOf('Basil', game)?.msg;

// The third column is what must appear; undefined makes the parameter's default apply, which is
// the text as written. One family emoji has 7 code points, so 14 of them have 98 and must still
// pass uncut. Of 90 accents on one letter 5 remain, and 80 line breaks become one space.
test.each([
  ['markup', '<size=99>big</size> <b>', undefined],
  ['characters that reverse the text', 'a\u202ecba\u2069', undefined],
  ['an emoji of several characters', '👨‍👩‍👧‍👦'.repeat(14), undefined],
  ['a stack of accents', `Z${'\u0301'.repeat(90)}oo`, `Z${'\u0301'.repeat(5)}oo`],
  ['many lines', `Up${'\n'.repeat(80)}and away`, 'Up and away'],
])('appears as written, on a single line: %s', (_, written, shown = written) => {
  step(2500);
  basil.modules.ChatController.sendMsg(ChatChannel.World, undefined, written);
  step();
  expect(newest(rose)).toBe(shown);
});

test('ten thousand characters are refused, with the reason', () => {
  step(2500);
  const before = newest(rose);
  basil.modules.ChatController.sendMsg(ChatChannel.World, undefined, 'x'.repeat(10_000));
  step();
  // The refused text must leave Basil's previous message as the newest one, and his client must
  // get the reason.
  expect([newest(rose), told.at(-1)]).toEqual([before, Code.MESSAGE_TOO_LONG]);
});

test('blocked players cannot reach the player in any way, and their earlier messages count as read', () => {
  befriend(rose.player, basil.player);
  basil.modules.ChatController.sendMsg(ChatChannel.Person, rose.player.id, 'Hello');
  step();
  expect(rose.modules.ChatModel.getRedNum()).toBe(1);
  rose.modules.RoomController.send12108(basil.player.id);
  step();
  expect(rose.modules.ChatModel.getRedNum()).toBe(0);

  const { modules, player } = basil;
  const { ChatController, FriendController, RoomController } = modules;
  // Empties the shared list instead of replacing it, because the listener keeps adding to that
  // same array. The result is this array too, so it has to be compared before the next call clears
  // it.
  const refused = (act: () => void) => {
    told.length = 0;
    act();
    step();
    return told;
  };
  const { id } = rose.player;
  const only = [Code.SHIELDED];
  expect(refused(() => ChatController.sendMsg(ChatChannel.Person, id, 'Hey'))).toEqual(only);
  expect(refused(() => RoomController.send12104(id, ChatMsgType.PVP))).toEqual(only);
  rose.modules.RoomController.send12100(ChatMsgType.PVP);
  step();
  // The invitation to everybody still shows Basil the room's number, so he can try to enter and
  // must be refused there.
  const room = lastOf('Rosemary', basil)?.roomid ?? '';
  expect(refused(() => RoomController.send12102(room, 8))).toEqual(only);
  rose.modules.RoomController.send12103();
  // Ends the friendship first, so that the request is one between strangers and the block alone
  // can be the reason for refusing it.
  part(rose.player, basil.player);
  expect(refused(() => FriendController.send11405(id))).toEqual(only);
  expect(rose.modules.ChatModel.getRedNum()).toBe(0);
  expect(booksOf(rose.player).applies.has(player.id)).toBe(false);
  rose.modules.RoomController.send12109(player.id);
  step();
});

test('nobody can take or give what belongs to somebody else', () => {
  const { modules, player } = basil;
  // A copy, since comparing the assets object with itself would hide any change.
  const before = { ...player.assets };
  // Covers another player, Basil himself, two numbers that are no player's here and the largest
  // unsigned 64-bit number, 2 to the power of 64 minus 1. None of them has a request, gift or
  // invitation waiting for him.
  for (const id of [rose.player.id, player.id, '0', '999', '18446744073709551615']) {
    modules.FriendController.send11407(id, 1);
    modules.FriendController.send11409(id);
    modules.FriendController.send11412(id);
    modules.FriendController.send11413(id);
    modules.RoomController.send12106(0, id, ChatMsgType.Team);
    modules.RoomController.send12102(id, ChatMsgType.Team);
    step();
  }
  modules.RankController.send11310();
  step(1000);
  expect({ ...player.assets }).toEqual(before);
  expect([booksOf(player).friends.size, booksOf(rose.player).friends.size]).toEqual([0, 0]);
});
