/*
 * Lets two players, Rose and Basil, chat, block and invite each other on one server. Rose often
 * acts through the screen, while Basil mostly sends through his controllers; the tests then read
 * the views, the clients' models and the server's state. Before each test both enter anew, gain
 * score and become friends, and Rose's celebration has to be over so that it doesn't cover the
 * main screen. `step` moves both clients on together, while rose.step moves time from her side
 * alone.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { RichText, Sprite, VirtualList } from '../../../engine';
import { gain } from '../../../server/assets';
import { lobbyOf } from '../../../server/battle/Lobby';
import { isHere, neighboursOf } from '../../../server/battle/neighbours';
import { befriend } from '../../../server/features/people/friendBooks';
import { found } from '../../../server/features/people/unionBooks';
import { join } from '../../../server/features/people/unionMembers';
import { tierOf } from '../../../server/profile';
import { MessageEvent } from '../../../src/core/MessageEvent';
import { ChatChannel, ChatMsgType } from '../../../src/dataEnum/ChatEnum';
import { ChatEvent } from '../../../src/features/people/chat/ChatEvent';
import { SC12013 } from '../../../src/proto/ProtoMessages';
import { Game } from '../../game/Game';
import { slowDown } from '../../game/withhold';

let rose: Game;
let basil: Game;

beforeEach(async () => {
  rose = await Game.enter();
  basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  for (const game of [rose, basil]) gain(game.player, { score: 500 });
  befriend(rose.player, basil.player);
  // The new tier is celebrated first.
  step(1500);
  // Waits for the view to go, but for 20 seconds at most, so a view that stays open can't keep the
  // loop running forever.
  for (let waited = 0; rose.views().includes('UIMilestone') && waited < 20; waited++) step(1000);
});

/**
 * Advances both clients together, so that what one of them sends can reach the other within the
 * same call.
 */
function step(ms = 300): void {
  rose.stepBeside([basil], ms);
}

/**
 * A player without a seat in the lobby counts as not fighting.
 */
const fights = ({ server, player }: Game) => !!lobbyOf(server).seatOf(player)?.isIn;

/**
 * A card for a room has no text, so it appears here as a name followed by a colon and a space.
 */
const world = ({ modules }: Game) =>
  modules.ChatModel.getChannelMsgs(ChatChannel.World).map(({ name, msg }) => `${name}: ${msg}`);

