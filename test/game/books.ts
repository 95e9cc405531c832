/*
 * Reduces a battle to plain data twice, once from what the client holds and once from the server's
 * sides, so that a test can compare the two by value. `seenBooks` and `trueBooks` fill the same
 * shape, and the strings for cards and plants must be built in the same format in both, or equal
 * battles would look different. Both only read, and neither advances the game.
 */
import type { Side } from '../../server/battle/Side';
import { MapType } from '../../src/fight/enums';
import { PoolType } from '../../src/util/PoolType';
import { battleOf, sideOf } from './fighting';
import type { Game } from './Game';

const { TYPE_ROLE_LEV, TYPE_ROLE_MONSTER, TYPE_ROLE_PLAY } = PoolType;

interface SideBooks {
  energy: number;
  calls: number;
  lives: number;
  combo: number;
  /** Each with its level. */
  cards: string[];
  /** By cell: id, kind and level. */
  plants: Record<number, string>;
  /** Their kinds by id. */
  monsters: Record<number, number>;
}

/** Everything that a player would miss in a battle, or notice if it were wrong. */
export interface Books {
  /**
   * In ascending order in both versions, so that a different order of the same cells doesn't count
   * as a difference.
   */
  freeCells: number[];
  /** What the next calls and merges bring. */
  coming: number[];
  boss: number;
  own: SideBooks;
  /**
   * Null if there is no second side, or if the client has no character for it.
   */
  other: SideBooks | null;
}

/**
 * `toSorted` makes a copy, which matters because the arrays passed in belong to the running
 * battle.
 */
const ascending = (numbers: readonly number[]) => numbers.toSorted((a, b) => a - b);

/**
 * The little that cards, plants and monsters have in common, so that `dataOf` can take them all.
 */
interface Unit<T> {
  getIsValid(): boolean;
  getData(): T | null;
}

/** Only of living units. */
const dataOf = <T>(units: readonly (Unit<T> | null)[]): T[] =>
  units.flatMap((unit) => (unit?.getIsValid() ? (unit.getData() ?? []) : []));

function sideSeen({ modules: { assetsMgr } }: Game, side: MapType): SideBooks | null {
  const character = assetsMgr.getCharacterData(side);
  // Partners share the same lives.
  const lives = assetsMgr.getCharacterData(assetsMgr.checkIsTeam() ? MapType.MAP_SELF : side)?.hp;
  // Compares with undefined because zero lives are a valid state, which a plain truth test would
  // take for a missing character.
  if (!character || lives === undefined) return null;
  const cards = assetsMgr.getMapRoleTypeRoles(side, TYPE_ROLE_LEV) ?? [];
  const plants = assetsMgr.getMapRoleTypeRoles(side, TYPE_ROLE_PLAY) ?? [];
  const monsters = assetsMgr.getMapRoleTypeRoles(side, TYPE_ROLE_MONSTER) ?? [];
  return {
    energy: character.sp,
    calls: character.callTime,
    lives,
    combo: character.combo,
    cards: dataOf(cards).map((card) => `${card.getBid()} ${card.lev}`),
    plants: Object.fromEntries(
      dataOf(plants).map((each) => [each.gridId, `${each.getUid()} ${each.getBid()} ${each.lev}`]),
    ),
    monsters: Object.fromEntries(dataOf(monsters).map((each) => [each.getUid(), each.getBid()])),
  };
}

/** The battle according to the player's client. */
export function seenBooks(game: Game): Books {
  const { assetsMgr } = game.modules;
  const own = sideSeen(game, MapType.MAP_SELF);
  const character = assetsMgr.getCharacterData();
  if (!own || !character) throw new Error('The client is in no battle');
  const coming: number[] = [];
  // The client keeps what is coming as a linked list. It is walked from the front, since the order
  // counts here, unlike that of the free cells.
  for (let entry = character._front; entry; entry = entry.next) coming.push(entry.tid);
  return {
    freeCells: ascending(assetsMgr._gridIndices),
    coming,
    boss: assetsMgr.bossBid,
    own,
    other: sideSeen(game, MapType.MAP_TARGET),
  };
}

/**
 * The server's counterpart of `sideSeen`: `energy` matches `sp`, `calls` matches `callTime`, and
 * `tid` matches `getUid()`. A plant with id 12 and kind 10101 at level 3 in cell 4 becomes `{ 4:
 * '12 10101 3' }` in both.
 */
function sideBooked(side: Side): SideBooks {
  const { energy, calls, lives, combo, cards, plants, path } = side;
  return {
    energy,
    calls,
    lives,
    combo,
    cards: cards.map(({ bid, lev }) => `${bid} ${lev}`),
    plants: Object.fromEntries(
      [...plants.values()].map(({ cell, tid, card, lev }) => [cell, `${tid} ${card.bid} ${lev}`]),
    ),
    monsters: Object.fromEntries([...path.monsters.values()].map(({ tid, bid }) => [tid, bid])),
  };
}

/** The same battle according to the server. */
export function trueBooks(game: Game): Books {
  const battle = battleOf(game);
  const side = sideOf(game);
  const other = battle.sides.find((each) => each !== side);
  return {
    freeCells: ascending(side.freeCells),
    coming: side.queue.entries.map(({ tid }) => tid),
    boss: battle.roundMessage(false, game.server.time.now()).bid,
    own: sideBooked(side),
    other: other ? sideBooked(other) : null,
  };
}
