import type { Vec2 } from '../../../engine';
import type { BuffActionFlag, SkillRangeType } from '../../dataEnum/FightSkillEnum';
import type { Point } from '../../util/layout/place';
import { pool } from '../../util/Pool';
import { PoolType } from '../../util/PoolType';
import { AssetMgr, assetsMgr } from '../AssetMgr';
import { type MapType, type MonsterSortType, NO_SIDE } from '../enums';
import type { Caster, Monster, SkillRow, Unit } from '../types';
import { MapGrid } from './MapGrid';
import type { MapGridItem } from './MapGridItem';
import { isBlock, meet } from './pathObjects';
import { attackRoles, monsterList, specialFlag } from './pathTargets';

/** The path of a side's monsters. Distances are in pixels along it. */
export class MapPath {
  mapType: MapType = NO_SIDE;
  readonly _pathVec: Vec2[] = [];
  /** The distance of each point along the path, and as a fraction of the total length. */
  readonly _pathDistances: number[] = [];
  readonly _perIndics: number[] = [];
  _totalPixels = 0;
  readonly _grids: (MapGrid | undefined)[] = [];
  /** By sort order: monsters found in this frame but not handed out yet. */
  readonly _curFrameRoles: Partial<Record<MonsterSortType, Monster[]>> = {};

  getType(): PoolType {
    return PoolType.TYPE_MAP;
  }

  /** The point is stored, not copied. */
  addPathVec(point: Vec2): void {
    this._pathVec.push(point);
  }

  /**
   * Measures the path and divides it into cells. `share`: from the point where it meets another
   * path, both use the same cells.
   */
  build(share = false): void {
    const points = this._pathVec;
    const own: MapGrid[] = [];
    this._totalPixels = 0;
    for (const [i, point] of points.entries()) {
      const before = points[i - 1];
      if (before) this.cut(before, point, own, share);
      this._pathDistances[i] = this._totalPixels;
    }
    for (const [i, distance] of this._pathDistances.entries()) {
      this._perIndics[i] = distance / (this._totalPixels || 1);
    }
    // Registered only now, so that the path can't meet itself.
    for (const cell of own) assetsMgr.addMapGrid(cell);
  }

  /** The cells of a segment start at its first point; the last one may be shorter. */
  private cut(from: Vec2, to: Vec2, own: MapGrid[], share: boolean): void {
    const length = from.distance(to);
    const step = to.sub(from).normalize();
    for (let at = 0; at < length; at += AssetMgr.MAP_GRID_SIZE) {
      const start = from.add(step.mul(at));
      const met = share ? assetsMgr.getMapGridByVec(start) : null;
      if (met && Number.isNaN(assetsMgr.startSharePixel)) {
        assetsMgr.startSharePixel = this._totalPixels + at;
      }
      if (met) this._grids.push(met);
      else this.addGridRef(this.makeCell(start, own));
    }
    this._totalPixels += length;
  }

  private makeCell(start: Point, own: MapGrid[]): MapGrid {
    const cell = pool.get(PoolType.TYPE_MAP_GRID, MapGrid);
    cell.gridIndex = this._grids.length;
    cell.setStart(start);
    own.push(cell);
    return cell;
  }

  /** Stores a cell at its own index. */
  addGridRef(cell: MapGrid): void {
    this._grids[cell.gridIndex] = cell;
  }

  getPath(): readonly Vec2[] {
    return this._pathVec;
  }

  getTotalPixel(): number {
    return this._totalPixels;
  }

  getGridByIndex(index: number): MapGrid | null {
    return this._grids[index] ?? null;
  }

  /** The distance for a position in ten-thousandths. */
  pixelAt(tenThousandths: number): number {
    return (tenThousandths / AssetMgr.LINE_PER) * this._totalPixels;
  }

  /** Writes the point at this position to `out`. Returns the index of the next point on the path. */
  getPerPosition(tenThousandths: number, out: Point): number {
    return this.getDistancePosition(this.pixelAt(tenThousandths), out);
  }

  /** The same for a distance in pixels; -1 before the start of the path. */
  getDistancePosition(distance: number, out: Point): number {
    const last = this._pathVec.length - 1;
    if (distance < 0 || last < 0) return -1;
    const next = this.getPathIndexByDistance(distance);
    this.getSegmentPosition(next, distance, out);
    return next;
  }

  /** The same, given the point at which the segment ends. */
  getSegmentPosition(next: number, distance: number, out: Point): void {
    const from = this._pathVec[next - 1];
    const to = this._pathVec[next] as Vec2;
    const start = this._pathDistances[next - 1] ?? 0;
    const length = this.getPointDistance(next) - start;
    const share = from && length > 0 ? Math.min((distance - start) / length, 1) : 1;
    out.x = from ? from.x + (to.x - from.x) * share : to.x;
    out.y = from ? from.y + (to.y - from.y) * share : to.y;
  }

  /** The distance of one of the path's points. */
  getPointDistance(index: number): number {
    return this._pathDistances[index] ?? this._totalPixels;
  }

  /** The segment at this fraction of the length; -1 before the path, and the last point beyond it. */
  binarySearchPerIndex(share: number): number {
    const last = this._pathVec.length - 1;
    if (share > 1 || last < 1) return last;
    return this.getPathIndexByDistance(share * this._totalPixels) - 1;
  }

  /** The distance of a point along the path, optionally on a known segment. */
  calcMoveDistance(at: Point, segment = this.segmentOf(at)): number {
    const from = this._pathVec[segment];
    if (!from) return 0;
    return (this._pathDistances[segment] ?? 0) + Math.hypot(at.x - from.x, at.y - from.y);
  }

