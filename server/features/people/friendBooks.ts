import { type Item, SC11403, SC11411 } from '../../../src/proto/ProtoMessages';
import { isHere, isNeighbour } from '../../battle/neighbours';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { profileOf } from '../../profile';
import { HOUR } from '../../time';

type Friend = Item<SC11403, 'friends'>;

/** Of a friend's record, as `SC11411` names them. */
export enum Field {
  TIER = 1,
  TROPHIES = 2,
  IS_ONLINE = 3,
  LOGIN_TIME = 4,
  IS_SEND = 5,
  IS_RECV = 6,
  RECV_TIME = 7,
}

enum Gift {
  NONE = 0,
  WAITS = 1,
  TAKEN = 2,
}

export const MOST_FRIENDS = 50;

/** By the ids of the players, in the order in which they came. */
export const booksOf = kept('friends', () => ({
  friends: new Set<string>(),
  /** Who asks this player. */
  applies: new Set<string>(),
  /** Whom this player has asked. */
  asked: new Set<string>(),
  /** When a friend's gift came that still waits. */
  gifts: new Map<string, number>(),
  /** A neighbour has asked for once. */
  wasWelcomed: false,
}));

export const giftsOf = keptFor('day', 'friendGifts', () => ({
  sent: new Set<string>(),
  taken: new Set<string>(),
}));

export const areFriends = (player: Player, other: Player): boolean =>
  booksOf(player).friends.has(other.id);

export const isFull = (player: Player): boolean => booksOf(player).friends.size >= MOST_FRIENDS;

export const isOnline = (player: Player): boolean =>
  isNeighbour(player) ? isHere(player) : player.connection !== null;

/** Neighbours are never away for long. */
export const lastSeen = (player: Player): number =>
  isNeighbour(player) ? player.server.seconds - HOUR : player.seen;

/** Those who are gone are nobody's friends any more. */
export const friendsOf = (player: Player): Player[] =>
  [...booksOf(player).friends].flatMap((id) => player.server.accounts.player(id) ?? []);

/** A friend as the player sees him. */
export function friendRecord(player: Player, friend: Player): Friend {
  const { id, name, sex, face_id, tier, trophies } = profileOf(friend);
  const waits = booksOf(player).gifts.get(id);
  const { sent, taken } = giftsOf(player);
  return {
    ...{ id, name, sex, face_id },
    lev: tier,
    score: trophies,
    is_online: isOnline(friend) ? 1 : 0,
    login_time: lastSeen(friend),
    last_time: lastSeen(friend),
    is_send: sent.has(id) ? 1 : 0,
    is_recv: waits ? Gift.WAITS : taken.has(id) ? Gift.TAKEN : Gift.NONE,
    recv_time: waits ?? 0,
  };
}

/** What has changed of a friend, for the player. */
export function tellFields(
  player: Player,
  friend: Player,
  fields: { readonly [Name in Field]?: number },
): void {
  const kvs = Object.entries(fields).map(([key, val]) => ({ key: Number(key), val }));
  player.send(SC11411.of({ friends: [{ id: friend.id, kvs }] }));
}

const bothWays = (player: Player, other: Player) =>
  [
    [player, other],
    [other, player],
  ] as const;

/** Both have each other in their books, and hear of it. */
export function befriend(player: Player, other: Player): void {
  for (const [one, friend] of bothWays(player, other)) {
    const books = booksOf(one);
    books.friends.add(friend.id);
    books.applies.delete(friend.id);
    books.asked.delete(friend.id);
    one.send(SC11403.of({ friends: [friendRecord(one, friend)] }));
  }
}

export function part(player: Player, other: Player): void {
  for (const [one, friend] of bothWays(player, other)) {
    const books = booksOf(one);
    books.friends.delete(friend.id);
    books.gifts.delete(friend.id);
  }
}
