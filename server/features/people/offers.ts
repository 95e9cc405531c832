import { ChatMsgType } from '../../../src/dataEnum/ChatEnum';
import { pick } from '../../../src/rules/chance';
import { fightOf } from '../../battle/fights';
import { lobbyOf } from '../../battle/Lobby';
import { friendly, type Mode, searched } from '../../battle/modes';
import { isHere, isNeighbour, neighboursOf } from '../../battle/neighbours';
import { Code } from '../../Code';
import type { GameServer } from '../../GameServer';
import { deckOf } from '../../garden';
import type { Player } from '../../Player';
import { historyOf, inWorld, isSameLine, type Line, said, sayInLine, withdraw } from './chatLines';
import { isOnline } from './friendBooks';

/** How long before a neighbour takes the free place in a room. */
const JOINS_MS = 5000;

/** A player waiting for somebody: any reader of the sub-channel, or a particular player. */
export interface Offer {
  readonly host: Player;
  readonly type: number;
  readonly room?: { readonly id: string; readonly line: Line };
  readonly guest?: Player;
  stop(): void;
}

/** One per player. */
const offers = new WeakMap<GameServer, Map<Player, Offer>>();

export function offersOf(server: GameServer): Map<Player, Offer> {
  const all = offers.get(server) ?? new Map<Player, Offer>();
  offers.set(server, all);
  return all;
}

function modeOf(type: number): Mode | undefined {
  if (type === ChatMsgType.PVP) return friendly;
  const coop = searched.get(type);
  return type === ChatMsgType.Team && coop ? { ...coop, other: 'friend' } : undefined;
}

/** The code that keeps the player from such a battle, or undefined. */
export function faultOf(player: Player, type: number): Code | undefined {
  if (!modeOf(type)) return Code.FAILED;
  if (isNeighbour(player)) return undefined;
  if (lobbyOf(player.server).seatOf(player)?.room) return Code.IN_BATTLE;
  return fightOf(player.server, type)?.faultOf(player);
}

/** The same for the player to be invited, who mustn't be searching for a battle either. */
export function faultOfOther(other: Player, type: number): Code | undefined {
  if (!isOnline(other)) return Code.OTHER_OFFLINE;
  if (lobbyOf(other.server).seatOf(other)) return Code.OTHER_IN_BATTLE;
  return faultOf(other, type) && Code.NO_INVITATIONS;
}

/** The same for the player who made the offer. Neighbours stay until somebody accepts. */
export const faultOfHost = (host: Player, type: number): Code | undefined =>
  isNeighbour(host) ? undefined : faultOfOther(host, type);

export function endOffer(offer: Offer): void {
  const { host, room } = offer;
  offer.stop();
  offersOf(host.server).delete(host);
  if (room) withdraw(host.server, room.line, room.id);
}

export function endOwn(player: Player): void {
  const offer = offersOf(player.server).get(player);
  if (offer) endOffer(offer);
}

/** Takes both players into the battle and ends their other searches. */
export function meet(host: Player, guest: Player, type: number): void {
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

/** Different from all earlier ids, even those that clients remember from before a restart. */
function nextRoom({ time }: GameServer): string {
  lastRoom = Math.max(lastRoom + 1, time.now());
  return String(lastRoom);
}

export function openRoom(host: Player, line: Line, type: number): void {
  const { server } = host;
  const id = nextRoom(server);
  const stop = isNeighbour(host)
    ? () => undefined
    : server.time.after(JOINS_MS, () => {
        const guest = pick(freeNeighbours(server), Math.random);
        if (guest && !faultOf(host, type)) meet(host, guest, type);
        else endOwn(host);
      });
  offersOf(server).set(host, { host, type, room: { id, line }, stop });
  const plant_bids = deckOf(host).map(({ bid }) => bid);
  const card = { channel_info: inWorld(line), roomid: id, battle_type: type, plant_bids };
  sayInLine(server, line, said(host, card));
}

export const freeNeighbours = (server: GameServer): Player[] =>
  neighboursOf(server).filter((one) => isHere(one) && !offersOf(server).has(one));

/** Makes sure that a sub-channel's latest messages include a room that can be joined. */
export function keepOneOpen(server: GameServer, line: Line): void {
  const cards = new Set(historyOf(server, line).map(({ roomid }) => roomid));
  const rooms = [...offersOf(server).values()].filter(
    ({ host, room }) => isNeighbour(host) && room && isSameLine(room.line, line),
  );
  if (rooms.some(({ room }) => room && cards.has(room.id))) return;
  for (const forgotten of rooms) endOffer(forgotten);
  const host = pick(freeNeighbours(server), Math.random);
  if (host) openRoom(host, line, ChatMsgType.PVP);
}

export function findRoom(server: GameServer, id: string): Offer | undefined {
  return [...offersOf(server).values()].find(({ room }) => room?.id === id);
}
