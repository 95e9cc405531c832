import { ChatChannel, ChatLanguage } from '../../../src/dataEnum/ChatEnum';
import { SC12004, SC12006 } from '../../../src/proto/ProtoMessages';
import { isNeighbour } from '../../battle/neighbours';
import { Code } from '../../Code';
import { kept, shelf } from '../../kept';
import type { Player } from '../../Player';
import { profileOf } from '../../profile';
import type { Owner } from '../../store/Records';
import { answerTo, KEPT, type Said, said, thinkingMs } from './chatLines';

/** Accounts are made quickly; these trophies take some battles. */
const TROPHIES_TO_TALK = 100;

/** The code that keeps the player from turning to strangers. */
export const faultOfNewcomer = ({ name, assets }: Player): Code | undefined =>
  name && assets.max_score >= TROPHIES_TO_TALK ? undefined : Code.NEWCOMER;

/** So many conversations are kept; the longest silent one goes first. */
const MOST_TALKS = 50;

export const chatOf = kept('chat', () => ({
  /** The line of the world's channel. */
  language: ChatLanguage.SimplifiedChinese as number,
  channel_sub: 1,
  takesInvitations: true,
  /** Whom the player doesn't want to hear. */
  shielded: new Set<string>(),
  /** When the deck was shown last. */
  shared: 0,
}));

interface Talk {
  unread: number;
  /** Where the messages lay before each conversation had a record of its own. */
  said?: Said[];
}

type Talks = Map<string, Talk>;

/** Where they lay before they had a place of their own. */
function takeFormer(player: Player): Talks {
  const chat = chatOf(player) as { talks?: Talks };
  const { talks = new Map() } = chat;
  delete chat.talks;
  return talks;
}

const listOf = kept('talks', takeFormer);

/** The messages of each conversation. They grow long: one more shall not have all others stored anew. */
const pages = shelf('talk', (_: Owner) => [] as Said[]);
const owners = new WeakMap<Player, Map<string, Owner>>();

/** Who keeps the player's conversation with the other one. */
function between(player: Player, other: string): Owner {
  const known = owners.get(player) ?? new Map<string, Owner>();
  const { records, day } = player;
  const owner = known.get(other) ?? { id: `${player.id}/${other}`, records, day };
  owners.set(player, known.set(other, owner));
  return owner;
}

/** With others by their ids, the one that was silent longest first. */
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

/** Both see it; whoever is away finds it later. */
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
    // To several messages in a row there is one answer.
    if (lines.at(-1) !== message || isShielded(player, other)) return;
    const answer = answerTo(lines);
    if (answer) note(player, other, said(other, { channel_info, to_id: player.id, msg: answer }));
  });
}

/** All conversations. Those who are gone from the game are left out. */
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
