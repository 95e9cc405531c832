/*
 * Answers the client's requests about unions and ties unions into a player's entry, the change of
 * day, battle bonuses and deeds. The handlers, keyed by message number, check the request and
 * leave the stored data to the neighbouring modules. A refusal travels as a Code and undefined
 * means success, which the handlers turn into Code.DONE. Text and numbers from the client pass
 * through settingsOf before they reach a union, both when one is founded and when its chairman
 * changes it.
 */
import { UnionEData } from '../../../assets/data/union';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { RankType } from '../../../src/proto/codes';
import {
  SC11102,
  SC15700,
  SC15701,
  SC15702,
  SC15703,
  SC15704,
  SC15705,
  SC15706,
  SC15709,
  SC15711,
  SC15712,
  SC15713,
  SC15714,
  SC15719,
  SC15724,
} from '../../../src/proto/ProtoMessages';
import { pay } from '../../assets';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { isLegible, readName, withoutTowers } from '../../names';
import type { Player } from '../../Player';
import { rankingOf, rowsFor } from '../../ranking';
import { isOpen } from '../../unlocks';
import {
  allUnions,
  found,
  isFull,
  membersOf,
  Post,
  playersOf,
  postOf,
  type Settings,
  scoreOf,
  type Union,
  unionOf,
} from './unionBooks';
import { build, buildingOf, unionBonuses } from './unionBuilding';
import { tellUnionChat } from './unionChat';
import { claimGoal, countDeed } from './unionGoals';
import {
  answerApplicant,
  apply,
  appoint,
  endApplications,
  faultOfAsking,
  join,
  leave,
  mayChange,
  remove,
} from './unionMembers';
import { awaitAnswers, awaitNeighbours, namesOf, settledUnions } from './unionNeighbours';
import { entryOf, memberList, ownUnion } from './unionRecords';

const rules = UnionEData.UnionStaticEData ?? {};
/**
 * The second number of the first entry is the price. Without an entry, founding costs 0.
 */
const [, PRICE = 0] = rules.create_req_asset?.[0] ?? [];
/**
 * Without data, the only level limit that settingsOf accepts is 1.
 */
const [LOWEST, HIGHEST] = rules.req_lv ?? [1, 1];
const SHORTEST_NAME = 2;
const [FIRST_LOGO, LAST_LOGO] = [10_001, 10_020];

/** How many unions are shown at a time. */
const MOST = 20;
/** Only this many characters are processed, because more would take too long. */
const MOST_READ = 200;

/**
 * The settings under the names the client uses; settingsOf turns them into the form that is
 * stored.
 */
interface Wish {
  readonly icon: number;
  readonly is_audit: number;
  readonly lev_limit: number;
  readonly desc: string;
}

/**
 * The settings chosen, or undefined if they are invalid. Characters that change the text's
 * direction are removed.
 */
function settingsOf({ icon, is_audit, lev_limit, desc }: Wish): Settings | undefined {
  if (icon < FIRST_LOGO || icon > LAST_LOGO) return;
  if (lev_limit < LOWEST || lev_limit > HIGHEST) return;
  // The cut comes first, so the replacement never runs over more than 200 units. Control
  // characters include line breaks, so the text ends up on one line.
  const text = desc.slice(0, MOST_READ).replace(/[\p{Cc}\p{Bidi_Control}]/gu, '');
  return {
    icon,
    isAudited: is_audit === 1,
    minLevel: lev_limit,
    desc: withoutTowers(text.trim()),
  };
}

/**
 * Spreading counts code points, so an emoji stored as two units counts once. If the data lacks a
 * limit, it is 0 and only an empty text passes.
 */
const isTooLong = ({ desc }: Settings) => [...desc].length > (rules.desc_length ?? 0);

function faultOfName(unions: readonly Union[], name: string): Code | undefined {
  const { length } = [...name];
  if (length < SHORTEST_NAME || length > (rules.name_length ?? 0) || !isLegible(name)) {
    return Code.UNION_NAME_WRONG;
  }
  // A union can have several names here, and each of them blocks the new one. Case doesn't matter:
  // "Wolves" is taken if "wolves" is in the list.
  const isTaken = unions.some((union) => namesOf(union).includes(name.toLowerCase()));
  return isTaken ? Code.UNION_NAME_TAKEN : undefined;
}

