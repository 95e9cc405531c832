import { assetsMgr } from '../AssetMgr';
import type { Unit } from '../types';
import { FightAnimEffect } from './FightAnimEffect';

/** Plays an effect once on a unit, moving with it. */
export function playFollowing(unit: Unit, effect: string | null | undefined) {
  const parent = assetsMgr.getMapNode()?.effectNode;
  if (!effect || !parent) return null;
  const player = assetsMgr.playAnimationOnce(unit, effect, FightAnimEffect, parent);
  player.setFollowRole(unit);
  return player;
}
