import type { Vec2 } from '../../../engine';
import type { BuffActionFlag, SkillRangeType } from '../../dataEnum/FightSkillEnum';
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { type MapType, type MonsterSortType, NO_SIDE } from '../enums';
import type { Caster, Monster, SkillRow, Unit, UnitRecord } from '../types';
import type { MapGrid } from './MapGrid';
import type { MapGridItem } from './MapGridItem';
import { attackRoles, monsterList, specialFlag } from './pathTargets';

/** The way of a side's monsters. Distances are pixels along it. */
export class MapPath {
  mapType: MapType = NO_SIDE;
  readonly _pathVec: Vec2[] = [];
  /** For each point its distance, and its share of the whole length. */
  readonly _pathDistances: number[] = [];
  readonly _perIndics: number[] = [];
  _totalPixels = 0;
  readonly _grids: (MapGrid | undefined)[] = [];
  /** For each order the monsters that nobody has got in this frame. */
  readonly _curFrameRoles: Partial<Record<MonsterSortType, Monster[]>> = {};

  getType(): PoolType {
    return PoolType.TYPE_MAP;
  }

  /** The path keeps the point. */
  addPathVec(point: Vec2): void {
    this._pathVec.push(point);
  }

  /** Measures the path and cuts it into cells. `share`: the end of the first path's cells is shared. */
  build(_share = false): void {}

  getPath(): readonly Vec2[] {
    return this._pathVec;
  }

  getTotalPixel(): number {
    return this._totalPixels;
  }

  getGridByIndex(index: number): MapGrid | null {
    return this._grids[index] ?? null;
  }

  addGridRef(cell: MapGrid): void {
    this._grids[cell.gridIndex] = cell;
  }

  /** The place at so many ten-thousandths; answers the point of the path that comes next. */
  getPerPosition(_tenThousandths: number, _out: Point): number {
    return 0;
  }

  /** The same by a distance. */
  getDistancePosition(distance: number, out: Point): number {
    return this.getPerPosition((distance / this._totalPixels) * 10000, out);
  }

  /** The segment that holds a share of the length. */
  binarySearchPerIndex(_share: number): number {
    return 0;
  }

  /** The distance of a point, which may lie on a known segment. */
  calcMoveDistance(_at: Point, _segment?: number): number {
    return 0;
  }

  compareInLine(_segment: number, _at: Point): boolean {
    return false;
  }

  getPosGridIndex(at: Point): number {
    return assetsMgr.calcMapGridIndexByPixel(this.calcMoveDistance(at));
  }

  /** The first point beyond a distance, or the last one. */
  getPathIndexByDistance(_distance: number): number {
    return 0;
  }

  /** The direction of the path ahead of a point, in degrees; a record keeps it. */
  calcBlockDegree(_at: Point, _distance?: number, _record?: UnitRecord): number {
    return 0;
  }

  /** Counts something in a cell, or no longer. */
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

  /** Where an object stops a move from one distance to another; not-a-number when none does. */
  getRangeStopPixel(_unit: Unit, _from: number, _to: number): number {
    return Number.NaN;
  }

  getRangePixelRoles(
    _unit: Unit,
    _from: number,
    _to: number,
    _items: readonly MapGridItem[],
  ): number {
    return Number.NaN;
  }

  getMonsterList(
    sort: MonsterSortType,
    chosen: readonly Monster[] | null,
    count: number,
  ): Monster[] {
    return monsterList(this, sort, chosen, count);
  }

  /** The monsters that a skill aims at, behind those chosen on the other path; null for none. */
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

  /** After each frame. */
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
