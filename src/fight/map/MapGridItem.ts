import { PoolType } from '../../util/PoolType';

/** An object of the path, as its cell keeps it. */
export class MapGridItem {
  /** Its distance along the path. */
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
