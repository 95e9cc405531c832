/*
 * Lets players open rooms in the chat, join them and invite each other to battles. Rooms and
 * invitations are both offers, at most one per host, held in the shared map of offersOf; a room is
 * open to readers of its sub-channel, an invitation names its guest. Checks come first, then the
 * offer is stored with a timer, and accepting it ends the offer before both players meet in
 * battle. Neighbours take part too: they accept invitations, keep a room open and now and then
 * invite a player themselves. Leaving ends the offers on both sides.
 */
import { ChatMsgType } from '../../../src/dataEnum/ChatEnum';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import {
  SC12100,
  SC12102,
  SC12103,
  SC12104,
  SC12105,
  SC12107,
  SC12110,
  SC12111,
} from '../../../src/proto/ProtoMessages';
import { pick } from '../../../src/rules/chance';
import { pace } from '../../Allowance';
import { isNeighbour } from '../../battle/neighbours';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { deckOf } from '../../garden';
import type { Player } from '../../Player';
import { profileOf } from '../../profile';
import { isOpen } from '../../unlocks';
import { forgetRooms, lineOf } from './chatLines';
import { areFriends } from './friendBooks';
import {
  endOffer,
  endOwn,
  faultOf,
  faultOfHost,
  faultOfOther,
  findRoom,
  freeNeighbours,
  keepOneOpen,
  meet,
  offersOf,
  openRoom,
} from './offers';
import { chatOf, faultOfNewcomer, isShielded } from './talks';

/** How long a neighbour thinks about an invitation. */
const ANSWERS_MS = 3000;
/** How long an invitation waits for its answer. */
const PATIENCE_MS = 60_000;
/** A neighbour invites the player after this long, or up to twice that. */
const ALONE_MS = 15 * 60_000;

/** Others see every room and invitation at once: a few in a row, then one every five seconds. */
const mayCall = pace(5, 0.2);

/** Of all strangers together, one gets through per minute. */
const mayBeCalled = pace(1, 1 / 60);

/**
 * The guest's allowance is asked only after the caller's own has agreed, so a caller who is too
 * fast doesn't use up the guest's turn. Friends skip the guest's allowance. Callers put this check
 * last, so that requests refused for other reasons don't count.
 */
function faultOfPace(player: Player, guest?: Player): Code | undefined {
  const isCalled = guest && !areFriends(player, guest);
  const isFree = mayCall(player) && (!isCalled || mayBeCalled(guest));
  return isFree ? undefined : Code.TOO_MANY_MESSAGES;
}

/** The code that refuses an invitation, or undefined. */
function faultOfInviting(player: Player, other: Player | undefined, type: number) {
  if (!other || other === player) return Code.NO_SUCH_PLAYER;
  if (offersOf(player.server).has(player)) return Code.REPEATED;
  if (isShielded(other, player)) return Code.SHIELDED;
  if (!chatOf(other).takesInvitations) return Code.NO_INVITATIONS;
  // The inviter's own obstacle is reported before the other player's.
  return faultOf(player, type) ?? faultOfOther(other, type);
}

function invite(host: Player, guest: Player, type: number): void {
  const { server } = host;
  const isFriendly = isNeighbour(guest);
  // A neighbour accepts when the timer fires; for anybody else the invitation lapses and the host
  // is told. Ending the offer earlier stops the timer.
  const stop = server.time.after(isFriendly ? ANSWERS_MS : PATIENCE_MS, () => {
    if (isFriendly) answer(host, guest, type, true);
    else {
      endOwn(host);
      host.send(SC12107.of({ code: Code.INVITATION_GONE }));
    }
  });
  offersOf(server).set(host, { host, type, guest, stop });
  const { id, name, sex, face_id } = profileOf(host);
  const plant_bids = deckOf(host).map(({ bid }) => bid);
  guest.send(SC12105.of({ battle_type: type, rid: id, name, face_id, sex, plant_bids }));
}

/** Tells a player who accepts too late what has happened, since no other message would. */
function answer(host: Player | undefined, guest: Player, type: number, agrees: boolean): void {
  const offer = host && offersOf(host.server).get(host);
  // Guest and type must both match, so a late answer can't accept a newer invitation of another
  // kind from the same host. An unknown host has no offer and ends up here as well.
  const isOpen = offer?.guest === guest && offer.type === type;
  if (!isOpen) {
    if (agrees) guest.send(SC12107.of({ code: Code.INVITATION_GONE }));
    return;
  }
  // Ended even if the guest declines or can't play, so that the timer stops and the host is free
  // to make another offer.
  endOffer(offer);
  // Checked again, because either player may have started something else since the invitation was
  // sent.
  const fault = agrees ? (faultOf(guest, type) ?? faultOfHost(offer.host, type)) : undefined;
  if (fault) guest.send(SC12107.of({ code: fault }));
  // The guest learns the exact obstacle, the host only that the invitation is gone.
  const code = fault ? Code.INVITATION_GONE : agrees ? Code.DONE : Code.INVITATION_DECLINED;
  offer.host.send(SC12107.of({ code }));
  if (agrees && !fault) meet(offer.host, guest, type);
}

/** Functions that cancel the next neighbour's invitation. */
const visits = new WeakMap<Player, () => void>();

