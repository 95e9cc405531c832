import { ChatMsgType } from '../../../src/dataEnum/ChatEnum';
import {
  SC12100,
  SC12102,
  SC12103,
  SC12104,
  SC12105,
  SC12107,
  SC12110,
  SC12111,
  SC12115,
} from '../../../src/proto/ProtoMessages';
import { draw } from '../../../src/rules/chance';
import { fightOf } from '../../battle/fights';
import { lobbyOf } from '../../battle/Lobby';
import { friendly, type Mode, searched } from '../../battle/modes';
import { isHere, isNeighbour, neighboursOf } from '../../battle/neighbours';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import type { GameServer } from '../../GameServer';
import { deckOf } from '../../garden';
import type { Player } from '../../Player';
import { profileOf } from '../../profile';
import { forgetRooms, inWorld, type Line, lineOf, said, sayInLine, withdraw } from './chatLines';
import { isOnline } from './friendBooks';
import { chatOf, isShielded } from './talks';

/** A neighbour takes the free place in a room, or answers an invitation. */
const JOINS_MS = 5000;
const ANSWERS_MS = 3000;
/** So long an invitation waits for its answer. */
const PATIENCE_MS = 60_000;

/** Somebody waits for another player: for anybody who reads the line, or for a certain one. */
interface Offer {
  readonly host: Player;
  readonly type: number;
  readonly room?: { readonly id: string; readonly line: Line };
  readonly guest?: Player;
  stop(): void;
}

/** One a player. */
const offers = new WeakMap<GameServer, Map<Player, Offer>>();

function offersOf(server: GameServer): Map<Player, Offer> {
  const all = offers.get(server) ?? new Map<Player, Offer>();
  offers.set(server, all);
  return all;
}

function modeOf(type: number): Mode | undefined {
  if (type === ChatMsgType.PVP) return friendly;
  const coop = searched.get(type);
  return type === ChatMsgType.Team && coop ? { ...coop, other: 'friend' } : undefined;
}

/** The code that keeps the player from such a battle, or nothing. */
function faultOf(player: Player, type: number): Code | undefined {
  if (!modeOf(type)) return Code.FAILED;
  if (isNeighbour(player)) return undefined;
  if (lobbyOf(player.server).seatOf(player)?.room) return Code.IN_BATTLE;
  return fightOf(player.server, type)?.faultOf(player);
}

/** The same for somebody whom the player wants to meet. */
function faultOfOther(other: Player, type: number): Code | undefined {
  if (!isOnline(other)) return Code.OTHER_OFFLINE;
  const fault = faultOf(other, type);
  return fault === Code.IN_BATTLE ? Code.OTHER_IN_BATTLE : fault && Code.NO_INVITATIONS;
}

function end(offer: Offer): void {
  const { host, room } = offer;
  offer.stop();
  offersOf(host.server).delete(host);
  if (!room) return;
  for (const player of withdraw(host.server, room.line, room.id)) {
    player.send(SC12115.of({ room_id: room.id }));
  }
}

function endOwn(player: Player): void {
  const offer = offersOf(player.server).get(player);
  if (offer) end(offer);
}

/** Leads both into the battle. Nobody goes on looking for another one. */
function meet(host: Player, guest: Player, type: number): void {
  const mode = modeOf(type);
  const lobby = lobbyOf(host.server);
  const people = [host, guest].filter((player) => !isNeighbour(player));
  for (const player of people) {
    endOwn(player);
    lobby.cancel(player);
  }
  for (const player of people) {
    const friend = player === host ? guest : host;
    if (mode) lobby.search(player, mode, { friend, fight: fightOf(host.server, type) });
  }
}

let lastRoom = 0;

/** Different from all before, also from those that clients know from before a restart. */
function nextRoom({ time }: GameServer): string {
  lastRoom = Math.max(lastRoom + 1, time.now());
  return String(lastRoom);
}

function openRoom(host: Player, line: Line, type: number): void {
  const { server } = host;
  const id = nextRoom(server);
  const stop = isNeighbour(host)
    ? () => undefined
    : server.time.after(JOINS_MS, () => {
        const [guest] = draw(neighboursOf(server).filter(isHere), Math.random, 1);
        if (guest && !faultOf(host, type)) meet(host, guest, type);
        else endOwn(host);
      });
  offersOf(server).set(host, { host, type, room: { id, line }, stop });
  const plant_bids = deckOf(host).map(({ bid }) => bid);
  const card = { channel_info: inWorld(line), roomid: id, battle_type: type, plant_bids };
  sayInLine(server, line, said(host, card));
}

