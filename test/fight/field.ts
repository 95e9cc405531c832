/*
 * Puts plants and monsters on the field for the other tests. Values left out get defaults, the
 * whole is sent through battle.receive as a server message, and the resulting unit is looked up in
 * assetsMgr. If it isn't there, an error is thrown at once, so a test doesn't go on with nothing.
 */
import { assetsMgr } from '../../src/fight';
import type { MapType } from '../../src/fight/enums';
import type { PlayRole } from '../../src/fight/roles/PlayRole';
import type { Monster } from '../../src/fight/types';
import { SC10211, SC10212 } from '../../src/proto/ProtoMessages';
import { AttrVO, CAttrVO } from '../../src/proto/ProtoVO';
import { PoolType } from '../../src/util/PoolType';
import type { Battle } from './openBattle';

export const SMALL = 2001;
export const BIG = 2007;
export const BOSS = 2101;

export interface PlantValues {
  cell?: number;
  /** By default the cell plus 100. */
  uid?: number;
  bid?: number;
  lev?: number;
  realm?: number;
  skills?: number[];
  attr?: Partial<AttrVO>;
}

/** Puts a plant on its cell, or replaces the one there. */
export function addPlant(battle: Battle, values: PlantValues = {}): PlayRole {
  // A plant on cell 3 gets uid 103, so plants on different cells of a side differ without further
  // care.
  const { cell = 1, uid: tid = 100 + cell, bid = 10101, lev = 1, realm = 1, attr } = values;
  const whole = Object.assign(new AttrVO(), { atk: 20, crit_dmg: 2_000_000 }, attr);
  const cskill = values.skills ?? [];
  const entry = { realm, grid_id: cell, tid, bid, lev, attr: whole, cskill };
  battle.receive(SC10211.of({ plants: [entry] }));
  const plant = assetsMgr.getPlayRole(cell, realm as MapType);
  if (!plant) throw new Error(`No plant on cell ${cell}`);
  return plant;
}

/** On the player's side. */
export const plantOn = (cell: number) => assetsMgr.getPlayRole(cell) as PlayRole;

export interface MonsterValues {
  /**
   * Monsters that are on the field together need different ones, because the new monster is looked
   * up by it.
   */
  uid?: number;
  bid?: number;
  hp?: number;
  /**
   * The full health. It equals hp if left out, so a wounded monster needs a higher value here.
   */
  most?: number;
  /** In ten-thousandths of the path. */
  pos?: number;
  path?: number;
  realm?: number;
  skills?: number[];
  attr?: Partial<CAttrVO>;
}

export function addMonster(battle: Battle, values: MonsterValues = {}): Monster {
  const { uid: tid = 5001, bid = SMALL, hp = 1000, most = hp, pos = 5000, attr: more } = values;
  const { path: path_id = 0, realm = 1, skills: cskill = [] } = values;
  // The given attributes come last and win, even over the full health set from most.
  const attr = Object.assign(new CAttrVO(), { hp_max: String(most), mspd: 1e9 }, more);
  const entry = { realm, path_id, tid, bid, hp: String(hp), pos, type: 1, attr, cskill };
  battle.receive(SC10212.of({ mons: [entry] }));
  const monster = assetsMgr.getMapRole(realm as MapType, PoolType.TYPE_ROLE_MONSTER, tid);
  if (!monster) throw new Error(`No monster ${tid}`);
  return monster;
}
