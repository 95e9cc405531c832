import { Rect, Sprite, Vec2 } from '../../../engine';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import type { Point } from '../../util/layout/place';
import { pool } from '../../util/Pool';
import type { QuadObject, QuadTree } from '../../util/QuadTree';
import { type MapType, NO_SIDE, RunAttrType } from '../enums';
import { MapObjectBase } from '../map/MapObjectBase';
import type { BasePlayerData } from '../roleData/BasePlayerData';
import { ratioValue } from '../skill/scaling';
import type { Amount, BuffRow, Code, Monster, Path, SkillRow, Unit } from '../types';

const NOT_ASIDE: Readonly<Point> = { x: 0, y: 0 };

/** A unit's record, attributes, flags and bounds, and methods that only some kinds implement. */
export class RoleBody extends MapObjectBase implements QuadObject {
  readonly rootSprite = this.bind('rootSprite', Sprite);
  _data: BasePlayerData | null = null;
  _actionMask = 0;
  readonly _randomUids: number[] = [];
  _fixSpeed = Number.NaN;
  /** The position it is about to take; its bounds are already there. */
  _nextPos: Point | null = null;

  /** This unit, typed with all of its layers. */
  protected get self(): Unit {
    return this as unknown as Unit;
  }

  getData(): BasePlayerData | null {
    return this._data;
  }

  override getIsValid(_alive = true): boolean {
    return this._data !== null;
  }

  override getMap(): Path | null {
    return this._data?.map ?? null;
  }

  getMapType(): MapType {
    return this._data?.getMapType() ?? NO_SIDE;
  }

  /** The side whose lists it belongs to, for comparisons. */
  getListType(): MapType {
    return this.getMapType();
  }

  getRandomUids(): number[] {
    return this._randomUids;
  }

  // Flags

  onActionFlag(flag: ActionFlagType): void {
    this.changeActionFlag(flag, true);
    this._actionMask |= flag;
  }

  offActionFlag(flag: ActionFlagType): void {
    this.changeActionFlag(flag, false);
    this._actionMask &= ~flag;
  }

  /** Non-zero if any of the flags is set. */
  isActionFlagOn(flag: ActionFlagType): number {
    return this._actionMask & flag;
  }

  /** Called before a flag is set or cleared. */
  changeActionFlag(_flag: ActionFlagType, _on: boolean): void {}

  // Attributes

  /**
   * The unit's own value plus the lasting layer; ratios are fractions. Only the record has the
   * exact maximum health.
   */
  getAttrSub(code: Code, fallback = 0, baseOnly = false): number {
    return Number(this._data?.getAttrSub(code, fallback, baseOnly) ?? fallback);
  }

  /** The same, multiplied by a ratio. */
  getSubAttrRatio(code: Code, ratio = 1, fallback = 0): Amount {
    return ratioValue(this.getAttrSub(code, fallback), ratio);
  }

  /** The unit's own value plus all layers except the excluded ones, multiplied by a ratio. */
  getAllSubAttr(code: Code, ratio = 1, exclude?: readonly RunAttrType[]): Amount {
    return ratioValue(this._data?.getAllAttrSub(code, exclude) ?? 0, ratio);
  }

  changeRunAttr(
    what: Code | Readonly<Record<string, number>>,
    value?: Amount,
    layer: RunAttrType = RunAttrType.DEFAULT,
  ): void {
    this._data?.changeRunAttr(what, value, layer);
  }

  setRunAttrVal(code: Code, value: Amount, layer: RunAttrType = RunAttrType.RATIO): void {
    this._data?.setRunAttrVal(code, value, layer);
  }

  getTypeRunAttr(layer: RunAttrType = RunAttrType.DEFAULT) {
    return this._data?.getRunAttr(layer) ?? null;
  }

  clearRunAttr(layer: RunAttrType = RunAttrType.DEFAULT): void {
    this._data?.clearRunAttr(layer);
  }

  getLev(fallback = 1): number {
    return fallback;
  }

  // Position and bounds

  /** Offset between its actual position and where it is drawn. */
  get aside(): Readonly<Point> {
    return NOT_ASIDE;
  }

  get seenX(): number {
    return this.node.x + this.aside.x;
  }

  get seenY(): number {
    return this.node.y + this.aside.y;
  }

  /** Its position on its cell or path, wherever its node is. */
  getOriginalPos(out = new Vec2()): Vec2 {
    out.x = this.getOriginalX();
    out.y = this.getOriginalY();
    return out;
  }

  getOriginalX(): number {
    return this.node.x;
  }

  getOriginalY(): number {
    return this.node.y;
  }

  setOriginalPos(_at: Point): void {}

  /** Distance along the path. */
  getPixel(): number {
    return 0;
  }

  getMapPathIndex(): number {
    return 0;
  }