  /** The distance between a point and the path. */
  distanceTo({ x, y }: Point): number {
    let nearest = Number.POSITIVE_INFINITY;
    let from: Vec2 | undefined;
    for (const to of this._pathVec) {
      if (from) {
        const dx = to.x - from.x;
        const dy = to.y - from.y;
        const along = ((x - from.x) * dx + (y - from.y) * dy) / (dx * dx + dy * dy || 1);
        const share = Math.min(Math.max(along, 0), 1);
        const offX = from.x + share * dx - x;
        const offY = from.y + share * dy - y;
        nearest = Math.min(nearest, offX * offX + offY * offY);
      }
      from = to;
    }
    return Math.sqrt(nearest);
  }

  private segmentOf(at: Point): number {
    return this._pathVec.findIndex((_, segment) => this.compareInLine(segment, at));
  }

  /** Whether a point is on a segment. */
  compareInLine(segment: number, { x, y }: Point): boolean {
    const a = this._pathVec[segment];
    const b = this._pathVec[segment + 1];
    if (!a || !b) return false;
    const cross = (x - a.x) * (b.y - a.y) - (b.x - a.x) * (y - a.y);
    const inside = (value: number, from: number, to: number) =>
      value >= Math.min(from, to) && value <= Math.max(from, to);
    return Math.abs(cross) < 0.1 && inside(x, a.x, b.x) && inside(y, a.y, b.y);
  }

  getPosGridIndex(at: Point): number {
    return assetsMgr.calcMapGridIndexByPixel(this.calcMoveDistance(at));
  }

  /** The index of the first point beyond this distance, or else of the last one. */
  getPathIndexByDistance(distance: number): number {
    const found = this._pathDistances.findIndex((each) => each > distance);
    return found < 0 ? this._pathDistances.length - 1 : found;
  }

  /** The direction of the path ahead of a point, in degrees: right 0, up 90, down -90, left -180. */
  calcBlockDegree({ x, y }: Point, distance = this.calcMoveDistance({ x, y })): number {
    const to = this._pathVec[this.getPathIndexByDistance(distance)];
    if (!to || (to.x === x && to.y === y)) return 0;
    const angle = (Math.atan2(Math.abs(to.y - y), to.x - x) * 180) / Math.PI;
    return to.y > y || angle === 0 ? angle : -angle;
  }

  /** Starts or stops counting something in a cell. */
  doMapGridRoleByUse(
    index: number,
    key: number | string,
    id: number | string,
    add = true,
  ): boolean {
    const cell = this.getGridByIndex(index);
    if (!cell) return false;
    return add ? cell.addUse(key, id) : cell.delUse(key, id) === 0;
  }

  changeMonsterRef(index: number, monster: Monster, add = true): void {
    if (monster.getIsValid(false)) this.getGridByIndex(index)?.changeMonsterRef(monster, add);
  }

  /** Where an object stops a move between two distances; NaN if none does. */
  getRangeStopPixel(unit: Unit, from: number, to: number): number {
    const first = this.getGridByIndex(assetsMgr.calcMapGridIndexByPixel(from));
    const end = Math.min(to, this._totalPixels);
    const last = this.getGridByIndex(assetsMgr.calcMapGridIndexByPixel(end));
    const limit = first
      ? this.getRangePixelRoles(unit, from, end, first.getSortItems())
      : Number.NaN;
    if (!Number.isNaN(limit) || !last || last === first) return limit;
    return this.getRangePixelRoles(unit, from, end, last.getSortItems());
  }

  /** The same for the objects in a single cell, which the unit runs into on its way. */
  getRangePixelRoles(unit: Unit, from: number, to: number, items: readonly MapGridItem[]): number {
    const { TYPE_ROLE_MAP } = PoolType;
    const objects = items.flatMap(
      ({ uid }) => assetsMgr.getMapRole(this.mapType, TYPE_ROLE_MAP, uid) ?? [],
    );
    const stops = objects.filter(isBlock).map((block) => stopBefore(block, unit, from, to));
    const stop = stops.find((pixel) => !Number.isNaN(pixel)) ?? Number.NaN;
    const end = Number.isNaN(stop) ? to : stop;
    const isOnWay = (object: Unit) => object.getPixel() >= from && object.getPixel() <= end;
    const death = meet(unit, objects.filter(isOnWay));
    return Number.isNaN(death) ? stop : death;
  }

  getMonsterList(sort: MonsterSortType, chosen: readonly Unit[] | null, count: number): Unit[] {
    return monsterList(this, sort, chosen, count);
  }

  /** The monsters targeted by a skill, added to those chosen on the other path; null if there are none. */
  getAttackRoles(
    caster: Caster,
    skill: SkillRow,
    prior: readonly Unit[] | null = null,
  ): Unit[] | null {
    return attackRoles(this, caster, skill, prior);
  }

  getSpecialFlag(range: SkillRangeType): BuffActionFlag | null {
    return specialFlag(range);
  }

  /** Called after each frame. */
  clearFrameRoles(): void {
    for (const list of Object.values(this._curFrameRoles)) list.length = 0;
  }

  unuse(): void {
    this.clearFrameRoles();
    this.mapType = NO_SIDE;
    this._pathVec.length = this._pathDistances.length = this._perIndics.length = 0;
    this._grids.length = this._totalPixels = 0;
  }
}

/** Where an object stops a move, or NaN. */
function stopBefore(block: Unit, unit: Unit, from: number, to: number): number {
  const half = unit.getReach();
  const touches = (at: number) => Math.abs(at - block.getPixel()) <= block.getReach();
  if (touches(from + half) || touches(from - half)) return from;
  return touches(to - half) ? block.getPixel() : Number.NaN;
}