/** There is always one room in a line that one can join. */
function keepOneOpen(server: GameServer, line: Line): void {
  const isThere = [...offersOf(server).values()].some(
    ({ host, room }) =>
      isNeighbour(host) &&
      room?.line.language === line.language &&
      room.line.channel_sub === line.channel_sub,
  );
  const [host] = draw(
    neighboursOf(server).filter((one) => isHere(one) && !offersOf(server).has(one)),
    Math.random,
    1,
  );
  if (host && !isThere) openRoom(host, line, ChatMsgType.PVP);
}

function findRoom(server: GameServer, id: string): Offer | undefined {
  return [...offersOf(server).values()].find(({ room }) => room?.id === id);
}

/** The code that keeps the player from inviting the other one, or nothing. */
function faultOfInviting(player: Player, other: Player | undefined, type: number) {
  if (!other || other === player) return Code.NO_SUCH_PLAYER;
  if (offersOf(player.server).has(player)) return Code.REPEATED;
  if (isShielded(other, player)) return Code.SHIELDED;
  if (!chatOf(other).takesInvitations) return Code.NO_INVITATIONS;
  return faultOf(player, type) ?? faultOfOther(other, type);
}

function invite(host: Player, guest: Player, type: number): void {
  const { server } = host;
  const isFriendly = isNeighbour(guest);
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

/** The one who accepts hears why it comes to nothing: no other message would tell him. */
function answer(host: Player | undefined, guest: Player, type: number, agrees: boolean): void {
  const offer = host && offersOf(host.server).get(host);
  const isOpen = offer?.guest === guest && offer.type === type;
  if (!isOpen) {
    if (agrees) guest.send(SC12107.of({ code: Code.INVITATION_GONE }));
    return;
  }
  end(offer);
  const fault = agrees ? (faultOf(guest, type) ?? faultOf(offer.host, type)) : undefined;
  if (fault) guest.send(SC12107.of({ code: fault }));
  const code = fault ? Code.INVITATION_GONE : agrees ? Code.DONE : Code.INVITATION_DECLINED;
  offer.host.send(SC12107.of({ code }));
  if (agrees && !fault) meet(offer.host, guest, type);
}

const statusOf = (player: Player) =>
  SC12110.of({ status: chatOf(player).takesInvitations ? 1 : 0 });

/** Rooms and invitations to a battle. */
export const rooms: Feature = {
  start: forgetRooms,

  enter(player, isBack) {
    const line = lineOf(player);
    if (line) keepOneOpen(player.server, line);
    // What the player had open has ended with his line.
    if (isBack) player.send(SC12107.of({ code: Code.DONE }));
  },

  leaves(player) {
    endOwn(player);
    for (const offer of offersOf(player.server).values()) {
      if (offer.guest !== player) continue;
      end(offer);
      offer.host.send(SC12107.of({ code: Code.OTHER_OFFLINE }));
    }
  },

  requests: {
    12100(player, { battle_type }) {
      const line = lineOf(player);
      const isRepeated = offersOf(player.server).has(player);
      const fault = faultOf(player, battle_type) ?? (isRepeated ? Code.REPEATED : undefined);
      player.send(SC12100.of({ code: fault ?? (line ? Code.DONE : Code.NO_LINE) }));
      if (line && !fault) openRoom(player, line, battle_type);
    },

    12102(player, { roomid }) {
      const offer = findRoom(player.server, roomid);
      if (!offer) return SC12102.of({ code: Code.ROOM_GONE });
      const { host, type, room } = offer;
      if (host === player) return SC12102.of({ code: Code.REPEATED });
      const isOwn = isNeighbour(host);
      const fault = faultOf(player, type) ?? (isOwn ? undefined : faultOfOther(host, type));
      player.send(SC12102.of({ code: fault ?? Code.DONE }));
      if (fault) return undefined;
      end(offer);
      meet(host, player, type);
      if (isOwn && room) keepOneOpen(player.server, room.line);
      return undefined;
    },

    /** The client asks at each opening, switch and closing of its chat: only a success says nothing. */
    12103(player) {
      endOwn(player);
      return SC12103.of({ code: Code.DONE });
    },

    12104(player, { battle_type, rid }) {
      const other = player.server.accounts.player(rid);
      const fault = faultOfInviting(player, other, battle_type);
      player.send(SC12104.of({ battle_type, code: fault ?? Code.DONE }));
      if (other && !fault) invite(player, other, battle_type);
    },

    12106(player, { option, rid, battle_type }) {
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
