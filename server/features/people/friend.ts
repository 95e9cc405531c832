import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import {
  type Item,
  SC11400,
  SC11401,
  SC11402,
  SC11403,
  SC11404,
  SC11405,
  SC11406,
  SC11407,
  SC11408,
  SC11409,
  SC11410,
  SC11418,
} from '../../../src/proto/ProtoMessages';
import { draw } from '../../../src/rules/chance';
import { lobbyOf } from '../../battle/Lobby';
import { isNeighbour, neighboursOf } from '../../battle/neighbours';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';
import { profileOf } from '../../profile';
import { DAY } from '../../time';
import { isOpen } from '../../unlocks';
import {
  appear,
  areFriends,
  befriend,
  booksOf,
  Field,
  friendRecord,
  friendsOf,
  isFull,
  isOnline,
  lastSeen,
  part,
  tellFields,
  tellPresence,
} from './friendBooks';
import { giftRequests, giftTimes, receiveFromNeighbours } from './friendGifts';
import { isShielded } from './talks';

/** How many players are suggested at a time. */
const PROPOSED = 5;
/** Friends who have been away for this many seconds can be removed all at once. */
const LONG_AWAY = 2 * DAY;
/** How long a neighbour thinks about a request, and waits before sending one. */
const THINKING_MS = 4000;
const WELCOME_MS = 20_000;

/** The latest suggestions: `11406` asks all of them. */
const proposals = new WeakMap<Player, readonly Player[]>();

const allFriends = (player: Player) =>
  SC11400.of({
    // 1 if suggestions are turned on.
    close_recommend: 1,
    ...giftTimes(player),
    friends: friendsOf(player).map((friend) => friendRecord(player, friend)),
  });

function applicant(player: Player): Item<SC11402, 'applies'> {
  const { id, name, sex, face_id, tier, trophies } = profileOf(player);
  return { id, name, sex, face_id, lev: tier, score: trophies };
}

function tellApplicants(player: Player): void {
  const { accounts } = player.server;
  const applies = [...booksOf(player).applies].flatMap((id) => accounts.player(id) ?? []);
  player.send(SC11402.of({ applies: applies.map(applicant) }));
}

function propose(player: Player, players: readonly Player[]): SC11401 {
  proposals.set(player, players);
  const friends = players.map((other) => {
    const { id, name, sex, face_id, tier } = profileOf(other);
    return { id, name, sex, face_id, lev: tier, is_apply: booksOf(player).asked.has(id) ? 1 : 0 };
  });
  return SC11401.of({ friends });
}

/** Online people first, then neighbours to fill the list. */
function strangers(player: Player): Player[] {
  const { friends, asked } = booksOf(player);
  const isStranger = (other: Player) =>
    other !== player &&
    !!other.name &&
    !friends.has(other.id) &&
    !asked.has(other.id) &&
    !isShielded(player, other);
  const people = [...player.server.accounts.players()].filter(
    (other) => !isNeighbour(other) && !!other.connection && isStranger(other),
  );
  const neighbours = neighboursOf(player.server).filter(isStranger);
  return [...draw(people, Math.random), ...draw(neighbours, Math.random, PROPOSED)].slice(
    0,
    PROPOSED,
  );
}

/** The code that refuses a friend request, or undefined. */
function faultOf(player: Player, other: Player | undefined): Code | undefined {
  if (!player.name || !isOpen(player, Mod.FRIEND)) return Code.NOT_OPEN;
  if (!other?.name) return Code.NO_SUCH_PLAYER;
  if (other === player) return Code.OWN_FRIEND;
  if (areFriends(player, other)) return Code.FRIENDS_ALREADY;
  if (booksOf(player).asked.has(other.id)) return Code.ASKED_ALREADY;
  if (isShielded(other, player)) return Code.SHIELDED;
  if (isFull(player)) return Code.TOO_MANY_FRIENDS;
  return isFull(other) ? Code.FRIEND_HAS_TOO_MANY : undefined;
}

/** If the other player has also asked, they become friends at once. */
function ask(player: Player, other: Player): void {
  appear(player);
  if (booksOf(player).applies.has(other.id)) {
    befriend(player, other);
    return;
  }
  booksOf(player).asked.add(other.id);
  booksOf(other).applies.add(player.id);
  other.send(SC11410.of({ apply: applicant(player) }));
  if (isNeighbour(other)) awaitConsent(player, other);
}

/** A neighbour accepts after a while. */
function awaitConsent(player: Player, neighbour: Player): void {
  player.server.time.after(THINKING_MS, () => {
    if (booksOf(neighbour).applies.has(player.id) && !isFull(player)) ask(neighbour, player);
  });
}

/** The server may have stopped while a neighbour was thinking about a request. */
function remindNeighbours(player: Player): void {
  for (const id of booksOf(player).asked) {
    const other = player.server.accounts.player(id);
    if (other && isNeighbour(other)) awaitConsent(player, other);
  }
}

