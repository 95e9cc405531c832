/*
 * Places a summoned object on a path, flies it there from its plant, and then lets it find
 * monsters for its skills. Its target position has to be stored before the path distance, because
 * storing the distance also files the object in its grid cell and starts the flight. Until the
 * flight reports its end, a flag blocks its skills and it is not in the quadtree. Landing clears
 * the flag, restarts the animation and inserts it. Marking it dead stops its updates, and the
 * removal follows when its player list ends.
 */
import { type ClipPlayer, register, WrapMode } from '../../../engine';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import type { QuadTree } from '../../util/QuadTree';
import { assetsMgr } from '../AssetMgr';
import { playAtPlace } from '../effect/playAtPlace';
import { PlayStatus } from '../enums';
import { isMonster } from '../kinds';
import type { MapRoleData } from '../roleData/MapRoleData';
import type { Monster, Path, SkillRow, Unit } from '../types';
import { addNeighbours } from './addNeighbours';
import { BaseRole } from './BaseRole';

const { STOP_SKILL, BOUND_USE_HEIGHT } = ActionFlagType;
/** The picture is this much larger than the area monsters run into. */
const EDGE = 10;

/** An object summoned onto a path by a plant. */
export class MapRole extends BaseRole {
  static override readonly updateOrder: number = 1;

  declare _data: MapRoleData | null;
  _isDead = false;
  _quadTree: QuadTree | null = null;

  override getData(): MapRoleData | null {
    return this._data;
  }

  /** Its skills are blocked until it has landed. */
  override setData(data: MapRoleData, clearStop = false): void {
    super.setData(data, clearStop);
    this.onActionFlag(STOP_SKILL);
    // Cleared here because unuseSub leaves it set, so an object reused from the pool would
    // otherwise start out dead.
    this._isDead = false;
  }

  override getIsValid(alive = true): boolean {
    // With alive = false, a dead object still counts as long as it has data.
    return this._data !== null && !(alive && this._isDead);
  }

  /** It is removed at the end of its turn. */
  setDead(dead: boolean): void {
    this._isDead = dead;
  }

  override update(dt: number): void {
    if (!this._isDead) this.play(dt);
  }

  override playerListEnd(): void {
    if (this._isDead) this.deleteSelf(0);
  }

  override getUse(): number | null {
    return this._data?.getUid() ?? null;
  }

  override getPixel(): number {
    return this._data?.pixel ?? 0;
  }

  // Place

  override _setPixelPosition(distance: number, at: Point): void {
    const path = this.getMap();
    if (!this._data || !path) return;
    this._data.setX = at.x;
    this._data.setY = at.y;
    this._data.degree = path.calcBlockDegree(at, distance);
    // Only horizontal directions leave the flag alone: 0 and 180 give a remainder of 0, while 90
    // gives 90 and sets it.
    if (this._data.degree % 180 !== 0) this.onActionFlag(BOUND_USE_HEIGHT);
  }

  override _setPixel(distance: number): void {
    if (!this._data) return;
    this._data.pixel = distance;
    // Must come before addItem: it takes the object out of the old cell and updates the index that
    // the next line uses to find the new one.
    this.setMapGridIndex(assetsMgr.calcMapGridIndexByPixel(distance));
    this.getMap()?.getGridByIndex(this._mapGridIndex)?.addItem(distance, this._data);
    this.updateSpriteFrame();
  }

  override setMapGridIndex(index: number): boolean {
    const path = this.getMap();
    // Object.is treats NaN as equal to itself, so a repeated NaN index counts as no change, which
    // !== would not.
    if (!path || !this._data || Object.is(index, this._mapGridIndex)) return false;
    path.getGridByIndex(this._mapGridIndex)?.delItem(this._data.getUid(), true);
    this._mapGridIndex = index;
    return true;
  }

