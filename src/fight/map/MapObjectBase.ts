import { Component, Vec2 } from '../../../engine';
import type { Point } from '../../util/layout/place';
import type { Path } from '../types';

/** Only valid within a call. */
const place = new Vec2();

/** Something positioned along a path, in one of its cells. */
export class MapObjectBase extends Component {
  _mapGridIndex = -1;

  /** Moves the node. Returns whether its position has changed. */
  setPosition(at: Point | number, y?: number): boolean {
    const to = typeof at === 'number' ? { x: at, y } : at;
    if (to.y === undefined || (to.x === this.node.x && to.y === this.node.y)) return false;
    this.node.setPosition(to.x, to.y);
    return true;
  }

  getPosition(out = new Vec2()): Vec2 {
    out.x = this.node.x;
    out.y = this.node.y;
    return out;
  }

  getMap(): Path | null {
    return null;
  }

  setMap(_path: Path | null): void {}

  /**
   * Positions it by a distance along its path or by a point, optionally on a known segment. Returns
   * the distance.
   */
  setPixel(at: Point | number, segment?: number): number {
    const path = this.getMap();
    let distance = typeof at === 'number' ? at : 0;
    if (path && typeof at === 'number') {
      distance = Math.min(at, path.getTotalPixel());
      path.getDistancePosition(distance, place);
      this._setPixelPosition(distance, place);
    } else if (path && typeof at === 'object') {
      distance = path.calcMoveDistance(at, segment);
      this._setPixelPosition(distance, at);
    }
    this._setPixel(distance);
    return distance;
  }

  _setPixel(_distance: number): void {}
  _setPixelPosition(_distance: number, _at: Point): void {}

  /** Moves it to a cell of the path; NaN for none. Returns whether that cell now counts it. */
  setMapGridIndex(index: number): boolean {
    const path = this.getMap();
    const old = this._mapGridIndex;
    if (!path || Object.is(index, old)) return false;
    this._mapGridIndex = index;
    const key = this.getMapGridAssetType();
    const id = this.getUse();
    if (key === null || id === null) return false;
    path.doMapGridRoleByUse(old, key, id, false);
    path.doMapGridRoleByUse(index, key, id);
    return true;
  }

  getMapGridIndex(): number {
    return this._mapGridIndex;
  }

  /** What it counts as in its cell; null if it isn't counted. */
  getMapGridAssetType(): number | string | null {
    return null;
  }

  /** The id under which it is counted. */
  getUse(): number | string | null {
    return this.node.id;
  }

  /** With `alive`, a dying unit is no longer valid. */
  getIsValid(_alive = true): boolean {
    return !this.destroyed;
  }

  /** Removes it from its path and cell. */
  unuse(): void {
    this.setMapGridIndex(Number.NaN);
    this.setMap(null);
    this._mapGridIndex = -1;
  }
}
