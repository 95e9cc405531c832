import { clock } from '../../../engine';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { SkillExtType } from '../../dataEnum/SkillEDataEnum';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10208, CS10209, CS10213, CS10243, CS10245, type Some } from '../../proto/ProtoMessages';
import { EDataUtil } from '../../util/EDataUtil';
import { PoolType } from '../../util/PoolType';
import { AssetMgr, assetsMgr } from '../AssetMgr';
import { type MapType, SIDES } from '../enums';
import type { MapRoleData } from '../roleData/MapRoleData';
import type { MonsterData } from '../roleData/MonsterData';
import type { Monster, Unit } from '../types';

/** The largest number that fits into a report. */
const MOST = 0x7fffffff;

type Death = Some<CS10208['mons'][number]>;

/** The monster's position on its path, in ten-thousandths. */
function placeOf({ map, pixel }: MonsterData): number {
  return map ? Math.floor((pixel / map.getTotalPixel()) * AssetMgr.LINE_PER) : 0;
}

/**
 * Reports a death. Call this before the monster is removed, as its record is needed. Without a
 * killer, the monster has reached the end.
 */
export function addMonDieData(monster: Monster, killer: Unit | number | null): void {
  const record = monster.getData();
  if (!record) return;
  const grid_id = typeof killer === 'object' ? (killer?.getData()?.getUid() ?? 0) : killer;
  const hp = Math.min(Math.max(Number(record.hp), -MOST), MOST);
  const death: Death = {
    realm: record.realm,
    tid: record.getUid(),
    grid_id,
    hp,
    pos: placeOf(record),
  };
  const infects = grid_id && monster.isActionFlagOn(ActionFlagType.DIE_CALL_BUFF);
  const infection: Death = infects
    ? { infected_buff: monster.dieCallBuffId, infected_user_tid: grid_id }
    : {};
  assetsMgr._deaths.push({ ...death, ...infection });
}

/** Reports that a summoned object has ended. */
export function addCallDie(call: MapRoleData | number): void {
  assetsMgr._endedCalls.push(typeof call === 'number' ? call : call.getUid());
}

/** Records the attacks of a unit whose attacks are counted. */
export function addAtkCount(unit: Unit, count: number): void {
  const uid = unit.getData()?.getUid();
  if (uid === undefined || !unit.isActionFlagOn(ActionFlagType.CALC_ATK_COUNT)) return;
  assetsMgr._atkCount.set(uid, { realm: assetsMgr.getRealmByMapType(unit.getMapType()), count });
}

/** Records the damage dealt so far by a card's plants, as decimal text. */
export function addAtkVal(card: Unit, total: string): void {
  assetsMgr._damages.set(card, total);
}

/**
 * At regular intervals, reports the positions of the monsters this client is responsible for, and
 * the damage dealt by each card.
 */
export function syncMonsters(seconds = 5): void {
  const { now } = clock;
  const sides = SIDES.filter(assetsMgr.speaksFor);
  if (assetsMgr.isPause || sides.length === 0) return;
  if (now - assetsMgr._preSyncMS < seconds * 1000) return;
  assetsMgr._preSyncMS = now;
  const type_mons = sides.flatMap((side) => monstersOf(side) ?? []);
  protoLib.send(CS10213.of({ type_mons }), ClientSocketType.BATTLE);
  const ext = [...assetsMgr._damages].map(([card, val]) => {
    const realm = assetsMgr.getRealmByMapType(card.getMapType());
    return { realm, bid: card.getData()?.getBid() ?? 0, val };
  });
  protoLib.send(CS10245.of({ ext }), ClientSocketType.BATTLE);
}

/** Reports the positions of the monsters at the end of this frame. */
export function syncSoon(): void {
  assetsMgr._preSyncMS = Number.NaN;
}

function monstersOf(side: MapType) {
  const monsters = assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_MONSTER);
  const character = assetsMgr.getCharacterData(side);
  if (!monsters || !character) return null;
  const records = monsters.flatMap((monster) => monster?.getData() ?? []);
  const mons = records.map((record) => {
    return { tid: record.getUid(), hp: record.hp, pos: placeOf(record) };
  });
  return { map_type: character.realm, mons };
}

/** Sends the reports collected during this frame. */
export function sendReports(): void {
  const mons = assetsMgr._deaths.splice(0);
  if (mons.length > 0) protoLib.send(CS10208.of({ mons }), ClientSocketType.BATTLE);
  const tid = assetsMgr._endedCalls.splice(0);
  if (tid.length > 0) protoLib.send(CS10209.of({ tid }), ClientSocketType.BATTLE);
  if (assetsMgr._atkCount.size > 0) sendAttacks();
}

/** Each count is sent only once. */
function sendAttacks(): void {
  const { ATK_COUNT: key } = SkillExtType;
  const least = EDataUtil.getEData('SkillEData', 'SkillExtTypeEData', key)?.sync_times ?? 0;
  const due = [...assetsMgr._atkCount].filter(([, { count }]) => least > 0 && count >= least);
  if (due.length === 0) return;
  for (const [uid] of due) assetsMgr._atkCount.delete(uid);
  const arr = due.map(([tid, { realm, count: val }]) => ({ realm, tid, ext: [{ key, val }] }));
  protoLib.send(CS10243.of({ arr }), ClientSocketType.BATTLE);
}
