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

/** The player no longer waits for an answer of these unions. */
export function endApplications(player: Player, unions: readonly Union[]): void {
  const { server, id } = player;
  const asked = unions.filter(({ applies }) => applies.delete(id));
  if (asked.length === 0) return;
  player.send(SC15716.of({ id: asked.map((union) => union.id) }));
  for (const union of asked) tellAll(officersOf(server, union), SC15721.of({ ids: [{ id }] }));
}

/** The client asks for nothing when the union is another one, or none. */
function tellUnion(player: Player): void {
  player.send(ownUnion(player));
  player.send(buildingOf(player));
  tellUnionChat(player);
}

/** He stands in the union's books from here on, and in those of no other. */
export function join(player: Player, union: Union): void {
  const { server } = player;
  if (!union.posts.has(player.id)) union.posts.set(player.id, Post.MEMBER);
  endApplications(player, allUnions(server));
  tellUnion(player);
  tellNumbers(server, union, player);
}

/** The code that keeps the player from asking for a place, or nothing. */
export function faultOfAsking(player: Player, union: Union | undefined): Code | undefined {
  if (!union) return Code.UNION_UNKNOWN;
  if (unionOf(player)) return Code.IN_UNION;
  if (isFull(union)) return Code.UNION_FULL;
  if (player.level < union.minLevel) return Code.UNION_WANTS_HIGHER_LEVEL;
  return union.applies.has(player.id) ? Code.UNION_ASKED_ALREADY : undefined;
}

/** Asks for a place, or comes in at once where nobody minds. */
export function apply(player: Player, union: Union): void {
  const { server } = player;
  if (!union.isAudited) {
    join(player, union);
    return;
  }
  union.applies.add(player.id);
  player.send(SC15715.of({ list: [entryOf(server, union)] }));
  tellAll(officersOf(server, union), SC15720.of({ applies: [personOf(player)] }));
}

/** The code that keeps an applicant from getting this answer, or nothing once he has it. */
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

/** His union goes on without him, or ends with its last member. */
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

/** The code that keeps the player in his union, or nothing once he has left. */
export function leave(player: Player): Code | undefined {
  const union = unionOf(player);
  if (!union) return Code.NO_UNION;
  if (postOf(union, player) === Post.CHAIRMAN && union.posts.size > 1) return Code.IS_CHAIRMAN;
  part(player.server, union, player);
  player.send(buildingOf(player));
  return undefined;
}

/** The code that protects a member from the player, or nothing once he is out. */
export function remove(player: Player, member: Player | undefined): Code | undefined {
  const union = unionOf(player);
  if (!union) return Code.NO_UNION;
  if (member === player) return Code.NOT_ONESELF;
  if (!member || !union.posts.has(member.id)) return Code.NO_MEMBER;
  if (postOf(union, player) <= postOf(union, member)) return Code.NO_RIGHT;
  part(player.server, union, member);
  // Tells him why his union is gone.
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

/** All members hear of it, and their phones ask for more: ten changes in a row, then one each two seconds. */
export const mayChange = pace(10, 0.5);

/** Who hands the chair over is a plain member again. */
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
  // Officers need the requests.
  for (const [who] of changes) who.send(ownUnion(who));
  for (const [{ id }, pos] of changes) {
    const isAnswer = id === member.id;
    const others = membersOf(player.server, union).filter((one) => !isAnswer || one !== player);
    tellAll(others, SC15705.of({ code: Code.DONE, id, pos }));
  }
  return undefined;
}