/** The code that refuses the new union, or undefined once it has been founded. */
function begin(player: Player, typed: string, wish: Wish): Code | undefined {
  if (!isOpen(player, CliModIndex.UNION)) return Code.NOT_OPEN;
  if (unionOf(player)) return Code.IN_UNION;
  if (player.level < (rules.vp_limit ?? 0)) return Code.LEVEL_TOO_LOW;
  const name = readName(typed);
  const settings = settingsOf(wish);
  // Invalid settings are reported before the name is even looked at.
  const fault = settings ? faultOfName(settledUnions(player.server), name) : Code.BAD_REQUEST;
  if (fault || !settings) return fault;
  // Payment comes after all other checks, so a bad name or a low level costs nothing.
  if (!pay(player, { diamond: PRICE })) return Code.TOO_FEW_DIAMONDS;
  // The union is stored with the player as its chairman before join runs.
  join(player, found(player, name, settings));
  awaitNeighbours(player);
  return undefined;
}

/** Unions with room: first those that would accept the player, each group sorted by rank. */
function openUnions(player: Player) {
  const { server, level } = player;
  const open = settledUnions(server).filter((union) => !isFull(union));
  // For a player of level 10, limits 5, 20 and 1 with scores 100, 900 and 300 give the order 300,
  // 100, 900: the highest score comes last because its limit is too high. The list is cut only
  // after sorting.
  const fits = ({ lev_limit }: { lev_limit: number }) => (lev_limit <= level ? 1 : 0);
  return open
    .map((union) => entryOf(server, union))
    .sort((a, b) => fits(b) - fits(a) || b.score - a.score)
    .slice(0, MOST);
}

/** The player's union, if they may answer its requests. */
function answerable(player: Player): Union | Code {
  // Callers tell the two results apart with typeof, since a union is an object and a refusal
  // isn't.
  const union = unionOf(player);
  if (!union) return Code.NO_UNION;
  // Posts are ordered numbers, so this admits both deputies and the chairman.
  return postOf(union, player) > Post.MEMBER ? union : Code.NO_RIGHT;
}

function ranks(player: Player, size: number): SC11102 {
  const { server } = player;
  const unions = settledUnions(server);
  const { list } = rankingOf(server, 'unions', unions, (union) => scoreOf(server, union));
  return SC11102.of({
    type: RankType.RANK_GUILD,
    page_size: size,
    page_num: 1,
    roles: list.slice(0, size).map((union, i) => {
      // Places start at 1, so the first union in the list, with i = 0, gets index 1.
      const { id, name, icon, cur_num, max_num, score } = entryOf(server, union);
      return { index: i + 1, first: score, second: '', id, name, icon, cur_num, max_num };
    }),
  });
}

