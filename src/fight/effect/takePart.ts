import type { Component, ComponentClass, Node } from '../../../engine';
import type { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';

/** Takes a part whose prefab has been loaded with the battle, so that it is available at once. */
export function takePart<T extends Component>(
  kind: PoolType,
  type: ComponentClass<T>,
  layer: Node | undefined,
): T | null {
  const url = assetsMgr.getPrefabURL(kind);
  let part: T | null = null;
  if (!layer || !url) return part;
  prefabPool.get(url, layer, type, (_error, made) => {
    part = made;
  });
  return part;
}
