/*
 * Checks that the server's books and both players' clients agree after each kind of action between
 * two people, whether the connection breaks or the server restarts. `kept` reads the server and
 * `seen` the client into objects of the same shape, so one deep comparison covers everything. Each
 * entry of `acts` names a request, prepares the books for it and lets Rose send it. Both games are
 * entered once and shared by all tests, so `begin` has to reset them before each action.
 */
import { isDeepStrictEqual } from 'node:util';
import { beforeAll, expect, test } from 'vitest';
import { gain } from '../../../server/assets';
import { historyOf, lineOf } from '../../../server/features/people/chatLines';
import {
  areFriends,
  befriend,
  booksOf,
  friendRecord,
  friendsOf,
  giftsOf,
  part,
} from '../../../server/features/people/friendBooks';
import { offersOf } from '../../../server/features/people/offers';
import { allTalks, chatOf } from '../../../server/features/people/talks';
import { ChatChannel, ChatMsgType } from '../../../src/dataEnum/ChatEnum';
import type { Friend } from '../../../src/features/people/friend/FriendModel';
import { cutLines, untilBack } from '../../game/bothSides';
import { Game } from '../../game/Game';

let rose: Game;
let basil: Game;

const step = (ms: number) => rose.stepBeside([basil], ms);
const idOf = ({ modules }: Game) => modules.RoleModel.id;

beforeAll(async () => {
  rose = await Game.enter();
  basil = await rose.beside();
  basil.enter('Basil', 'Basil');
  for (const game of [rose, basil]) {
    gain(game.player, { score: 500 });
    // Keeps a third party from interfering.
    booksOf(game.player).wasWelcomed = true;
  }
  step(8000);
});

/**
 * Reduces a friend to the fields compared here, as one string, so that other fields of the record
 * can't cause a difference.
 */
const stateOf = ({ id, is_online, is_recv, is_send, score }: Friend) =>
  [id, is_online, is_recv, is_send, score].join();
/**
 * A message without text is represented by its room id, so cards that lead to different rooms can
 * still be told apart.
 */
const textsOf = (msgs: readonly { msg: string; roomid: string }[]) =>
  msgs.map(({ msg, roomid }) => msg || roomid);

/** What two players have done with each other, according to the server. */
function kept({ player }: Game) {
  const { applies } = booksOf(player);
  const { sent, taken } = giftsOf(player);
  // A player without a line has no history to read, so the world chat is an empty list then.
  const line = lineOf(player);
  return {
    friends: friendsOf(player).map((friend) => stateOf(friendRecord(player, friend))),
    applies: [...applies],
    gifts: [sent.size, taken.size],
    talks: allTalks(player).msgs.map(({ id, unred_num, msgs }) => [
      ...[id, unred_num],
      ...textsOf(msgs),
    ]),
    shielded: [...chatOf(player).shielded],
    isInvited: chatOf(player).takesInvitations,
    world: line ? textsOf(historyOf(player.server, line)) : [],
    offer: offersOf(player.server).get(player)?.type ?? null,
  };
}

/** The same according to the client. */
function seen({ modules }: Game, { shielded, talks }: ReturnType<typeof kept>) {
  // Talks and blocked players are looked up by the ids that the server lists, because the client
  // is asked about them one by one. The results therefore come in the server's order.
  const { ChatModel, FriendModel } = modules;
  return {
    friends: [...FriendModel.friendDate.values()].map(stateOf),
    applies: FriendModel.friendApply.map(({ id }) => id),
    gifts: [FriendModel.sendNum, FriendModel.gainNum],
    talks: talks.map(([id]) => [
      ...[id, ChatModel.getPersonRedNum(String(id))],
      ...textsOf(ChatModel.getPerson(String(id))?.msgs ?? []),
    ]),
    shielded: shielded.filter((id) => ChatModel.isShield(id)),
    isInvited: ChatModel.canInvite(),
    world: textsOf(ChatModel.getChannelMsgs(ChatChannel.World).slice(-50)),
    offer: ChatModel.roomType,
  };
}

function expectAgreement(): void {
  for (const game of [rose, basil]) {
    // Reads both sides anew at each call, so the result reflects the moment of the question.
    const isAgreed = () => isDeepStrictEqual(seen(game, kept(game)), kept(game));
    // A neighbour's latest message may still be on its way.
    if (!isAgreed()) rose.stepBeside([basil], 100);
    // Reads the books again after the possible wait. The check is repeated with `expect` because
    // its failure shows which fields differ, while isDeepStrictEqual just says yes or no.
    const books = kept(game);
    expect(seen(game, books)).toEqual(books);
  }
}

