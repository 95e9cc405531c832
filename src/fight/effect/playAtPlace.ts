import { assetsMgr } from '../AssetMgr';
import type { Unit } from '../types';
import { FightAnimEffect } from './FightAnimEffect';

/** Plays an effect once at a unit's current position. It continues even if the unit leaves. */
export function playAtPlace(unit: Unit, effect: string): void {
  const layer = assetsMgr.getMapNode()?.effectNode;
  if (!layer) return;
  const { seenX: x, seenY: y } = unit;
  const shown = assetsMgr.playAnimationOnce({ x, y }, effect, FightAnimEffect, layer);
  shown.setArgs(effect);
  shown.setMap(unit.getMap());
  shown.node.setPosition(x, y);
  shown.setMapGridIndex(unit.getMapGridIndex());
}