/** Now and then somebody invites the player to a battle, preferably a friend who is online. */
function awaitVisit(player: Player): void {
  // Cancels the previous timer, so that a player who enters again doesn't have two running.
  visits.get(player)?.();
  const pause = ALONE_MS * (1 + Math.random());
  const stop = player.server.time.after(pause, () => {
    // The next visit is scheduled first, so the series goes on even if this one comes to nothing.
    awaitVisit(player);
    const { trial } = player.server;
    if (!trial.undisturbed && isOpen(player, CliModIndex.FRIEND)) visit(player);
  });
  visits.set(player, stop);
}

function visit(player: Player): void {
  const free = freeNeighbours(player.server);
  const friends = free.filter((one) => areFriends(player, one));
  const host = pick(friends.length > 0 ? friends : free, Math.random);
  // Players with an open room or invitation of their own aren't disturbed.
  if (!host || offersOf(player.server).has(player)) return;
  const types = [ChatMsgType.Team, ChatMsgType.PVP];
  // The neighbour is the inviter here, so the player's shield and their setting for invitations
  // apply. If neither type passes, there is no invitation.
  const type = pick(
    types.filter((each) => !faultOfInviting(host, player, each)),
    Math.random,
  );
  if (type) invite(host, player, type);
}

const statusOf = (player: Player) =>
  SC12110.of({ status: chatOf(player).takesInvitations ? 1 : 0 });

/** Rooms and invitations to a battle. */
export const rooms: Feature = {
  start: forgetRooms,

  enter(player, isBack) {
    const line = lineOf(player);
    if (line) keepOneOpen(player.server, line);
    awaitVisit(player);
    // The player's room and invitations ended with their connection.
    if (isBack) player.send(SC12107.of({ code: Code.DONE }));
  },

  leaves(player) {
    // Otherwise the timer would keep renewing itself for a player who has left.
    visits.get(player)?.();
    endOwn(player);
    // Invitations to the leaving player belong to other hosts, who are told why theirs ended.
    // Deleting the current entry of a Map during the loop doesn't skip the following ones.
    for (const offer of offersOf(player.server).values()) {
      if (offer.guest !== player) continue;
      endOffer(offer);
      offer.host.send(SC12107.of({ code: Code.OTHER_OFFLINE }));
    }
  },

  requests: {
    12100(player, { battle_type }) {
      const line = lineOf(player);
      const isRepeated = offersOf(player.server).has(player);
      const fault = isRepeated ? Code.REPEATED : line ? faultOfNewcomer(player) : Code.NO_LINE;
      // The pace is asked only when nothing else stands in the way. The obstacle to the battle
      // itself is reported first, before a repeated offer or a missing sub-channel.
      const code = faultOf(player, battle_type) ?? fault ?? faultOfPace(player) ?? Code.DONE;
      player.send(SC12100.of({ code }));
      if (line && code === Code.DONE) openRoom(player, line, battle_type);
    },

    12102(player, { roomid }) {
      const offer = findRoom(player.server, roomid);
      if (!offer) return SC12102.of({ code: Code.ROOM_GONE });
      const { host, type, room } = offer;
      if (host === player) return SC12102.of({ code: Code.REPEATED });
      const isOwn = isNeighbour(host);
      const isUnwanted = isShielded(host, player) ? Code.SHIELDED : undefined;
      const fault = isUnwanted ?? faultOf(player, type) ?? faultOfHost(host, type);
      // Sent here rather than returned, so that the answer precedes whatever the battle search
      // sends.
      player.send(SC12102.of({ code: fault ?? Code.DONE }));
      if (fault) return undefined;
      // Necessary for neighbours: meet ends the offers of real players only and would leave this
      // room open to others.
      endOffer(offer);
      meet(host, player, type);
      // Replaces a neighbour's room that has just been taken; it must follow endOffer, or the old
      // room could still count as open.
      if (isOwn && room) keepOneOpen(player.server, room.line);
      return undefined;
    },

    /**
     * The client asks whenever its chat is opened, switched or closed, and displays everything
     * except a success.
     */
    12103(player) {
      // Ends an invitation as well as a room, and does nothing if the player has neither.
      endOwn(player);
      return SC12103.of({ code: Code.DONE });
    },

    12104(player, { battle_type, rid }) {
      const other = player.server.accounts.player(rid);
      // The inviting player's pace comes last here too, with the guest passed along, since
      // strangers share the guest's allowance.
      const fault =
        faultOfInviting(player, other, battle_type) ??
        faultOfNewcomer(player) ??
        faultOfPace(player, other);
      player.send(SC12104.of({ battle_type, code: fault ?? Code.DONE }));
      if (other && !fault) invite(player, other, battle_type);
    },

    12106(player, { option, rid, battle_type }) {
      // Option 0 accepts and any other value declines, unlike the setting below, where 1 means
      // yes.
      answer(player.server.accounts.player(rid), player, battle_type, option === 0);
    },

    12110: statusOf,

    12111(player, { option }) {
      chatOf(player).takesInvitations = option === 1;
      player.send(statusOf(player));
      return SC12111.of({ code: Code.DONE });
    },
  },
};
