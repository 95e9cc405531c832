import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import { isMapRole, isPlant } from '../kinds';
import type { Amount, Unit } from '../types';

/**
 * Counts an attack by a plant, and credits the damage to its card. Summoned objects count for their
 * plant.
 */
export function creditHit(attacker: Unit, damage: Amount): void {
  const side = attacker.getMapType();
  if (!assetsMgr.speaksFor(side)) return;
  if (isPlant(attacker)) attacker.addAttkVal(damage);
  const plant = isMapRole(attacker)
    ? assetsMgr.getPlayRole(attacker.getData()?.ownerGridId ?? 0, side)
    : attacker;
  creditCard(side, plant?.getData()?.getBid() ?? 0, damage);
}

/** Adds damage to the total of a plant's card. Only counted by the client responsible for the side. */
export function creditCard(side: MapType, bid: number, damage: Amount): void {
  if (!assetsMgr.speaksFor(side)) return;
  assetsMgr.getMapRole(side, PoolType.TYPE_ROLE_LEV, bid)?.addAttkVal(damage);
}
