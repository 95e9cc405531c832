import { ClipEvent, ClipPlayer, instantiate, resources } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import { ComposeBossPlayer } from '../player/ComposeBossPlayer';
import type { Monster } from '../types';

const { TYPE_ROLE_MONSTER } = PoolType;
const FOLDER = 'fight/prefabs/screen/';

/** Plays an effect across a side's whole panel, sped up by the factor. */
export function getFullScreenEffect(
  key: string,
  side: MapType,
  factor = 1,
  ready?: (effect: ClipPlayer) => void,
): void {
  const map = assetsMgr.getMapNode();
  const panel = map?.getTypeNode(side)?.panel;
  if (!map || !panel) return;
  const { effectNode } = map;
  const { life } = map.node;
  const play = (effect: ClipPlayer) => {
    const { node } = effect;
    const { x, y } = effectNode.fromWorld(panel.toWorld());
    node.setPosition(x, y);
    node.parent = effectNode;
    const state = effect.play(key);
    if (state) state.speed = factor;
    assetsMgr._playingScreenEffects.set(effect, key);
    node.once(ClipEvent.FINISHED, () => assetsMgr.putFullScreenEffect(key, effect));
    ready?.(effect);
  };
  const idle = assetsMgr._screenEffectPool[key]?.shift();
  if (idle) {
    play(idle);
    return;
  }
  resources.load(FOLDER + key, 'prefab', undefined, (_error, prefab) => {
    // The battle may have ended in the meantime.
    const effect = prefab && map.node.life === life && instantiate(prefab).getComponent(ClipPlayer);
    if (effect) play(effect);
  });
}

export function putFullScreenEffect(key: string, effect: ClipPlayer): void {
  assetsMgr._playingScreenEffects.delete(effect);
  effect.stop();
  effect.node.detach();
  effect.node.offOnce(ClipEvent.FINISHED);
  assetsMgr._screenEffectPool[key] ??= [];
  const idle = assetsMgr._screenEffectPool[key];
  if (!idle.includes(effect)) idle.push(effect);
}

export function stopScreenEffects(): void {
  for (const [effect, key] of assetsMgr._playingScreenEffects) {
    assetsMgr.putFullScreenEffect(key, effect);
  }
}

/** Records that an effect is playing on a cell. */
export function addGridEffect(side: MapType, cell: number, effect: string, nodeId: number): void {
  if (Number.isNaN(cell)) return;
  assetsMgr._gridEffects[side] ??= {};
  const cells = assetsMgr._gridEffects[side];
  cells[cell] ??= {};
  cells[cell][effect] ??= [];
  const playing = cells[cell][effect];
  if (!playing.includes(nodeId)) playing.push(nodeId);
}

/** How many times an effect is currently playing on a cell. */
export function getGridEffectCount(side: MapType, cell: number, effect: string): number {
  return assetsMgr._gridEffects[side]?.[cell]?.[effect]?.length ?? 0;
}

export function delGridEffect(side: MapType, cell: number, effect: string, nodeId: number): void {
  const playing = assetsMgr._gridEffects[side]?.[cell]?.[effect];
  const place = playing?.indexOf(nodeId) ?? -1;
  if (place >= 0) playing?.splice(place, 1);
}

/** Merges all monsters of a side into its boss, at a position on the path in ten-thousandths. */
export function doComposeBossEffect(boss: Monster, position = 5000): void {
  const path = boss.getIsValid() ? boss.getMap() : null;
  if (!path || assetsMgr.checkIsTeam()) return;
  const at = { x: 0, y: 0 };
  path.getPerPosition(position, at);
  const { COMPOSE_BOSS_USE_MIL_SEC: ms } = ComposeBossPlayer;
  boss.composeBossEffect(at, ms);
  const monsters = assetsMgr.getMapRoleTypeRoles(boss.getMapType(), TYPE_ROLE_MONSTER) ?? [];
  for (const monster of [...monsters]) {
    if (monster === boss) continue;
    if (monster?.getIsValid()) monster.composeBossEffect(at, ms, false);
    // Dead monsters waiting for the server's confirmation: there won't be one, as the boss swallows
    // them too.
    else assetsMgr.delMonster(monster);
  }
}
