import {
  SC15705,
  SC15706,
  SC15715,
  SC15716,
  SC15720,
  SC15721,
} from '../../../src/proto/ProtoMessages';
import { pace } from '../../Allowance';
import { Code } from '../../Code';
import type { GameServer } from '../../GameServer';
import type { Player } from '../../Player';
import { appear } from './friendBooks';
import {
  allUnions,
  booksOf,
  isFull,
  MOST_DEPUTIES,
  membersOf,
  officersOf,
  Post,
  playersOf,
  postOf,
  type Union,
  unionOf,
} from './unionBooks';
import { buildingOf } from './unionBuilding';
import { forgetUnionChat, tellUnionChat } from './unionChat';
import { entryOf, ownUnion, personOf, tellAll, tellNumbers } from './unionRecords';

/** Withdraws the player's requests to these unions. */
export function endApplications(player: Player, unions: readonly Union[]): void {
  const { server, id } = player;
  const asked = unions.filter(({ applies }) => applies.delete(id));
  if (asked.length === 0) return;
  player.send(SC15716.of({ id: asked.map((union) => union.id) }));
  for (const union of asked) tellAll(officersOf(server, union), SC15721.of({ ids: [{ id }] }));
}

/** The client requests nothing when its union changes or is gone. */
function tellUnion(player: Player): void {
  player.send(ownUnion(player));
  player.send(buildingOf(player));
  tellUnionChat(player);
}

/** Adds the player to the union, and removes them from all others. */
export function join(player: Player, union: Union): void {
  const { server } = player;
  if (!union.posts.has(player.id)) union.posts.set(player.id, Post.MEMBER);
  endApplications(player, allUnions(server));
  tellUnion(player);
  tellNumbers(server, union, player);
}

/** The code that refuses a request to join, or undefined. */
export function faultOfAsking(player: Player, union: Union | undefined): Code | undefined {
  if (!union) return Code.UNION_UNKNOWN;
  if (unionOf(player)) return Code.IN_UNION;
  if (isFull(union)) return Code.UNION_FULL;
  if (player.level < union.minLevel) return Code.UNION_WANTS_HIGHER_LEVEL;
  return union.applies.has(player.id) ? Code.UNION_ASKED_ALREADY : undefined;
}

/** Asks to join, or joins at once if no approval is needed. */
export function apply(player: Player, union: Union): void {
  const { server } = player;
  appear(player);
  if (!union.isAudited) {
    join(player, union);
    return;
  }
  union.applies.add(player.id);
  player.send(SC15715.of({ list: [entryOf(server, union)] }));
  tellAll(officersOf(server, union), SC15720.of({ applies: [personOf(player)] }));
}

/** The code that refuses the answer to an applicant, or undefined once it has been given. */
export function answerApplicant(
  union: Union,
  applicant: Player | undefined,
  agrees: boolean,
): Code | undefined {
  if (!applicant || !union.applies.has(applicant.id)) return Code.APPLICATION_GONE;
  if (!agrees) endApplications(applicant, [union]);
  else if (isFull(union)) return Code.UNION_FULL;
  else join(applicant, union);
  return undefined;
}

/** The union continues without the member, or ends with its last one. */
function part(server: GameServer, union: Union, member: Player): void {
  union.posts.delete(member.id);
  if (union.posts.size === 0) {
    for (const applicant of playersOf(server, union.applies)) endApplications(applicant, [union]);
    booksOf(server).unions.delete(union.id);
    forgetUnionChat(server, union);
    return;
  }
  tellAll(membersOf(server, union), SC15706.of({ code: Code.DONE, id: member.id }));
  tellNumbers(server, union);
}

/** The code that keeps the player in the union, or undefined once they have left. */
export function leave(player: Player): Code | undefined {
  const union = unionOf(player);
  if (!union) return Code.NO_UNION;
  if (postOf(union, player) === Post.CHAIRMAN && union.posts.size > 1) return Code.IS_CHAIRMAN;
  part(player.server, union, player);
  player.send(buildingOf(player));
  return undefined;
}

/** The code that protects a member from the player, or undefined once they have been removed. */
export function remove(player: Player, member: Player | undefined): Code | undefined {
  const union = unionOf(player);
  if (!union) return Code.NO_UNION;
  if (member === player) return Code.NOT_ONESELF;
  if (!member || !union.posts.has(member.id)) return Code.NO_MEMBER;
  if (postOf(union, player) <= postOf(union, member)) return Code.NO_RIGHT;
  part(player.server, union, member);
  // Tells the member why the union is gone.
  member.send(SC15706.of({ code: Code.REMOVED_FROM_UNION, id: member.id }));
  tellUnion(member);
  return undefined;
}

function faultOfPost(player: Player, member: Player | undefined, post: number): Code | undefined {
  const union = unionOf(player);
  if (!union) return Code.NO_UNION;
  if (member === player) return Code.NOT_ONESELF;
  if (!member || !union.posts.has(member.id)) return Code.NO_MEMBER;
  if (postOf(union, player) < Post.CHAIRMAN) return Code.NO_RIGHT;
  if (post !== Post.MEMBER && post !== Post.DEPUTY && post !== Post.CHAIRMAN) {
    return Code.BAD_REQUEST;
  }
  const deputies = [...union.posts.values()].filter((each) => each === Post.DEPUTY).length;
  const isNewDeputy = post === Post.DEPUTY && postOf(union, member) !== Post.DEPUTY;
  return isNewDeputy && deputies >= MOST_DEPUTIES ? Code.ENOUGH_DEPUTIES : undefined;
}

/**
 * All members are told of each change, and their phones then request more: ten changes in a row,
 * then one every two seconds.
 */
export const mayChange = pace(10, 0.5);

/** A chairman who hands over the post becomes an ordinary member. */
export function appoint(
  player: Player,
  member: Player | undefined,
  post: number,
): Code | undefined {
  const fault = faultOfPost(player, member, post);
  const union = unionOf(player);
  if (fault || !union || !member) return fault;
  if (!mayChange(player)) return Code.TOO_MANY_MESSAGES;
  const changes: [Player, Post][] = [[member, post]];
  if (post === Post.CHAIRMAN) changes.push([player, Post.MEMBER]);
  for (const [who, pos] of changes) union.posts.set(who.id, pos);
  // New officers need the requests.
  for (const [who] of changes) who.send(ownUnion(who));
  for (const [{ id }, pos] of changes) {
    const isAnswer = id === member.id;
    const others = membersOf(player.server, union).filter((one) => !isAnswer || one !== player);
    tellAll(others, SC15705.of({ code: Code.DONE, id, pos }));
  }
  return undefined;
}
