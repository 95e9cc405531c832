import { ChatEData } from '../../../assets/data/chat';
import { ChatChannel, ChatMsgType } from '../../../src/dataEnum/ChatEnum';
import {
  SC12000,
  SC12001,
  SC12002,
  SC12003,
  SC12004,
  SC12005,
  SC12007,
  SC12108,
  SC12109,
  SC12112,
  SC12114,
} from '../../../src/proto/ProtoMessages';
import { pace } from '../../Allowance';
import { lobbyOf } from '../../battle/Lobby';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import type { GameServer } from '../../GameServer';
import { deckOf } from '../../garden';
import { withoutTowers } from '../../names';
import type { Player } from '../../Player';
import {
  historyOf,
  inWorld,
  isFullLine,
  isLine,
  type Line,
  leaveLine,
  lineOf,
  linesOf,
  livelyLines,
  readLine,
  remark,
  said,
  sayInLine,
} from './chatLines';
import { areFriends } from './friendBooks';
import { keepOneOpen } from './offers';
import { allTalks, chatOf, faultOfNewcomer, isShielded, talksOf, tell } from './talks';
import { unionOf } from './unionBooks';
import { sayInUnion } from './unionChat';

const LONGEST = ChatEData.ChatStaticEData?.word_max_num ?? 100;
const SHARE_PAUSE_SECONDS = 600;
/** A neighbour says something after this long, or up to twice that. */
const SILENCE_MS = 25_000;

/** A message every two seconds in the world channel; a few at once in smaller groups. */
const mayTalkToWorld = pace(1, 0.5);
const mayTalkInRound = pace(10, 1);

function faultOfText(msg: string): Code | undefined {
  if (msg.trim() === '') return Code.MESSAGE_EMPTY;
  return [...msg].length > LONGEST ? Code.MESSAGE_TOO_LONG : undefined;
}

/** Line breaks could push other messages off the screen. */
const inOneLine = (msg: string) =>
  withoutTowers(msg.replace(/[\n\v\f\r\u0085\u2028\u2029]+/g, ' '));

/** The code that refuses the message, or undefined once it has been sent. */
function sayToWorld(player: Player, msg: string): Code | undefined {
  const line = lineOf(player);
  if (!line) return Code.NO_LINE;
  const fault = faultOfNewcomer(player);
  if (fault) return fault;
  if (!mayTalkToWorld(player)) return Code.TOO_MANY_MESSAGES;
  sayInLine(player.server, line, said(player, { channel_info: inWorld(line), msg }));
  return undefined;
}

function sayToUnion(player: Player, msg: string): Code | undefined {
  const union = unionOf(player);
  if (!union) return Code.NO_UNION;
  if (!mayTalkInRound(player)) return Code.TOO_MANY_MESSAGES;
  sayInUnion(player, union, msg);
  return undefined;
}

function sayTo(player: Player, other: Player | undefined, msg: string): Code | undefined {
  if (!other || !areFriends(player, other)) return Code.NOT_FRIENDS;
  if (isShielded(other, player)) return Code.SHIELDED;
  if (!mayTalkInRound(player)) return Code.TOO_MANY_MESSAGES;
  tell(player, other, msg);
  return undefined;
}

/** The player's own sub-channel, or another one of that language if it is full. */
function settle(player: Player): Line {
  const { language, channel_sub } = chatOf(player);
  const own = { language, channel_sub };
  const free = [own, ...linesOf(language)].find((line) => !isFullLine(player.server, line));
  readLine(player, free ?? own);
  return free ?? own;
}

const tellShielded = (player: Player) =>
  player.send(SC12114.of({ ignore_list: [...chatOf(player).shielded].map((rid) => ({ rid })) }));

const chatting = new WeakSet<GameServer>();

/** Neighbours chat now and then while somebody can read it. */
function chatter(server: GameServer): void {
  if (chatting.has(server)) return;
  chatting.add(server);
  server.time.after(SILENCE_MS * (1 + Math.random()), () => {
    chatting.delete(server);
    const lobby = lobbyOf(server);
    for (const line of livelyLines(server, (player) => !!lobby.seatOf(player))) {
      const message = remark(server, line);
      if (message) sayInLine(server, line, message);
      keepOneOpen(server, line);
    }
    if (livelyLines(server, () => false).length > 0) chatter(server);
  });
}

