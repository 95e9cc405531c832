import { assetsMgr } from '../AssetMgr';
import type { FightAnimEffect } from '../effect/FightAnimEffect';
import type { MapType } from '../enums';
import type { Monster } from '../types';

/** Plays an effect over a whole side. */
export function getFullScreenEffect(
  _key: string,
  _side: MapType,
  _factor = 1,
  _ready?: (effect: FightAnimEffect) => void,
): void {}

export function putFullScreenEffect(_key: string, _effect: FightAnimEffect): void {}

/** Notes an effect that plays on a cell. */
export function addGridEffect(
  _side: MapType,
  _cell: number,
  _effect: string,
  _nodeId: number,
): void {}

/** How often an effect plays on a cell now. */
export function getGridEffectCount(side: MapType, cell: number, effect: string): number {
  return assetsMgr._gridEffects[side]?.[cell]?.[effect]?.length ?? 0;
}

export function delGridEffect(
  _side: MapType,
  _cell: number,
  _effect: string,
  _nodeId: number,
): void {}

/** Gathers all monsters of a side into its boss, at a place on the path in ten-thousandths. */
export function doComposeBossEffect(_boss: Monster, _position = 5000): void {}
