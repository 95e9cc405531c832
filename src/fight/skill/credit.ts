import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import type { Amount } from '../types';

/** Adds damage to what the card of a plant has dealt. The master client counts for all. */
export function creditCard(side: MapType, bid: number, damage: Amount): void {
  if (!assetsMgr.selfIsMaster) return;
  assetsMgr.getMapRole(side, PoolType.TYPE_ROLE_LEV, bid)?.addAttkVal(damage);
}
