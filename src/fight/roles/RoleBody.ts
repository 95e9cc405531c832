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

/** A unit's record, attributes, flags and bounds, and what only some kinds do. */
export class RoleBody extends MapObjectBase implements QuadObject {
  readonly rootSprite = this.bind('rootSprite', Sprite);
  _data: BasePlayerData | null = null;
  _actionMask = 0;
  readonly _randomUids: number[] = [];
  _fixSpeed = Number.NaN;
  /** Where it is about to stand: its bounds are there already. */
  _nextPos: Point | null = null;

  /** This unit with all its floors. */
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

  /** The side whose monsters it is compared with. */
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

  /** Not 0 when any of the flags is on. */
  isActionFlagOn(flag: ActionFlagType): number {
    return this._actionMask & flag;
  }

  /** Before a flag goes on or off. */
  changeActionFlag(_flag: ActionFlagType, _on: boolean): void {}

  // Attributes

  /** Own value and lasting layer; ratios are fractions. The greatest life is exact in the record alone. */
  getAttrSub(code: Code, fallback = 0, baseOnly = false): number {
    return Number(this._data?.getAttrSub(code, fallback, baseOnly) ?? fallback);
  }

  /** The same times a ratio. */
  getSubAttrRatio(code: Code, ratio = 1, fallback = 0): Amount {
    return ratioValue(this.getAttrSub(code, fallback), ratio);
  }

  /** Own value and all layers but the excluded ones, times a ratio. */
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

  // Place and bounds

  /** How far beside its place it is seen. */
  get aside(): Readonly<Point> {
    return NOT_ASIDE;
  }

  get seenX(): number {
    return this.node.x + this.aside.x;
  }

  get seenY(): number {
    return this.node.y + this.aside.y;
  }

  /** The place on its cell or path, wherever its node is. */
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

  /** Its distance along the path. */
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

  /** At its next place, or at that on its cell or path: a plant that is dragged still counts there. */
  getBoundRect(out = new Rect()): Rect {
    out.width = this.getBoundWidth();
    out.height = this.getBoundHeight();
    out.x = (this._nextPos?.x ?? this.getOriginalX()) - out.width * this.getBoundAnchorX();
    out.y = (this._nextPos?.y ?? this.getOriginalY()) - out.height * this.getBoundAnchorY();
    return out;
  }

  /** Along its path it reaches as far as it is high. */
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

  /** The node of the quad tree that holds it. */
  reflectQuadTree(_node: QuadTree): void {}

  /** A walking speed that a buff sets, or not-a-number. */
  getFixSpeed(): number {
    return this._fixSpeed;
  }

  setFixSpeed(speed: number): void {
    this._fixSpeed = speed;
  }

  /** The drawing order. */
  setZIndex(z: number): void {
    this.node.z = z;
  }

  getScale(scale = 1): number {
    return scale;
  }

  // What only some kinds do

  /** Back to its pool. For the registry alone. */
  putSelf2Pool(): void {}
  /** What the kind cleans up then. */
  unuseSub(): void {}

  /** Its pop when it appears; an empty effect leaves that out. */
  doBornAnim(_effect?: string): void {}
  doBornAudio(_sound?: string): void {}
  playEffect(_effect?: string | null, _delay?: number): void {}
  /** It is being dragged, or let go. */
  changeDrag(_dragging = true): void {}
  /** Gathers at the point where the merged boss appears. */
  composeBossEffect(_at: Point, _ms: number, _isBoss = true): void {}

  /** Its life; the ratio is a share of it. */
  getHp(_ratio = 1): Amount {
    return 0;
  }
  /** Shows its life; `labelOnly` leaves the record alone. */
  updateHP(_hp: Amount, _labelOnly = false): void {}
  /** Takes life, or gives it. */
  changeHP(
    _value: Amount,
    _killer: Unit | number | null,
    _skill: SkillRow | null,
    _add = false,
    _buff: BuffRow | null = null,
  ): void {}
  /** Reserves a change of life that is on its way; `landed` takes it back. */
  doPreHurt(_value: Amount, _add = false, _landed = false): void {}
  /** Whether what is on its way will kill it. */
  getPreDie(): boolean {
    return false;
  }

  /** Hits in a row: of a plant on a monster, by a kind of plant on this monster. */
  addBeHurtCount(_target: Monster | number, _count = 1): void {}
  resetBeHurtCount(_bid: number): void {}
  getBeHurtCount(_bid: number): number {
    return 0;
  }
  addUidHurtCount(_uid: number, _count = 1): void {}
  getUidHurtCount(_uid: number): number {
    return 0;
  }

  /** Where its walk starts anew, in ten-thousandths of the path. */
  getResetRunStart(): number {
    return Number.NaN;
  }
  setResetRunStart(_position = 0): void {}

  /** Calls back with each node from which it shoots. */
  walkShootNode(_visit: (node: RoleBody['node'], single: boolean) => void): void {}
  /** The plate and the shot that a buff gives it. */
  getElementRes(): string | null {
    return null;
  }
  setElementRes(_res: string | null): void {}
  getBulletRes(): string | null {
    return null;
  }
  setBulletRes(_res: string | null): void {}

  /** The damage total of a deck card, as text. */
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