  /** Once it has a target position, it flies there from its plant. */
  override updateSpriteFrame(): void {
    const data = this._data;
    // The sum is NaN if either coordinate is, so one test covers both.
    if (!data || Number.isNaN(data.setX + data.setY)) return;
    const plant = assetsMgr.getPlayRole(data.ownerGridId, this.getMapType());
    this.node.scale = 1;
    this.node.setPosition(plant?.node.x ?? 0, plant?.node.y ?? 0);
    const flight = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_FLY);
    flight.setEndPos({ x: data.setX, y: data.setY });
    this.addPlayer(flight);
    // Uses up the target, so that further calls return early instead of starting a second flight.
    data.setX = data.setY = Number.NaN;
    // Shows only the first frame until it lands.
    this.animate((player) => {
      if (this.isActionFlagOn(STOP_SKILL)) player.stop();
    });
  }

  private animate(ready?: (player: ClipPlayer) => void): void {
    const res = this._data?.getCfg('res_bid');
    const { node } = this.rootSprite;
    if (res) assetsMgr.playAnimByNode(String(res), node, WrapMode.LOOP, undefined, ready);
  }

  override playStatus(status: PlayStatus): void {
    if (status === PlayStatus.FLY_END) this.land();
    else super.playStatus(status);
  }

  /** From now on, monsters run into it. */
  private land(): void {
    this.offActionFlag(STOP_SKILL);
    this.animate();
    assetsMgr.insertQuadTree(this);
  }

  override getBoundWidth(): number {
    // A width of 50 becomes 40, and one of 8 becomes 0 rather than -2.
    return Math.max(super.getBoundWidth() - EDGE, 0);
  }

  override getBoundHeight(): number {
    return Math.max(super.getBoundHeight() - EDGE, 0);
  }

  override reflectQuadTree(node: QuadTree): void {
    this._quadTree = node;
  }

  // Targets

  /**
   * The given monsters, or the nearest one, along with those around them. In co-op, also those on
   * the other path.
   */
  override getSelfRange(skill: SkillRow, given: readonly Unit[] | null = null): Unit[] | null {
    // If units are given but none is a monster, the nearest one is not searched for instead. An
    // empty result is returned as null.
    const found: Unit[] = [];
    if (given?.length) {
      for (const unit of given) if (isMonster(unit)) this.addAround(unit, skill, found);
    } else this.addNearest(this.getMap(), skill, found);
    if (assetsMgr.checkIsTeam()) {
      this.addNearest(assetsMgr.getTargetMap(this.getMapType()), skill, found);
    }
    return found.length > 0 ? found : null;
  }

  /** Prefers approaching monsters to those already here. */
  private addNearest(path: Path | null, skill: SkillRow, found: Unit[]): void {
    const cell = this._mapGridIndex;
    // The cell before its own wins even at a greater distance: with a radius of 100, a monster 80
    // away there is chosen over one 10 away in this cell.
    const nearest = this.nearestIn(path, skill, cell - 1) ?? this.nearestIn(path, skill, cell);
    if (nearest) this.addAround(nearest, skill, found);
  }

  private nearestIn(path: Path | null, { radius = 0 }: SkillRow, cell: number): Monster | null {
    let nearest: Monster | null = null;
    let least = Number.POSITIVE_INFINITY;
    for (const monster of path?.getGridByIndex(cell)?.getMonsters() ?? []) {
      const distance = this.distance(monster);
      // Written as a negation so that a NaN distance is skipped too. At equal distances the first
      // monster found is kept.
      if (!(distance <= radius && distance < least)) continue;
      nearest = monster;
      least = distance;
    }
    return nearest;
  }

  private addAround(centre: Monster, { radius = 0 }: SkillRow, found: Unit[]): void {
    // An invalid centre adds nothing, not even its neighbours. The radius is measured from this
    // object, not from the centre, and a given centre is added without any distance check.
    if (!centre.getIsValid()) return;
    if (!found.includes(centre)) found.push(centre);
    addNeighbours(centre, (monster) => this.distance(monster) <= radius, found);
  }

  override playEffect(effect: string | null = null): void {
    if (effect) playAtPlace(this, effect);
  }

  /** Called by the animation pool; not needed here. */
  setAnimInfo(): void {}
  frameUpdate(): void {}

  override putSelf2Pool(): void {
    prefabPool.put(MapRole, this);
  }

  override unuseSub(): void {
    // Before landing there may be no quadtree node yet, hence the optional call. The reference is
    // dropped afterwards so that the pooled object doesn't keep a node from its last use.
    this._quadTree?.cutOff(this);
    this._quadTree = null;
    this.node.scale = 1;
    this.node.angle = 0;
  }
}

register({ MapRole });
