import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { FightAnimEffect } from '../effect/FightAnimEffect';
import type { MapType } from '../enums';
import { ComposeBossPlayer } from '../player/ComposeBossPlayer';
import type { Monster } from '../types';

const { TYPE_ROLE_MONSTER } = PoolType;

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
export function doComposeBossEffect(boss: Monster, position = 5000): void {
  const path = boss.getIsValid() ? boss.getMap() : null;
  if (!path || assetsMgr.checkIsTeam()) return;
  const at = { x: 0, y: 0 };
  path.getPerPosition(position, at);
  const { COMPOSE_BOSS_USE_MIL_SEC: ms } = ComposeBossPlayer;
  boss.composeBossEffect(at, ms);
  for (const monster of assetsMgr.getMapRoleTypeRoles(boss.getMapType(), TYPE_ROLE_MONSTER) ?? []) {
    if (monster !== boss && monster?.getIsValid()) monster.composeBossEffect(at, ms, false);
  }
}