  setNextPos(at: Point | null): void {
    this._nextPos = at;
  }

  getBoundWidth(): number {
    return this.rootSprite.frame?.width ?? 0;
  }

  getBoundHeight(): number {
    return this.rootSprite.frame?.height ?? 0;
  }

  getBoundAnchorX(): number {
    return this.rootSprite.node.anchorX;
  }

  getBoundAnchorY(): number {
    return this.rootSprite.node.anchorY;
  }

  /** At its next position, or else the one on its cell or path: a plant being dragged still counts there. */
  getBoundRect(out = new Rect()): Rect {
    out.width = this.getBoundWidth();
    out.height = this.getBoundHeight();
    out.x = (this._nextPos?.x ?? this.getOriginalX()) - out.width * this.getBoundAnchorX();
    out.y = (this._nextPos?.y ?? this.getOriginalY()) - out.height * this.getBoundAnchorY();
    return out;
  }

  /** Whether its extent along the path is its height. */
  getBoundUseHeight(): boolean {
    return this.isActionFlagOn(ActionFlagType.BOUND_USE_HEIGHT) !== 0;
  }

  setBoundUseHeight(on: boolean): void {
    if (on) this.onActionFlag(ActionFlagType.BOUND_USE_HEIGHT);
    else this.offActionFlag(ActionFlagType.BOUND_USE_HEIGHT);
  }

  get x(): number {
    return (this._nextPos ?? this.node).x;
  }

  get y(): number {
    return (this._nextPos ?? this.node).y;
  }

  get width(): number {
    return this.getBoundWidth();
  }

  get height(): number {
    return this.getBoundHeight();
  }

  /** Called with the quad tree node that contains it. */
  reflectQuadTree(_node: QuadTree): void {}

  /** A walking speed set by a buff, or NaN. */
  getFixSpeed(): number {
    return this._fixSpeed;
  }

  setFixSpeed(speed: number): void {
    this._fixSpeed = speed;
  }

  /** Sets the drawing order. */
  setZIndex(z: number): void {
    this.node.z = z;
  }

  getScale(scale = 1): number {
    return scale;
  }

  // Only implemented by some kinds

  /** Returns it to its pool. Only for the registry. */
  putSelf2Pool(): void {}
  /** Additional clean-up for this kind. */
  unuseSub(): void {}

  /** The animation when it appears; an empty effect plays none. */
  doBornAnim(_effect?: string): void {}
  doBornAudio(_sound?: string): void {}
  playEffect(_effect?: string | null, _delay?: number): void {}
  /** Called when it is picked up or released. */
  changeDrag(_dragging = true): void {}
  /** Moves to the point where the merged boss appears. */
  composeBossEffect(_at: Point, _ms: number, _isBoss = true): void {}

  /** Its health, or a share of it. */
  getHp(_ratio = 1): Amount {
    return 0;
  }
  /** Shows its health; `labelOnly` leaves the record unchanged. */
  updateHP(_hp: Amount, _labelOnly = false): void {}
  /** Takes away or restores health. */
  changeHP(
    _value: Amount,
    _killer: Unit | number | null,
    _skill: SkillRow | null,
    _add = false,
    _buff: BuffRow | null = null,
  ): void {}
  /** Reserves a change in health that is on its way; `landed` cancels the reservation. */
  doPreHurt(_value: Amount, _add = false, _landed = false): void {}
  /** Whether the damage on its way will kill it. */
  getPreDie(): boolean {
    return false;
  }

  /** Consecutive hits: by this plant on a monster, or by a kind of plant on this monster. */
  addBeHurtCount(_target: Monster | number, _count = 1): void {}
  resetBeHurtCount(_bid: number): void {}
  getBeHurtCount(_bid: number): number {
    return 0;
  }
  addUidHurtCount(_uid: number, _count = 1): void {}
  getUidHurtCount(_uid: number): number {
    return 0;
  }

  /** Where to restart its walk, in ten-thousandths of the path. */
  getResetRunStart(): number {
    return Number.NaN;
  }
  setResetRunStart(_position = 0): void {}

  /** Calls `visit` for each node that it shoots from. */
  walkShootNode(_visit: (node: RoleBody['node'], single: boolean) => void): void {}
  /** The plate and the shot given to it by a buff. */
  getElementRes(): string | null {
    return null;
  }
  setElementRes(_res: string | null): void {}
  getBulletRes(): string | null {
    return null;
  }
  setBulletRes(_res: string | null): void {}

  /** Total damage of a deck card, as text. */
  getAttkHurtVal(): string {
    return '0';
  }

  override unuse(): void {
    super.unuse();
    pool.put(this._data);
    this._data = this._nextPos = null;
    this._randomUids.length = 0;
    this._fixSpeed = Number.NaN;
  }
}
