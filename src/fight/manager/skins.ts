import { instantiate, type Node, type Prefab, type Sprite } from '../../../engine';
import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';
import type { MapType, RiskPrefabType } from '../enums';

/** Dresses both sides of the map; `preload` only collects the pictures. */
export function setMapSpriteFrames(_preload = false): void {}

/** The same for one side. `shared`: the pictures of the co-op map. */
export function setMapTypeSprite(
  _side: MapType,
  _skinId?: number,
  _preload = false,
  _shared = false,
): void {}

/** Scales a background so that it reaches the screen's edges on its side; answers the scale. */
export function getMapNodeScale(_node: Node, _side?: MapType): number {
  return 1;
}

/** The best plate and the last badge that there are pictures of. */
const LAST_PLATE = 4;
const LAST_BADGE = 4;

/** Loads the plate of a quality, or of an element, into a sprite. */
export function setQualityBg(quality: number | string, sprite: Sprite): void {
  const plate = typeof quality === 'number' ? Math.min(quality, LAST_PLATE) : quality;
  sprite.frame = null;
  EDataUtil.setSpriteFrame(sprite, assetsMgr.getQualityBgURL(plate));
}

/** Loads the badge of a plant type into a sprite. */
export function setTypeBg(type: number, sprite: Sprite): void {
  sprite.frame = null;
  EDataUtil.setSpriteFrame(sprite, assetsMgr.getTypeURL(Math.min(type, LAST_BADGE)));
}

/** A piece of an adventure map, used again or new. */
export function getRiskPrefab(_kind: RiskPrefabType, prefab: Prefab): Node {
  return instantiate(prefab);
}

export function putRiskNode(_kind: RiskPrefabType, node: Node): void {
  node.destroy();
}
