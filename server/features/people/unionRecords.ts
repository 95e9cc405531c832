/*
 * Turns a union's current state into what clients show: its entry in a list, the player's own
 * union, the members and the numbers. The builders return their result to the caller, while
 * tellAll and tellNumbers send. Everything is worked out at the moment of the call, so change
 * posts or applies first and tell the players afterwards.
 */
import {
  type Item,
  type Message,
  SC15710,
  SC15713,
  type SC15715,
  SC15722,
} from '../../../src/proto/ProtoMessages';
import type { GameServer } from '../../GameServer';
import type { Player } from '../../Player';
import { profileOf } from '../../profile';
import { isOnline } from './friendBooks';
import {
  MOST_MEMBERS,
  membersOf,
  Post,
  playersOf,
  postOf,
  scoreOf,
  type Union,
  unionOf,
} from './unionBooks';
import { catchUp, claimedBy, targetsOf } from './unionGoals';

/** A union as lists show it. */
export function entryOf(server: GameServer, union: Union): Item<SC15715, 'list'> {
  const { id, name, icon, desc, minLevel, posts } = union;
  return {
    ...{ id, name, icon, desc, lev_limit: minLevel, score: scoreOf(server, union) },
    cur_num: posts.size,
    max_num: MOST_MEMBERS,
  };
}

/** A player as unions list them. */
export function personOf(player: Player) {
  const { id, name, sex, face_id, tier, trophies } = profileOf(player);
  // Here lev carries the tier and score the trophies.
  return { id, name, sex, list: face_id, career: 0, lev: tier, score: trophies };
}

/** The player's union as they may see it: only officers see the requests. */
export function ownUnion(player: Player): SC15710 {
  const union = unionOf(player);
  const { server } = player;
  // A member who has just been removed gets this empty message, too.
  if (!union) return new SC15710();
  // Comes before the union's fields are read, so the message can't mix older and newer values.
  catchUp(server, union);
  const { id, name, icon, desc, isAudited, minLevel, posts, applies } = union;
  const pos = postOf(union, player);
  // Posts compare by rank. Ordinary members get an empty list, so a promoted one must be sent this
  // message again.
  const applicants = pos > Post.MEMBER ? playersOf(server, applies) : [];
  // The guild starts from a new message's defaults, which stay for fields not named here.
  return SC15710.of({
    pos,
    self_target_status: claimedBy(player),
    guild: Object.assign(new SC15710().guild, {
      ...{ id, name, icon, desc, is_audit: isAudited ? 1 : 0, lev_limit: minLevel },
      ...{ cur_num: posts.size, max_num: MOST_MEMBERS },
      target: targetsOf(server, union),
      applies: applicants.map(personOf),
    }),
  });
}

export function memberList(server: GameServer, union: Union): SC15713 {
  return SC15713.of({
    score: scoreOf(server, union),
    cur_num: union.posts.size,
    max_num: MOST_MEMBERS,
    create_name: union.founder,
    create_time: union.created,
    members: membersOf(server, union).map((member) => ({
      ...personOf(member),
      is_online: isOnline(member) ? 1 : 0,
      pos: postOf(union, member),
    })),
  });
}

const numbersOf = (server: GameServer, union: Union) =>
  SC15722.of({
    score: scoreOf(server, union),
    online_num: membersOf(server, union).filter(isOnline).length,
    cur_num: union.posts.size,
    max_num: MOST_MEMBERS,
  });

export function tellAll(players: readonly Player[], message: Message): void {
  for (const player of players) player.send(message);
}

/** Sends the current numbers to all members except one, who already knows. */
export function tellNumbers(server: GameServer, union: Union, except?: Player): void {
  // Compares objects, not ids; without an exception nobody is left out.
  const others = membersOf(server, union).filter((member) => member !== except);
  tellAll(others, numbersOf(server, union));
}
