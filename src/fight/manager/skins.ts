import { instantiate, type Node, type Prefab, type Sprite } from '../../../engine';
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

/** Loads the plate of a quality into a sprite. */
export function setQualityBg(_quality: number | string, _sprite: Sprite): void {}

/** Loads the badge of a plant type into a sprite. */
export function setTypeBg(_type: number, _sprite: Sprite): void {}

/** A piece of an adventure map, used again or new. */
export function getRiskPrefab(_kind: RiskPrefabType, prefab: Prefab): Node {
  return instantiate(prefab);
}

export function putRiskNode(_kind: RiskPrefabType, node: Node): void {
  node.destroy();
}
