import { ShopEData } from '../../assets/data/shop';
import { AniExEEData } from '../../assets/data/small';
import { SC10224 } from '../../src/proto/ProtoMessages';
import type { Connection } from '../Connection';
import type { Handlers } from '../Handlers';
import { ownsEmojis } from '../privileges';
import { lobbyOf } from './Lobby';
import type { Reports } from './Reports';
import type { Room } from './Room';
import type { Seat } from './Seat';
import type { Side } from './Side';

/** The login of a battle's connection, which can't be that of the game. */
export const battleEntry: Handlers<Connection> = {
  10160(connection, { id, ticket }) {
    if (connection.player || connection.seat) return;
    lobbyOf(connection.server).login(connection, id, ticket);
  },
};

/** The room where the player is fighting. Partners may continue after the player has left. */
const roomOf = ({ room, isOver }: Seat): Room | null => (isOver ? null : room);

/** The room, if the player's requests count there. */
function heard(seat: Seat): Room | undefined {
  const room = roomOf(seat);
  return room?.hears(seat) ? room : undefined;
}

/** A client that does more than any person could is disconnected. */
function act(seat: Seat, request: (side: Side) => void): void {
  const side = heard(seat)?.sideOf(seat);
  if (!side) return;
  if (seat.mayAct()) request(side);
  else seat.leaveLine();
}

/** Passes the client's report on to the others. */
function tell(seat: Seat, report: (reports: Reports) => void): void {
  const room = heard(seat);
  if (room && seat.mayAct()) report(room.reports);
}

const sold = ShopEData.ShopStaticEData?.buy_emoji_ids ?? [];
const emojis = (AniExEEData['autoAnim/emoji']?.keys ?? []).map(Number);
const mayUse = ({ player }: Seat, emoji: number) =>
  emojis.includes(emoji) && (!sold.includes(emoji) || ownsEmojis(player));

/**
 * The requests of a battle's players. None has a result code: refused ones are answered with the
 * true state.
 */
export const battleRequests: Handlers<Seat> = {
  10202: (seat) => roomOf(seat)?.enter(seat),
  10203: (seat, { grid_id }) => act(seat, (side) => side.call(grid_id)),
  10204: (seat, { plant_bid }) => act(seat, (side) => side.raise(plant_bid)),
  10205: (seat, { grid_id, tar_grid_id }) => act(seat, (side) => side.drop(grid_id, tar_grid_id)),
  10206: (seat) => roomOf(seat)?.leave(seat),

  10207(seat, { emoji }) {
    if (mayUse(seat, emoji)) heard(seat)?.emote(seat, emoji);
  },

  10208: (seat, { mons }) => heard(seat)?.report(seat, mons),
  10209: (seat, { tid }) => heard(seat)?.reports.ends(seat, tid),
  10213: (seat, { type_mons }) => tell(seat, (reports) => reports.places(seat, type_mons)),

  10224(seat) {
    roomOf(seat)?.beat(seat);
    seat.remind();
    return new SC10224();
  },

  10225: (seat) => heard(seat)?.pause(),
  10226: (seat) => roomOf(seat)?.resume(seat),
  10238: (seat, { score }) => roomOf(seat)?.count(score),
  /** The server works out itself which monster is in front. */
  10244() {},
  10243: (seat, { arr }) => heard(seat)?.reports.hits(seat, arr),
  10245: (seat, { ext }) => tell(seat, (reports) => reports.damages(seat, ext)),
};