test('the world receives a message once, and returning players find it', () => {
  rose.tap('chat/clickNode');
  step(1000);
  rose.type('editBox', 'Hello <b>all</b> #3');
  rose.tapText('发送');
  step();
  expect(world(basil).at(-1)).toBe('Rosemary: Hello <b>all</b> #3');
  expect(world(rose).filter((line) => line.startsWith('Rosemary'))).toHaveLength(1);

  // Too soon: the text returns to the field, in front of what was typed since.
  rose.network.sockets.latency = 60;
  rose.type('editBox', 'And again');
  rose.tapText('发送');
  // With a latency of 60 ms the refusal can't have arrived yet, so this is typed while the first
  // text is still on its way.
  rose.type('editBox', 'I');
  step();
  expect(rose.text('editBox/text')).toBe('And again I');

  // The second tap of a double tap has no effect.
  step(2500);
  const told: unknown[] = [];
  const { EventMgr } = rose.modules;
  // Collects the messages shown to the player. If the second tap were sent or refused aloud, its
  // key would end up in this list, which has to stay empty.
  EventMgr.on(MessageEvent.MESSAGE_KEY, (key: unknown) => told.push(key), told);
  for (let taps = 0; taps < 2; taps++) {
    rose.tapText('发送');
    step(200);
  }
  expect([world(basil).at(-1), told]).toEqual(['Rosemary: And again I', []]);

  EventMgr.emit(ChatEvent.SELECT_EMOJI, '3');
  const field = rose.find('editBox').getComponent(rose.modules.EditBox);
  // The space after the code matters: without it, a digit typed next would make it the code of
  // another emoji.
  expect(field?.text).toMatch(/^#3\s/);
  const height = field?.label?.node.height;
  // Cut off, it would be another emoji.
  rose.type('editBox', 'a'.repeat(98));
  expect(field?.label?.node.height, 'the size of a long message').toBe(height);
  // After 98 letters the code no longer fits as a whole, so nothing at all is added and the text
  // stays as it was.
  EventMgr.emit(ChatEvent.SELECT_EMOJI, '12');
  expect(field?.text).toBe('a'.repeat(98));

  for (const line of rose.network.sockets.connections) line.drop();
  step(50);
  // Written while Rose is disconnected, so she can know it only from what she receives on her
  // return.
  basil.modules.ChatController.sendMsg(ChatChannel.World, undefined, 'Where is Rosemary?');
  step(5000);
  expect(world(rose)).toContain('Basil: Where is Rosemary?');
  // Two messages were accepted, the greeting and the repeated text. The refused attempt doesn't
  // count, and the history received after the return must not add them again.
  expect(world(rose).filter((line) => line.startsWith('Rosemary'))).toHaveLength(2);
});

test.each(['la ', '#12'])('the main screen shows as much of a row of "%s" as fits', (part) => {
  rose.modules.fitScreen(960, 1280);
  rose.tap('chat/clickNode');
  step(1000);
  // Both parts have three characters, so the message is 99 characters long either way.
  rose.type('editBox', part.repeat(33));
  rose.tapText('发送');
  step(1000);
  for (const game of [rose, basil]) {
    const line = game.find('chat/mask').children.find(({ y }) => y === 0);
    // A missing node gives NaN, which fails both comparisons below instead of passing unnoticed.
    const free = Number(line?.width) - Number(line?.find('words')?.width);
    expect(free).toBeGreaterThanOrEqual(0);
    // Together with the check above: the words don't overflow the row, and less than 20 units stay
    // empty, so no more was cut off than necessary.
    expect(free).toBeLessThan(20);
    // Cut off, an emoji would be another one.
    const shown = line?.find('richText')?.getComponent<RichText>('RichText')?.text;
    // Matches an emoji code that has lost its 2, or a bare # directly before the dots that mark
    // the cut.
    expect(shown).not.toMatch(/'#1'|#\./);
  }
});

test('a reused row never shows the face of somebody else', () => {
  // The neighbours talk meanwhile.
  rose.step(900_000);
  slowDown(rose, 'fight/model/', 500);
  rose.tap('chat/clickNode');
  step(2000);
  const chat = rose.find('Chat');
  // Pairs the words of each row with the name of the picture shown as its face, which is undefined
  // while none is loaded.
  const faces = () =>
    chat.getComponentsInChildren('ChatItem').map(({ node }) => {
      const icon = node.find('headItemNode/HeadItem/icon');
      return [rose.words(node), icon?.getComponent<Sprite>('Sprite')?.frame?.name];
    });
  const [list] = chat.getComponentsInChildren<VirtualList>('VirtualList');
  list?.scrollTo(0, 0);
  rose.step(50);
  // 50 ms after the jump to the top, faces that take 500 ms to load can't have arrived. Rows
  // without a face are fine at this point, but a face that is already visible must be the one
  // found there in the end.
  const atOnce = faces().filter(([, face]) => face);
  step(2000);
  expect(faces()).toEqual(expect.arrayContaining(atOnce));
});

test('a private message waits until it is read; blocked players are no longer heard', () => {
  const say = (msg: string) => {
    basil.modules.ChatController.sendMsg(ChatChannel.Person, rose.player.id, msg);
    step(2000);
  };
  const { ChatModel, RoomController } = rose.modules;
  say('Psst');
  say('Are you there?');
  rose.tap('Main/ui_friend');
  step(1000);
  expect(rose.words(rose.find('FriendItem/chatBtn'))).toEqual(['2']);
  rose.tapText('战斗');
  step(1000);
  rose.tap('chat/clickNode');
  step(1000);
  rose.tap('menu');
  step(1000);
  rose.tapText('Basil');
  step(1000);
  expect(ChatModel.getRedNum()).toBe(0);
  // The conversation is open now, so a new message counts as read at once and the number stays 0.
  say('Good');
  expect(ChatModel.getRedNum()).toBe(0);

  // A text meant for him doesn't end up in the world chat.
  rose.type('editBox', 'Between us');
  rose.modules.openChat();
  step();
  // The unsent text belongs to the conversation with Basil: the field is empty in the world chat
  // and filled again on the return to him.
  expect(rose.text('editBox/text')).toBe('');
  rose.modules.talkTo(basil.player);
  step();
  expect(rose.text('editBox/text')).toBe('Between us');

  RoomController.send12108(basil.player.id);
  step();
  say('Why?');
  // The three messages from before the block. The last one isn't among them, and Rose's own draft
  // was never sent.
  expect(ChatModel.getChannelMsgs(ChatChannel.Person, basil.player.id)).toHaveLength(3);
});

test('a player blocked next to their head is still heard in the union, and unblocked in their profile', () => {
  const { ChatController, ChatModel } = rose.modules;
  const { id } = basil.player;
  // Neighbours may write something after him.
  const isHeard = (channel: ChatChannel, text: string) => {
    basil.modules.ChatController.sendMsg(channel, undefined, text);
    step(2500);
    return ChatModel.getChannelMsgs(channel).some(({ msg }) => msg === text);
  };
  expect(isHeard(ChatChannel.World, 'Hello')).toBe(true);
  rose.tap('chat/clickNode');
  step(1000);
  rose.tapText('Basil');
  step(1000);
  rose.tapText('屏蔽信息');
  step();
  expect(rose.text('Canvas/Message')).toBe('已屏蔽');
  step(700);
  // A second tap would undo it.
  expect(rose.views()).not.toContain('UIChatPlayerInfo');
  expect(isHeard(ChatChannel.World, 'Hey')).toBe(false);

  // Rose founds the union first, as the inner call is evaluated before `join`, and Basil then
  // becomes a member of it.
  join(
    basil.player,
    found(rose.player, 'Bees', { icon: 1, desc: '', isAudited: false, minLevel: 1 }),
  );
  step();
  expect(isHeard(ChatChannel.Union, 'Good morning')).toBe(true);
  // Another server gives messages written in the same second by different members the same time.
  const said = ['5', '6'].map((from_id) => ({ from_id, msg: 'Hi', timestamp: 1000 }));
  // Text and time are the same and just the senders differ, so a client that recognises repeated
  // messages by text and time alone would lose one of them.
  for (const msg of said) rose.player.send(SC12013.of({ msgs: [msg] }));
  step();
  const heard = ChatModel.getChannelMsgs(ChatChannel.Union).map(({ from_id }) => from_id);
  expect(heard).toEqual(expect.arrayContaining(['5', '6']));

  ChatController.send12010(id);
  rose.untilOpen('UIPersonalInfo');
  rose.tapText('取消屏蔽');
  step();
  expect(isHeard(ChatChannel.World, 'At last')).toBe(true);
  expect(rose.find('PersonalInfoView/talk').live).toBe(true);
});

test('a double tap on a face shows the profile without a message to wait', () => {
  rose.network.sockets.latency = 60;
  rose.modules.gameConsole.open('UIRank');
  step(2000);
  // The position is taken once, so both taps hit the same point, whatever opens after the first.
  const face = rose.find('podium/place1/headContent').toWorld(0, 0);
  for (let taps = 0; taps < 2; taps++) {
    rose.modules.tapNode(face);
    step(90);
  }
  expect(rose.words(rose.find('Canvas/Message'))).toEqual([]);
  rose.untilOpen('UIPersonalInfo');

  // A profile that never arrives can be requested again.
  const { ChatController, protoLib } = rose.modules;
  const sent = vi.spyOn(protoLib, 'send');
  // The first request is sent. The second follows 3000 ms later and is ignored, as the first is
  // still awaited. The third comes 6100 ms after the first and is sent again, which makes two in
  // all.
  for (const wait of [6000, 3000, 3100]) {
    step(wait);
    ChatController.send12010('123456');
  }
  expect(sent.mock.calls.filter(([request]) => request.getPid() === 12010)).toHaveLength(2);

  // A request that a lost connection kept from being sent doesn't count.
  step(6000);
  // Closed first, so that the last check can only succeed with a newly opened profile.
  rose.modules.uiManager.close(rose.modules.UIID.UIPersonalInfo);
  rose.network.sockets.connections.at(-1)?.drop();
  ChatController.send12010(basil.player.id);
  // Shorter than the time for which a sent request blocks the next one. The second request gets
  // through because the first never left the client.
  step(3000);
  ChatController.send12010(basil.player.id);
  step(1000);
  expect(rose.views()).toContain('UIPersonalInfo');
});

test("the player's own face leads to their own profile, wherever it is", () => {
  rose.modules.gameConsole.open('UIRank');
  step(2000);
  rose.tap('RankView/own/player/headContent');
  rose.untilOpen('UIPersonalInfo');
  expect(rose.find('PersonalInfoView/adornBtn').live).toBe(true);
  expect(rose.find('PersonalInfoView/addFriendBtn').live).toBe(false);
});

test('two players meet in a room of the chat', () => {
  rose.modules.RoomController.send12100(ChatMsgType.PVP);
  step();
  expect(rose.modules.ChatModel.roomType).toBe(ChatMsgType.PVP);
  const card = basil.modules.ChatModel.getChannelMsgs(ChatChannel.World).at(-1);
  basil.modules.RoomController.send12102(card?.roomid ?? '', ChatMsgType.PVP);
  step(6000);
  expect([rose, basil].map(fights)).toEqual([true, true]);
  // Once both are in the battle, the card for the room has to be gone from the world chat.
  expect(world(basil)).not.toContain('Rosemary: ');
});

test('an invited player accepts and both fight side by side; after declining, they stay', () => {
  const { ChatModel, RoomController } = rose.modules;
  // Returns who is fighting after Basil has pressed the given button. The room has to be gone from
  // Rose's side in either case.
  const invite = (button: string) => {
    RoomController.send12104(basil.player.id, ChatMsgType.Team);
    step(1000);
    expect(ChatModel.roomType).toBe(ChatMsgType.Team);
    basil.tap(`InviteGame/${button}`);
    step(6000);
    expect(ChatModel.roomType).toBeNull();
    return [rose, basil].map(fights);
  };
  // Declining is tried first, because both players are in a battle once the invitation has been
  // accepted.
  expect(invite('cancelBtn')).toEqual([false, false]);
  expect(invite('definelBtn')).toEqual([true, true]);
});

test('an unanswered invitation disappears by itself', () => {
  rose.modules.RoomController.send12104(basil.player.id, ChatMsgType.Team);
  step(1000);
  rose.modules.RoomController.send12103();
  step(55_000);
  // The invitation is 56 seconds old here and 61 seconds old at the next check, so it has to
  // expire in between.
  expect(basil.views()).toContain('UIChatInviteGame');
  step(5000);
  expect(basil.views()).not.toContain('UIChatInviteGame');
});

test('a neighbour answers, and accepts an invitation to co-op', () => {
  const neighbour = neighboursOf(rose.server).find(isHere);
  if (!neighbour) throw new Error('Nobody is here');
  befriend(rose.player, neighbour);
  step();
  const { ChatController, ChatModel, RoomController } = rose.modules;
  rose.modules.talkTo(neighbour);
  // The conversation is opened without any message yet, and still has to show the neighbour's tier
  // as the server knows it.
  expect(ChatModel.getPerson(neighbour.id)?.lev).toBe(tierOf(neighbour));
  ChatController.sendMsg(ChatChannel.Person, neighbour.id, 'Hello');
  step(6000);
  const talk = () => ChatModel.getChannelMsgs(ChatChannel.Person, neighbour.id);
  expect(talk()).toHaveLength(2);
  // An emoji has no language, so the answer is in that of the game.
  ChatController.sendMsg(ChatChannel.Person, neighbour.id, '#3');
  step(6000);
  // In order: the greeting, its answer, the emoji and its answer. Only the last contains Chinese
  // characters, so the first answer followed the language of the greeting.
  expect(talk().map(({ msg }) => /\p{Script=Han}/u.test(msg))).toEqual([false, false, false, true]);
  const entries = rose.player.assets.co_times;
  RoomController.send12104(neighbour.id, ChatMsgType.Team);
  step(8000);
  // One entry for co-op is used up by the accepted invitation.
  expect([fights(rose), rose.player.assets.co_times]).toEqual([true, entries - 1]);
});

test('the conversation with the latest message comes first', () => {
  const { ChatModel } = rose.modules;
  // Each id equals the time of its message, so the expected order can be read from the ids. The
  // other fields of a conversation are left out, hence the cast below.
  const talks = [5, 9, 7].map((timestamp) => ({ id: `${timestamp}`, msgs: [{ timestamp }] }));
  ChatModel.updatePersonMsgs(talks as never);
  expect(ChatModel.getPersonRid()).toEqual(['9', '7', '5']);
});
