import { ChatChannel, ChatLanguage } from '../../../src/dataEnum/ChatEnum';
import { SC12004, SC12006 } from '../../../src/proto/ProtoMessages';
import { isNeighbour } from '../../battle/neighbours';
import { Code } from '../../Code';
import { kept, shelf } from '../../kept';
import type { Player } from '../../Player';
import { profileOf } from '../../profile';
import type { Owner } from '../../store/Records';
import { answerTo, KEPT, type Said, said, thinkingMs } from './chatLines';

/** Accounts are quick to create, but these trophies take a few battles. */
const TROPHIES_TO_TALK = 100;

/** The code that keeps the player from contacting strangers. */
export const faultOfNewcomer = ({ name, assets }: Player): Code | undefined =>
  name && assets.max_score >= TROPHIES_TO_TALK ? undefined : Code.NEWCOMER;

/** How many conversations are kept; the one silent for longest goes first. */
const MOST_TALKS = 50;

export const chatOf = kept('chat', () => ({
  /** The player's sub-channel of the world channel. */
  language: ChatLanguage.SimplifiedChinese as number,
  channel_sub: 1,
  takesInvitations: true,
  /** Blocked players. */
  shielded: new Set<string>(),
  /** When the deck was last shown. */
  shared: 0,
}));

interface Talk {
  unread: number;
  /** Where messages used to be stored, before each conversation had its own record. */
  said?: Said[];
}

type Talks = Map<string, Talk>;

/** Moves conversations from where they used to be stored. */
function takeFormer(player: Player): Talks {
  const chat = chatOf(player) as { talks?: Talks };
  const { talks = new Map() } = chat;
  delete chat.talks;
  return talks;
}

const listOf = kept('talks', takeFormer);

/**
 * The messages of each conversation. They are stored separately, because a single new message
 * mustn't cause all others to be saved again.
 */
const pages = shelf('talk', (_: Owner) => [] as Said[]);
const owners = new WeakMap<Player, Map<string, Owner>>();

/** The owner of the record for the player's conversation with `other`. */
function between(player: Player, other: string): Owner {
  const known = owners.get(player) ?? new Map<string, Owner>();
  const { records, day } = player;
  const owner = known.get(other) ?? { id: `${player.id}/${other}`, records, day };
  owners.set(player, known.set(other, owner));
  return owner;
}

/** The conversations by player id, the one silent for longest first. */
export function talksOf(player: Player): Talks {
  const talks = listOf(player);
  for (const [other, talk] of talks) {
    if (talk.said) pages.get(between(player, other)).push(...talk.said);
    delete talk.said;
  }
  return talks;
}

const linesOf = (player: Player, other: string) => pages.look(between(player, other));

export const isShielded = (player: Player, other: Player): boolean =>
  chatOf(player).shielded.has(other.id);

function note(player: Player, other: Player, message: Said): void {
  const talks = talksOf(player);
  const talk = talks.get(other.id) ?? { unread: 0 };
  talks.delete(other.id);
  talks.set(other.id, talk);
  const lines = pages.get(between(player, other.id));
  lines.push(message);
  lines.splice(0, lines.length - KEPT);
  if (message.from_id !== player.id) talk.unread++;
  const [oldest] = talks.keys();
  if (talks.size > MOST_TALKS && oldest) {
    talks.delete(oldest);
    pages.get(between(player, oldest)).length = 0;
  }
  player.send(SC12004.of({ msgs: [message] }));
}

/** Sends the message to both; a player who is offline finds it later. */
export function tell(player: Player, other: Player, msg: string): void {
  const channel_info = [{ channel: ChatChannel.Person, language: 0, channel_sub: 0 }];
  const message = said(player, { channel_info, to_id: other.id, msg });
  note(player, other, message);
  if (!isNeighbour(other)) {
    note(other, player, message);
    return;
  }
  player.server.time.after(thinkingMs(), () => {
    const lines = linesOf(player, other.id);
    // Several messages in a row get a single answer.
    if (lines.at(-1) !== message || isShielded(player, other)) return;
    const answer = answerTo(player, lines);
    if (answer) note(player, other, said(other, { channel_info, to_id: player.id, msg: answer }));
  });
}

/** All conversations, except those with deleted players. */
export const allTalks = (player: Player): SC12006 =>
  SC12006.of({
    msgs: [...talksOf(player)].flatMap(([id, { unread }]) => {
      const other = player.server.accounts.player(id);
      if (!other) return [];
      const { name, sex, tier } = profileOf(other);
      const msgs = [...linesOf(player, id)];
      return { id, name, sex, face_id: sex, lev: tier, unred_num: unread, msgs };
    }),
  });
