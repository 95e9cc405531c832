import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import { isMapRole, isPlant } from '../kinds';
import type { Amount, Unit } from '../types';

/** Counts a plant's attack, and its damage for its card. What a plant has called hits for that plant. */
export function creditHit(attacker: Unit, damage: Amount): void {
  if (!assetsMgr.selfIsMaster) return;
  if (isPlant(attacker)) attacker.addAttkVal(damage);
  const side = attacker.getMapType();
  const plant = isMapRole(attacker)
    ? assetsMgr.getPlayRole(attacker.getData()?.ownerGridId ?? 0, side)
    : attacker;
  creditCard(side, plant?.getData()?.getBid() ?? 0, damage);
}

/** Adds damage to what the card of a plant has dealt. The master client counts for all. */
export function creditCard(side: MapType, bid: number, damage: Amount): void {
  if (!assetsMgr.selfIsMaster) return;
  assetsMgr.getMapRole(side, PoolType.TYPE_ROLE_LEV, bid)?.addAttkVal(damage);
}
