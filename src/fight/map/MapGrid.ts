import { Vec2 } from '../../../engine';
import type { Point } from '../../util/layout/place';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import type { Monster, UnitRecord } from '../types';
import { MapGridItem } from './MapGridItem';

/** What is counted in a cell, and the id of each unit counted. */
type UseKey = number | string;
type UseId = number | string;

/** A 50 px section of a path. */
export class MapGrid {
  static readonly MAP_GRID_HIT_LABEL_MAX = 10;
  static readonly MAP_GRID_HIT_LABEL_KEY = -10000;

  gridIndex = 0;
  _startX = 0;
  _startY = 0;
  _uses = new Map<UseKey, UseId[]>();
  /** Sorted by distance along the path. */
  readonly _items: MapGridItem[] = [];
  readonly _monsters: Monster[] = [];

  getType(): PoolType {
    return PoolType.TYPE_MAP_GRID;
  }

  setStart({ x, y }: Point): void {
    this._startX = x;
    this._startY = y;
  }

  getX(): number {
    return this._startX;
  }

  getY(): number {
    return this._startY;
  }

  getPosition(out = new Vec2()): Vec2 {
    out.x = this._startX;
    out.y = this._startY;
    return out;
  }

  /** Whether the cell starts at this point. */
  fuzzySame({ x, y }: Point, tolerance = 0.1): boolean {
    return Math.abs(x - this._startX) < tolerance && Math.abs(y - this._startY) < tolerance;
  }

  /** Whether there is room for another one; `addUse` doesn't check this. */
  checkCanAdd(key: UseKey): boolean {
    return (this._uses.get(key)?.length ?? 0) < this.getMax(key);
  }

  getMax(key: UseKey): number {
    return key === MapGrid.MAP_GRID_HIT_LABEL_KEY ? MapGrid.MAP_GRID_HIT_LABEL_MAX : 1;
  }

  /** Returns whether it is new in this cell. */
  addUse(key: UseKey, id: UseId): boolean {
    const ids = this._uses.get(key);
    if (ids?.includes(id)) return false;
    if (ids) ids.push(id);
    else this._uses.set(key, [id]);
    return true;
  }

  /** Returns how many are left for this key. */
  delUse(key: UseKey, id: UseId): number {
    const ids = this._uses.get(key);
    if (!ids) return 0;
    const place = ids.indexOf(id);
    if (place >= 0) ids.splice(place, 1);
    return ids.length;
  }

  getUse(key: UseKey): readonly UseId[] | null {
    return this._uses.get(key) ?? null;
  }

  /** Inserts an object on the path in order of distance, and returns the number of objects. */
  addItem(pixel: number, entry: MapGridItem | UnitRecord): number {
    const items = this._items;
    const item = entry instanceof MapGridItem ? entry : this.takeItem(entry);
    item.pixel = pixel;
    const place = items.findIndex((other) => other.pixel > pixel);
    items.splice(place < 0 ? items.length : place, 0, item);
    return items.length;
  }

  private takeItem(record: UnitRecord): MapGridItem {
    const uid = record.getUid();
    const item = this.delItem(uid) ?? pool.get(PoolType.TYPE_MAP_GRID_ITEM, MapGridItem);
    item.uid = uid;
    item.type = record.getType() ?? item.type;
    return item;
  }

  /** Removes an object and returns it; null if there is none, or if `release` returned it to its pool. */
  delItem(uid: number, release = false): MapGridItem | null {
    const place = this._items.findLastIndex((item) => item.uid === uid);
    const item = this._items.splice(place, place < 0 ? 0 : 1)[0] ?? null;
    if (!item || !release) return item;
    pool.put(item);
    return null;
  }

  getSortItems(): readonly MapGridItem[] {
    return this._items;
  }

  /** Records that a monster has entered or left. */
  changeMonsterRef(monster: Monster, add = true): void {
    const place = this._monsters.indexOf(monster);
    if (add && place < 0) this._monsters.push(monster);
    else if (!add && place >= 0) this._monsters.splice(place, 1);
  }

  getMonsters(): readonly Monster[] {
    return this._monsters;
  }

  unuse(): void {
    this._uses = new Map();
    for (const item of this._items.splice(0)) pool.put(item);
    this._monsters.length = 0;
  }
}
