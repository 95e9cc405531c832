import { PoolType } from '../../util/PoolType';

/** A path object as stored in its cell. */
export class MapGridItem {
  /** Distance along the path. */
  pixel = 0;
  uid = 0;
  type: PoolType = PoolType.TYPE_ROLE_MONSTER;

  getType(): PoolType {
    return PoolType.TYPE_MAP_GRID_ITEM;
  }

  unuse(): void {
    this.pixel = this.uid = 0;
    this.type = PoolType.TYPE_ROLE_MONSTER;
  }
}
