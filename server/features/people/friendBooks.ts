import { type Item, SC11403, SC11411 } from '../../../src/proto/ProtoMessages';
import { isHere, isNeighbour, leavesAt } from '../../battle/neighbours';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { profileOf } from '../../profile';

type Friend = Item<SC11403, 'friends'>;

/** The fields of a friend's record, as used by `SC11411`. */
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

/** By player id, in the order in which they were added. */
export const booksOf = kept('friends', () => ({
  friends: new Set<string>(),
  /** Players who have sent a request. */
  applies: new Set<string>(),
  /** Players who have been sent a request. */
  asked: new Set<string>(),
  /** When each friend's unclaimed gift arrived. */
  gifts: new Map<string, number>(),
  /** Whether a neighbour has already sent the welcoming request. */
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

export const lastSeen = (player: Player): number =>
  isNeighbour(player)
    ? Math.max(player.seen, Math.min(leavesAt(player), player.server.seconds))
    : player.seen;

/** Deleted players no longer count as friends. */
export const friendsOf = (player: Player): Player[] =>
  [...booksOf(player).friends].flatMap((id) => player.server.accounts.player(id) ?? []);

/** A friend as the player sees them. */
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

/** Tells the player which of a friend's fields have changed. */
export function tellFields(
  player: Player,
  friend: Player,
  fields: { readonly [Name in Field]?: number },
): void {
  const kvs = Object.entries(fields).map(([key, val]) => ({ key: Number(key), val }));
  player.send(SC11411.of({ friends: [{ id: friend.id, kvs }] }));
}

/** Friends are told who comes online and who leaves. */
export function tellPresence(player: Player): void {
  const time = isOnline(player) ? {} : { [Field.LOGIN_TIME]: lastSeen(player) };
  for (const friend of friendsOf(player)) {
    if (friend.connection) {
      tellFields(friend, player, { [Field.IS_ONLINE]: isOnline(player) ? 1 : 0, ...time });
    }
  }
}

/** Neighbours who do something with a player are there, whatever the hour. */
export function appear(player: Player): void {
  if (!isNeighbour(player)) return;
  player.seen = player.server.seconds;
  player.changed();
  tellPresence(player);
}

const bothWays = (player: Player, other: Player) =>
  [
    [player, other],
    [other, player],
  ] as const;

/** Makes both friends and tells them. */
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
