import { ChatEData } from '../../../assets/data/chat';
import { answers, smallTalk } from '../../../assets/data/smallTalk';
import { ChatChannel, ChatLanguage } from '../../../src/dataEnum/ChatEnum';
import { type Item, type Message, SC12004, SC12115 } from '../../../src/proto/ProtoMessages';
import { pick } from '../../../src/rules/chance';
import { isHere, neighboursOf } from '../../battle/neighbours';
import type { GameServer } from '../../GameServer';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { isVip } from '../../privileges';
import { profileOf } from '../../profile';
import { appear } from './friendBooks';

export type Said = Item<SC12004, 'msgs'>;

/** A sub-channel of a language in the world channel. */
export interface Line {
  readonly language: number;
  readonly channel_sub: number;
}

export const KEPT = ChatEData.ChatStaticEData?.save_max_num ?? 50;
/** The number of sub-channels per language. */
const LINES = 5;
const MOST_PEOPLE = 100;
/** How many messages a new player finds, and how old each is. */
const EARLIER = 6;
const EARLIER_SECONDS = 95;
/** Neighbours don't repeat anything from this many latest messages. */
const REMEMBERED = 25;
/** The same for answers, of which there are fewer. */
const ANSWERS_REMEMBERED = 8;

const languages = ChatEData.ChatEData?.[ChatChannel.World]?.language ?? [];

/** By `keyOf`, oldest first. */
const worldOf = kept('worldChat', (_: GameServer) => ({ lines: new Map<string, Said[]>() }));

const keyOf = ({ language, channel_sub }: Line) => `${language}-${channel_sub}`;

/** A player's message to others. */
export function said(player: Player, rest: Partial<Said>): Said {
  appear(player);
  const { id, name, sex, face_id, tier } = profileOf(player);
  return {
    ...{ channel_info: [], from_id: id, to_id: '0', name, sex, lev: tier },
    // Faces are adornments; the number only gives the player's sex.
    ...{ face_id: sex, adorn_list: face_id, vip_lev: isVip(player) ? 1 : 0 },
    ...{ msg: '', voice_id: '', voice_sec: 0, roomid: '0', battle_type: 0, plant_bids: [] },
    timestamp: player.server.seconds,
    ...rest,
  };
}

/** Clients show only messages that name their channel. */
export const inWorld = ({ language, channel_sub }: Line) => [
  { channel: ChatChannel.World, language, channel_sub },
];

export const isSameLine = (a: Line, b: Line): boolean => keyOf(a) === keyOf(b);

export const isLine = ({ language, channel_sub }: Line): boolean =>
  languages.includes(language) && channel_sub >= 1 && channel_sub <= LINES;

export const linesOf = (language: number): Line[] =>
  languages.includes(language)
    ? Array.from({ length: LINES }, (_, i) => ({ language, channel_sub: i + 1 }))
    : [];

/** The players online, with the sub-channel they are reading. */
const readers = new WeakMap<GameServer, Map<Player, Line>>();

function readersOf(server: GameServer): Map<Player, Line> {
  const all = readers.get(server) ?? new Map<Player, Line>();
  readers.set(server, all);
  return all;
}

export const lineOf = (player: Player): Line | undefined => readersOf(player.server).get(player);

const peopleIn = (server: GameServer, line: Line): Player[] =>
  [...readersOf(server)].flatMap(([player, other]) => (isSameLine(other, line) ? player : []));

export const isFullLine = (server: GameServer, line: Line): boolean =>
  peopleIn(server, line).length >= MOST_PEOPLE;

export const readLine = (player: Player, line: Line): void =>
  void readersOf(player.server).set(player, line);

export const leaveLine = (player: Player): void => void readersOf(player.server).delete(player);

/** The sub-channels with at least one reader who isn't busy. */
export function livelyLines(server: GameServer, isBusy: (player: Player) => boolean): Line[] {
  const lively = new Map<string, Line>();
  for (const [player, line] of readersOf(server))
    if (!isBusy(player)) lively.set(keyOf(line), line);
  return [...lively.values()];
}

const isInChinese = (text: string): boolean => /\p{Script=Han}/u.test(text);

/**
 * What a neighbour answers the player in the end: nothing that has just been said, and in the
 * language of the last message or, if it has no words, of the player's game.
 */
export function answerTo({ readsChinese }: Player, lines: readonly Said[]): string | undefined {
  const lately = new Set(lines.slice(-ANSWERS_REMEMBERED).map(({ msg }) => msg));
  const fresh = answers.filter((each) => !each.some((text) => lately.has(text)));
  const message = lines.at(-1)?.msg ?? '';
  const isChinese = /\p{L}/u.test(message) ? isInChinese(message) : readsChinese;
  return pick(fresh, Math.random)?.[isChinese ? 0 : 1];
}

/** How long a neighbour thinks about an answer. */
export const thinkingMs = (): number => 3000 + 2000 * Math.random();

/**
 * A neighbour's remark that hasn't been made lately. It is in the sub-channel's language or, where
 * languages mix, in that of the neighbour's name.
 */
export function remark(
  server: GameServer,
  line: Line,
  history: readonly Said[] = historyOf(server, line),
): Said | undefined {
  const lately = new Set(history.slice(-REMEMBERED).map(({ msg }) => msg));
  const who = pick(neighboursOf(server).filter(isHere), Math.random);
  const texts = pick(
    smallTalk.filter((each) => !each.some((text) => lately.has(text))),
    Math.random,
  );
  if (!who || !texts) return undefined;
  const [chinese, english] = texts;
  const isChinese =
    line.language === ChatLanguage.TraditionalChinese ||
    (line.language === ChatLanguage.SimplifiedChinese && isInChinese(who.name));
  return said(who, { channel_info: inWorld(line), msg: isChinese ? chinese : english });
}

export function historyOf(server: GameServer, line: Line): Said[] {
  const { lines } = worldOf(server);
  const key = keyOf(line);
  const known = lines.get(key);
  if (known) return known;
  const history: Said[] = [];
  for (let ago = EARLIER; ago > 0; ago--) {
    const message = remark(server, line, history);
    if (!message) break;
    history.push({ ...message, timestamp: message.timestamp - EARLIER_SECONDS * ago });
  }
  lines.set(key, history);
  return history;
}

/** Sent to everybody in the sub-channel, including the author. */
export function sayInLine(server: GameServer, line: Line, message: Said): void {
  const history = historyOf(server, line);
  history.push(message);
  history.splice(0, history.length - KEPT);
  tellLine(server, line, SC12004.of({ msgs: [message] }));
}

function tellLine(server: GameServer, line: Line, message: Message): void {
  for (const player of peopleIn(server, line)) player.send(message);
}

/** The room is gone: removes its card from the sub-channel and from its readers' screens. */
export function withdraw(server: GameServer, line: Line, room_id: string): void {
  const history = historyOf(server, line);
  const index = history.findIndex(({ roomid }) => roomid === room_id);
  if (index >= 0) history.splice(index, 1);
  tellLine(server, line, SC12115.of({ room_id }));
}

/** Rooms end with the server that held them. */
export function forgetRooms(server: GameServer): void {
  const { lines } = worldOf(server);
  for (const [key, history] of lines) {
    lines.set(
      key,
      history.filter(({ roomid }) => roomid === '0'),
    );
  }
}
