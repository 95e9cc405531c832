/*
 * Turns the current state of a battle into one message for one player. Each side becomes a role,
 * while the plants, monsters and calls are flattened into lists for the whole battle. The same
 * fields fill both message types, so a later full update has the shape of the first.
 */
import { type Item, SC10200, SC10221 } from '../../src/proto/ProtoMessages';
import { skinOf } from '../garden';
import { SERVER_ID } from '../login';
import { tierOf } from '../profile';
import type { Battle } from './Battle';
import { dungeonOf } from './modes';
import { cardRecord, comingRecord, type Side } from './Side';

/**
 * Taken from SC10221 but also sent in SC10200, so the role fields of both must stay compatible.
 */
type Role = Item<SC10221, 'roles'>;

/**
 * Only the receiver's own role lists the coming plants; other sides get an empty list, which keeps
 * their queue hidden. With `leads` false, every role has `is_master` 0.
 */
function roleOf(side: Side, isOwn: boolean, leads: boolean): Role {
  const { player, realm, lives, mostLives, energy, calls, combo, attr, ext, cards, queue } = side;
  return {
    role_id: player.id,
    srv_id: SERVER_ID,
    name: player.name,
    lev: tierOf(player),
    real_lev: player.level,
    hp: lives,
    hp_max: mostLives,
    sp: energy,
    call_time: calls,
    realm,
    skin_id: skinOf(player),
    is_master: isOwn && leads ? 1 : 0,
    combo,
    attr,
    sex: player.sex,
    face_id: player.look,
    ext: [...ext].map(([key, val]) => ({ key, val })),
    base_plants: cards.map(cardRecord),
    random_plants: isOwn ? queue.entries.map(comingRecord) : [],
  };
}

/**
 * The full state of the battle for one of its players.
 * @param leads whether that player's client speaks for the monsters
 * @param isFirst the client hasn't been told anything about this battle yet
 */
export function entryMessage(
  battle: Battle,
  player: Side['player'],
  { now, leads, isFirst }: { now: number; leads: boolean; isFirst: boolean },
): SC10200 | SC10221 {
  const { mode, sides, objects, time } = battle;
  const dungeon = dungeonOf(mode);
  // `now` is in milliseconds and rounded down to seconds: 5999 gives 5.
  return (isFirst ? SC10200 : SC10221).of({
    timestamp: Math.floor(now / 1000),
    timezone: player.server.timezone,
    srv_id: SERVER_ID,
    type: mode.type,
    risk_id: mode.level ?? 0,
    map_bid: mode.map ?? 0,
    dung_id: dungeon,
    dung_bid: dungeon,
    roles: sides.map((side) => roleOf(side, side.player === player, leads)),
    plants: sides.flatMap((side) => side.plantRecords),
    mons: sides.flatMap((side) => side.path.records(time)),
    calls: objects.flatMap(({ records }) => records),
  });
}