/** The code that refuses the answer to a request, or undefined once it has been carried out. */
function answer(player: Player, other: Player | undefined, agrees: boolean): Code | undefined {
  if (!other || !booksOf(player).applies.has(other.id)) return Code.REQUEST_GONE;
  if (agrees && isFull(player)) return Code.TOO_MANY_FRIENDS;
  if (agrees && isFull(other)) return Code.FRIEND_HAS_TOO_MANY;
  if (agrees) befriend(player, other);
  booksOf(player).applies.delete(other.id);
  booksOf(other).asked.delete(player.id);
  // Lets the player ask again.
  if (!agrees) other.send(SC11405.of({ id: player.id, code: Code.REQUEST_DECLINED }));
  return undefined;
}

/** Only the full list removes a friend from the other player's client. */
function separate(player: Player, friends: readonly Player[]): void {
  for (const friend of friends) {
    part(player, friend);
    friend.send(allFriends(friend));
  }
}

/** Once friends are unlocked, a neighbour sends a request when the player has time to see it. */
function awaitWelcome(player: Player): void {
  if (booksOf(player).wasWelcomed || isNeighbour(player)) return;
  player.server.time.after(WELCOME_MS, () => {
    if (!player.connection || booksOf(player).wasWelcomed || !isOpen(player, Mod.FRIEND)) return;
    const { server } = player;
    if (lobbyOf(server).seatOf(player)) {
      awaitWelcome(player);
      return;
    }
    booksOf(player).wasWelcomed = true;
    const [neighbour] = draw(
      neighboursOf(server).filter((one) => !areFriends(player, one)),
      Math.random,
      1,
    );
    if (neighbour) ask(neighbour, player);
  });
}

/** A name is sent only with the whole record. */
function tellRecord(player: Player): void {
  for (const friend of friendsOf(player)) {
    if (friend.connection) friend.send(SC11403.of({ friends: [friendRecord(friend, player)] }));
  }
}

/** Friends, and the hearts they exchange. */
export const friend: Feature = {
  enter(player, isBack) {
    receiveFromNeighbours(player);
    player.send(allFriends(player));
    tellApplicants(player);
    tellPresence(player);
    remindNeighbours(player);
    if (!isBack) awaitWelcome(player);
  },

  leaves: tellPresence,

  newDay(player) {
    receiveFromNeighbours(player);
    player.send(allFriends(player));
  },

  hears(player, deed) {
    if (deed.kind === 'rename') tellRecord(player);
    if (deed.kind !== 'battle') return;
    for (const { player: other } of deed.others) appear(other);
    const { tier, trophies } = profileOf(player);
    for (const friend of friendsOf(player)) {
      if (friend.connection)
        tellFields(friend, player, { [Field.TIER]: tier, [Field.TROPHIES]: trophies });
    }
    if (isOpen(player, Mod.FRIEND)) awaitWelcome(player);
  },

  requests: {
    ...giftRequests,

    11400: allFriends,
    11401: (player) => propose(player, strangers(player)),

    /** The player found is sent as a suggestion, because the answer alone shows nothing. */
    11404(player, { id }) {
      const other = player.server.accounts.player(id);
      if (!other?.name) return SC11404.of({ code: Code.NO_SUCH_PLAYER });
      if (other === player) return SC11404.of({ code: Code.OWN_FRIEND });
      if (areFriends(player, other)) return SC11404.of({ code: Code.FRIENDS_ALREADY });
      player.send(propose(player, [other]));
      return SC11404.of({ code: Code.DONE });
    },

    11405(player, { id }) {
      const other = player.server.accounts.player(id);
      const fault = faultOf(player, other);
      if (other && !fault) ask(player, other);
      return SC11405.of({ id, code: fault ?? Code.DONE });
    },

    11406(player) {
      const open = (proposals.get(player) ?? []).filter((other) => !faultOf(player, other));
      for (const other of open) ask(player, other);
      const reason = isFull(player) ? Code.TOO_MANY_FRIENDS : Code.ASKED_ALREADY;
      return SC11406.of({ code: open.length > 0 ? Code.DONE : reason });
    },

    11407(player, { is_agree, id }) {
      const other = player.server.accounts.player(id);
      const fault = answer(player, other, is_agree === 1);
      const code = is_agree === 1 ? Code.BEFRIENDED : Code.DONE;
      return SC11407.of({ code: fault ?? code, id });
    },

    /** A success code would empty the client's list. */
    11408(player, { is_agree }) {
      const { accounts } = player.server;
      const ids = [...booksOf(player).applies];
      const faults = ids.map((id) => answer(player, accounts.player(id), is_agree === 1));
      const fault = faults.find((code) => code && code !== Code.REQUEST_GONE);
      if (fault) tellApplicants(player);
      return SC11408.of({ code: fault ?? Code.DONE });
    },

    11409(player, { id }) {
      const other = player.server.accounts.player(id);
      if (!other || !areFriends(player, other)) return SC11409.of({ code: Code.NOT_FRIENDS, id });
      separate(player, [other]);
      return SC11409.of({ code: Code.DONE, id });
    },

    11418(player) {
      const { seconds } = player.server;
      const away = friendsOf(player).filter(
        (other) => !isOnline(other) && seconds - lastSeen(other) > LONG_AWAY,
      );
      separate(player, away);
      const code = away.length > 0 ? Code.DONE : Code.NO_FRIEND_AWAY;
      return SC11418.of({ code, ids: away.map(({ id }) => ({ id })) });
    },
  },
};