const befriended = () => befriend(rose.player, basil.player);
/**
 * Needs the friendship first. The gift is entered in Rose's books under Basil's id, with the
 * server's current time.
 */
const given = () => {
  befriended();
  booksOf(rose.player).gifts.set(basil.player.id, rose.server.seconds);
};
/**
 * A request has two halves that must match: Basil's books say whom he asked, and Rose's say who
 * applied.
 */
const asked = () => {
  booksOf(basil.player).asked.add(rose.player.id);
  booksOf(rose.player).applies.add(basil.player.id);
};
const nothing = () => {};

type Modules = Game['modules'];

/** What Rose does, and its preconditions. */
const acts: readonly (readonly [string, () => void, (modules: Modules, id: string) => void])[] = [
  ['CS11405', nothing, ({ FriendController }, id) => FriendController.send11405(id)],
  ['CS11407', asked, ({ FriendController }, id) => FriendController.send11407(id, 1)],
  ['CS11408', asked, ({ FriendController }) => FriendController.send11408(0)],
  ['CS11409', befriended, ({ FriendController }, id) => FriendController.send11409(id)],
  ['CS11412', befriended, ({ FriendController }, id) => FriendController.send11412(id)],
  ['CS11413', given, ({ FriendController }, id) => FriendController.send11413(id)],
  ['CS11414', befriended, ({ FriendController }) => FriendController.send11414()],
  ['CS11415', given, ({ FriendController }) => FriendController.send11415()],
  ['CS12001', befriended, ({ ChatController }, id) => void ChatController.sendMsg(2, id, 'Psst')],
  ['CS12002', nothing, ({ ChatController }) => ChatController.send12002(102, 3)],
  ['CS12100', nothing, ({ RoomController }) => RoomController.send12100(ChatMsgType.PVP)],
  ['CS12104', nothing, ({ RoomController }, id) => RoomController.send12104(id, ChatMsgType.PVP)],
  ['CS12108', nothing, ({ RoomController }, id) => RoomController.send12108(id)],
  ['CS12111', nothing, ({ RoomController }) => RoomController.send12111(0)],
  ['CS12112', nothing, ({ RoomController }) => RoomController.send12112()],
];

/** Both start as strangers, and their clients know it. */
function begin(prepare: () => void): void {
  const [one, other] = [rose.player, basil.player];
  if (areFriends(one, other)) part(one, other);
  for (const player of [one, other]) {
    // `asked` is renamed because a function of that name prepares requests in this module.
    const { applies, asked: own } = booksOf(player);
    for (const ids of [applies, own, giftsOf(player).sent, giftsOf(player).taken]) ids.clear();
    Object.assign(chatOf(player), { takesInvitations: true, shared: 0 });
    chatOf(player).shielded.clear();
  }
  // The order matters: the preparation would be wiped out if it came before the clearing. It
  // writes to the server's books without telling the clients, so both players enter again
  // afterwards and receive the new state.
  prepare();
  for (const { server, player } of [rose, basil]) server.enter(player);
  step(500);
}

test.each(acts)(
  'after %s both sides agree, whatever happens to the connection',
  (request, prepare, act) => {
    // Gets functions, so cutLines decides when each of them runs. As `begin` resets both players,
    // a round doesn't depend on what an earlier one left behind.
    cutLines([rose, basil], {
      request,
      begin: () => begin(prepare),
      act: () => act(rose.modules, idOf(basil)),
      check: expectAgreement,
    });
  },
);

test.each(acts)(
  'the changes made by %s survive a restart of the server, except rooms',
  async (_, prepare, act) => {
    begin(prepare);
    act(rose.modules, idOf(basil));
    step(20);
    // Taken before the restart, as the state that has to be found again afterwards.
    const before = [rose, basil].map(kept);
    await rose.restartServer(0, [basil]);
    untilBack([rose, basil]);
    expectAgreement();
    for (const [i, game] of [rose, basil].entries()) {
      const { world, ...books } = kept(game);
      // The world chat is emptied on both sides and so left out of the comparison. The offer has
      // to be null even if a room was open before, because rooms end with the server.
      expect({ ...books, world: [] }).toEqual({ ...before[i], world: [], offer: null });
    }
  },
);