/** What players say to each other. */
export const chat: Feature = {
  enter(player) {
    settle(player);
    // The client filters the history by this list, and would request it too late.
    tellShielded(player);
    chatter(player.server);
  },

  leaves: leaveLine,

  requests: {
    12000(player, { type, msg }) {
      const say = type === ChatChannel.Union ? sayToUnion : sayToWorld;
      return SC12000.of({ code: faultOfText(msg) ?? say(player, inOneLine(msg)) ?? Code.DONE });
    },

    12001(player, { rid, msg }) {
      const other = player.server.accounts.player(rid);
      const fault = faultOfText(msg) ?? sayTo(player, other, inOneLine(msg));
      return SC12001.of({ code: fault ?? Code.DONE });
    },

    /** The answer empties the client's list, so the new sub-channel's messages follow it. */
    12002(player, { language, channel_sub }) {
      const line = { language, channel_sub };
      if (!isLine(line)) return SC12002.of({ code: Code.NO_LINE });
      if (isFullLine(player.server, line)) return SC12002.of({ code: Code.LINE_FULL });
      Object.assign(chatOf(player), line);
      keepOneOpen(player.server, line);
      readLine(player, line);
      player.send(SC12002.of({ channel_info: inWorld(line), code: Code.DONE }));
      player.send(SC12004.of({ msgs: historyOf(player.server, line) }));
      return undefined;
    },

    12003: (player, { language }) =>
      SC12003.of({
        code: Code.DONE,
        channel_list: linesOf(language).flatMap((line) =>
          inWorld(line).map((info) => ({
            ...info,
            status: isFullLine(player.server, line) ? 1 : 0,
          })),
        ),
      }),

    12005(player) {
      const line = lineOf(player) ?? settle(player);
      return SC12005.of({ channel_info: inWorld(line), msgs: historyOf(player.server, line) });
    },

    12006: allTalks,

    12007(player, { id }) {
      const talk = talksOf(player).get(id);
      if (talk) talk.unread = 0;
      return SC12007.of({ id });
    },

    12108(player, { rid }) {
      if (rid === player.id || !player.server.accounts.player(rid)) {
        return SC12108.of({ code: Code.NO_SUCH_PLAYER });
      }
      chatOf(player).shielded.add(rid);
      const talk = talksOf(player).get(rid);
      // Nobody can open the conversation any more, so it mustn't have unread messages.
      if (talk) talk.unread = 0;
      player.send(SC12007.of({ id: rid }));
      tellShielded(player);
      return SC12108.of({ code: Code.BLOCKED });
    },

    12109(player, { rid }) {
      chatOf(player).shielded.delete(rid);
      tellShielded(player);
      return SC12109.of({ code: Code.UNBLOCKED });
    },

    /** Shares the deck as a card without a room. */
    12112(player) {
      const { server } = player;
      const state = chatOf(player);
      const line = lineOf(player);
      const next = state.shared + SHARE_PAUSE_SECONDS;
      // A clock that was once ahead must not delay anybody.
      const isLately = Math.abs(server.seconds - state.shared) < SHARE_PAUSE_SECONDS;
      const fault = line ? faultOfNewcomer(player) : Code.NO_LINE;
      if (!line || fault) return SC12112.of({ code: fault });
      if (isLately) return SC12112.of({ timestamp: next, code: Code.SHARED_LATELY });
      state.shared = server.seconds;
      const plant_bids = deckOf(player).map(({ bid }) => bid);
      const card = { channel_info: inWorld(line), battle_type: ChatMsgType.Share, plant_bids };
      sayInLine(server, line, said(player, card));
      return SC12112.of({ timestamp: server.seconds + SHARE_PAUSE_SECONDS, code: Code.DONE });
    },

    12114: (player) => void tellShielded(player),
  },
};
