/*
 * Lets friends give each other hearts, with one daily limit for giving and another for claiming. A
 * request first runs a check that changes nothing and then, if no fault is found, an action that
 * relies on that check and updates the books. The day's books record to whom the player has given
 * and from whom they have claimed, while waiting gifts lie in the friends' books, outside the
 * daily ones. The actions also tell the clients which fields have changed.
 */
import { FriendEData } from '../../../assets/data/friends';
import { SC11412, SC11413, SC11414, SC11415, SC11417 } from '../../../src/proto/ProtoMessages';
import { HEARTS } from '../../../src/rules/hearts';
import { gain } from '../../assets';
import { isNeighbour } from '../../battle/neighbours';
import { Code } from '../../Code';
import type { Handlers } from '../../Handlers';
import type { Player } from '../../Player';
import { areFriends, booksOf, Field, friendsOf, giftsOf, tellFields } from './friendBooks';

/** The daily limit, for each direction. */
const MOST = FriendEData.FriendStaticEData?.send_max_times ?? 0;

export const giftTimes = (player: Player) => ({
  send_times: giftsOf(player).sent.size,
  recv_times: giftsOf(player).taken.size,
});

const tellTimes = (player: Player) => player.send(SC11417.of(giftTimes(player)));

/** A gift waits until it is claimed; the next one from the same friend replaces it. */
function receive(player: Player, friend: Player): void {
  const time = player.server.seconds;
  booksOf(player).gifts.set(friend.id, time);
  tellFields(player, friend, { [Field.RECV_TIME]: time, [Field.IS_RECV]: 1 });
}

/** The code that refuses the gift, or undefined. */
function faultOfGiving(player: Player, friend: Player | undefined): Code | undefined {
  // An unknown id and a player who isn't a friend get the same code.
  if (!friend || !areFriends(player, friend)) return Code.NOT_FRIENDS;
  const { sent } = giftsOf(player);
  if (sent.has(friend.id)) return Code.GIFT_SENT_TODAY;
  // The limit comes last, so a friend who already has today's gift is reported as such even when
  // no gifts are left. Without static data MOST is 0, and any other friend is refused here.
  return sent.size >= MOST ? Code.NO_GIFTS_LEFT : undefined;
}

function giveGift(player: Player, friend: Player): void {
  giftsOf(player).sent.add(friend.id);
  tellFields(player, friend, { [Field.IS_SEND]: 1 });
  // The roles swap: the gift goes into the friend's books under the giver's id.
  receive(friend, player);
}

function faultOfTaking(player: Player, friend: Player | undefined): Code | undefined {
  if (!friend || !areFriends(player, friend)) return Code.NOT_FRIENDS;
  if (!booksOf(player).gifts.has(friend.id)) return Code.NO_REWARD;
  // Counts friends, not gifts: claiming yesterday's and today's gift from the same friend on one
  // day adds a single entry.
  return giftsOf(player).taken.size >= MOST ? Code.NO_MORE_GIFTS : undefined;
}

function takeGift(player: Player, friend: Player): void {
  // With the waiting gift removed, a repeated claim fails with NO_REWARD instead of paying again.
  booksOf(player).gifts.delete(friend.id);
  giftsOf(player).taken.add(friend.id);
  tellFields(player, friend, { [Field.IS_RECV]: 2 });
  gain(player, { friend_value: HEARTS });
}

const idsOf = (players: readonly Player[]) => players.map(({ id }) => ({ id }));

/** Runs `act` for each friend for whom `faultOf` finds nothing, and returns those friends. */
function forEach(
  player: Player,
  friends: readonly Player[],
  faultOf: typeof faultOfGiving,
  act: (player: Player, friend: Player) => void,
): Player[] {
  // The check runs right before each action, so it sees the gifts already handled in this pass.
  // With a limit of 10 and 8 sent, five eligible friends lead to two gifts and three refusals.
  return friends.filter((friend) => {
    const isDone = !faultOf(player, friend);
    if (isDone) act(player, friend);
    return isDone;
  });
}

/** Neighbours send their hearts once a day. */
export function receiveFromNeighbours(player: Player): void {
  const { taken } = giftsOf(player);
  const { gifts } = booksOf(player);
  for (const friend of friendsOf(player)) {
    // A gift that still waits keeps its arrival time.
    if (isNeighbour(friend) && !taken.has(friend.id) && !gifts.has(friend.id)) {
      receive(player, friend);
    }
  }
}

/** The hearts that friends give each other. */
export const giftRequests: Handlers<Player> = {
  11412(player, { id }) {
    const friend = player.server.accounts.player(id);
    const fault = faultOfGiving(player, friend);
    if (friend && !fault) giveGift(player, friend);
    if (!fault) tellTimes(player);
    return SC11412.of({ code: fault ?? Code.DONE, id });
  },

  11413(player, { id }) {
    const friend = player.server.accounts.player(id);
    const fault = faultOfTaking(player, friend);
    if (friend && !fault) takeGift(player, friend);
    if (!fault) tellTimes(player);
    return SC11413.of({ code: fault ?? Code.DONE, id });
  },

  11414(player) {
    const given = forEach(player, friendsOf(player), faultOfGiving, giveGift);
    tellTimes(player);
    // Matters only if nothing was given: it tells a used-up limit from friends who all have their
    // gifts.
    const isOver = giftsOf(player).sent.size >= MOST;
    const reason = isOver ? Code.NO_GIFTS_LEFT : Code.ALL_FRIENDS_HAVE_GIFTS;
    const code = given.length > 0 ? Code.DONE : reason;
    return SC11414.of({ code, ids: idsOf(given) });
  },

  /** Giving is rewarded. */
  11415(player) {
    const taken = forEach(player, friendsOf(player), faultOfTaking, takeGift);
    // Hearts go back only to friends whose gifts were claimed just now. Giving has its own limit,
    // so ids_send can be shorter than ids_recv.
    const given = forEach(player, taken, faultOfGiving, giveGift);
    tellTimes(player);
    const code = taken.length > 0 ? Code.DONE : Code.NO_MORE_GIFTS;
    return SC11415.of({ code, ids_send: idsOf(given), ids_recv: idsOf(taken) });
  },
};