/** Unions, with what their members build and achieve together. */
export const union: Feature = {
  bonuses: unionBonuses,
  hears: countDeed,

  // The two waits at the end also start elsewhere: awaitAnswers after an application,
  // awaitNeighbours after founding.
  enter(player) {
    player.send(ownUnion(player));
    tellUnionChat(player);
    awaitAnswers(player);
    awaitNeighbours(player);
  },

  // Build counts are kept per day, so the client needs buildingOf again to show them starting from
  // 0.
  newDay(player) {
    player.send(ownUnion(player));
    player.send(buildingOf(player));
  },

  requests: {
    11102: (player, { page_size }) => ranks(player, rowsFor(page_size)),

    15700: (player) => SC15700.of({ list: openUnions(player) }),

    15701(player) {
      const { server, id } = player;
      const asked = allUnions(server).filter(({ applies }) => applies.has(id));
      return SC15701.of({ list: asked.map((union) => entryOf(server, union)) });
    },

    15702(player, { name, ...wish }) {
      // A new union starts without a text, whatever the client sent, which is why begin has no
      // need of isTooLong.
      return SC15702.of({ code: begin(player, name, { ...wish, desc: '' }) ?? Code.DONE });
    },

    15703(player, { id }) {
      const union = settledUnions(player.server).find((one) => one.id === id);
      const isClosed = !isOpen(player, CliModIndex.UNION);
      // A closed feature is reported before anything about the union. An unknown id is passed on
      // as undefined.
      const fault = isClosed ? Code.NOT_OPEN : faultOfAsking(player, union);
      if (fault || !union) return SC15703.of({ code: fault ?? Code.UNION_UNKNOWN });
      apply(player, union);
      awaitAnswers(player);
      return SC15703.of({ code: Code.DONE });
    },

    15704: (player) => SC15704.of({ code: leave(player) ?? Code.DONE }),

    15705(player, { id, pos }) {
      const fault = appoint(player, player.server.accounts.player(id), pos);
      return SC15705.of({ code: fault ?? Code.DONE, id, pos });
    },

    15706(player, { id }) {
      const fault = remove(player, player.server.accounts.player(id));
      return SC15706.of({ code: fault ?? Code.DONE, id });
    },

    15708: (player, { id }) => claimGoal(player, id),

    15709(player, { name }) {
      const { server } = player;
      const sought = readName(name).toLowerCase();
      const hits = settledUnions(server).filter((one) =>
        namesOf(one).some((each) => each.includes(sought)),
      );
      // Every name includes the empty string, so an empty search would match all unions; it gets
      // an empty list instead. Otherwise "wol" finds "Red Wolves".
      const list = sought ? hits.slice(0, MOST).map((one) => entryOf(server, one)) : [];
      return SC15709.of({ code: Code.DONE, list });
    },

    15710: ownUnion,

    15711(player, { is_agree, id }) {
      const own = answerable(player);
      const applicant = player.server.accounts.player(id);
      // If answerable refused, its code becomes the fault and the applicant isn't touched.
      const fault = typeof own === 'object' ? answerApplicant(own, applicant, is_agree === 1) : own;
      return SC15711.of({ code: fault ?? Code.DONE, id });
    },

    /** A success code empties the client's list. */
    15712(player, { is_agree }) {
      const own = answerable(player);
      if (typeof own !== 'object') return SC15712.of({ code: own });
      // This is a separate array, so answering can change the union's applications without
      // disturbing the loop.
      const applicants = playersOf(player.server, own.applies);
      // All applicants are answered even if one of them fails; the reply then carries the first
      // fault found.
      const faults = applicants.map((one) => answerApplicant(own, one, is_agree === 1));
      return SC15712.of({ code: faults.find((fault) => fault) ?? Code.DONE });
    },

    15713(player) {
      const own = unionOf(player);
      return own ? memberList(player.server, own) : new SC15713();
    },

    15714(player, wish) {
      const own = unionOf(player);
      // Refusals echo the wish as it was sent, while success returns the cleaned text.
      const answer = (code: Code) => SC15714.of({ ...wish, code });
      if (!own) return answer(Code.NO_UNION);
      if (postOf(own, player) < Post.CHAIRMAN) return answer(Code.NO_RIGHT);
      const settings = settingsOf(wish);
      if (!settings) return answer(Code.BAD_REQUEST);
      if (isTooLong(settings)) return answer(Code.MOTTO_TOO_LONG);
      // Asked last, so that invalid input doesn't get this far.
      if (!mayChange(player)) return answer(Code.TOO_MANY_MESSAGES);
      // Overwrites only the four settings on the stored union; its name, posts and applications
      // stay.
      Object.assign(own, settings);
      for (const member of membersOf(player.server, own)) {
        // The chairman is left out because the answer below already carries the new settings.
        if (member !== player) member.send(ownUnion(member));
      }
      return SC15714.of({ ...wish, desc: settings.desc, code: Code.DONE });
    },

    15719(player, { id }) {
      const asked = allUnions(player.server).find((one) => one.id === id);
      // An unknown union and a missing application get the same code.
      if (!asked?.applies.has(player.id)) return SC15719.of({ code: Code.APPLICATION_GONE });
      endApplications(player, [asked]);
      return SC15719.of({ code: Code.DONE });
    },

    15723: buildingOf,

    15724(player, { id }) {
      // build doesn't check whether unions are unlocked, so it has to happen here.
      return isOpen(player, CliModIndex.UNION)
        ? build(player, id)
        : SC15724.of({ code: Code.NOT_OPEN });
    },
  },
};
