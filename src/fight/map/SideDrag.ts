import {
  Component,
  type Node,
  type Touch,
  type TouchEvent,
  type Tween,
  tween,
  type Vec2,
} from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10205 } from '../../proto/ProtoMessages';
import { type Drop, dropOutcome, mergedLevel } from '../../rules/drop';
import { copyCell } from '../../ui/copyCell';
import { EDataUtil } from '../../util/EDataUtil';
import { GameEvent } from '../../util/GameEvent';
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import { isStill } from '../isStill';
import { refuse } from '../looks/refuse';
import type { PlayRole } from '../roles/PlayRole';
import { skillLib } from '../skill/skillLib';

/** If a thumb misses the cells but is no further than this from a plant, that plant is meant. */
const REACH = 84;

/** A plant that has been merged stays hidden until the server removes it. */
const isThere = (plant: PlayRole | null): plant is PlayRole =>
  !!plant?.getIsValid() && plant.getVisible();

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** Lets the player drag a side's plants onto each other. */
export abstract class SideDrag extends Component {
  /** Shown behind the plant that the dragged one would land on. */
  private readonly aimNode = this.bind('aimNode');
  private readonly twinNode = this.bind('twinNode');
  /** Frames around the plants that the held one can be merged with. */
  private readonly twins: Node[] = [];
  /** Original position of the dragged plant. */
  _startX = Number.NaN;
  _startY = Number.NaN;
  _curPlayRole: PlayRole | null = null;
  /** `life` of the dragged plant's node. */
  _curLife = 0;
  /** Plants greyed out during the drag, because the dragged one doesn't fit them. */
  _maskLevRoles: PlayRole[] = [];
  /** Id of the dragging finger. */
  private finger = Number.NaN;
  /** The last plant released, while it is still moving back. */
  private returningPlant: PlayRole | null = null;
  private returning: Tween | null = null;

  abstract getUseMapType(): MapType;
  abstract getPanelPosByGridIndex(cell: number, out?: Vec2): Vec2;

  /** The cell under a finger; below 1 if there is none. */
  getSelectGridIndex(_touch: Point): number {
    return -1;
  }

  /** Listens on the whole map, as plants can be dragged anywhere. */
  protected openDrag(): void {
    const map = this.node.parent;
    this.aimNode.active = false;
    map?.onTouch('start', this.onCellHandler, this);
    map?.onTouch('move', this.onTouchMoveHandler, this);
    map?.onTouch('end', this.onTouchEndHandler, this);
    map?.onTouch('cancel', this.onTouchEndHandler, this);
  }

  protected closeDrag(): void {
    this.node.parent?.offTarget(this);
    this.cancelDrag();
  }

  /** Makes the player drop the plant. */
  cancelDrag(): void {
    if (this.isDragging()) this.onResetDragRole();
    this.onDragStop();
  }

  /** The drag ends on a pause, at the end of the battle, or if the tutorial forbids merging. */
  override update(): void {
    if (!this._curPlayRole) return;
    const { isEnd, isPause, stopCompose } = assetsMgr;
    if (isEnd || isPause || stopCompose || !this.isDragging()) this.cancelDrag();
  }

  /** Returns whether a drag has begun. */
  onCellHandler({ touch, target }: TouchEvent): boolean {
    const { stopCompose, isEnd, isPause } = assetsMgr;
    if (stopCompose || isEnd || isPause || this._curPlayRole) return false;
    const cell = this.getSelectGridIndex(touch.location);
    // Outside the cells, if nothing else was touched, the thumb may miss the plant slightly.
    const mayMiss = cell < 1 && target === this.node.parent;
    const plant = mayMiss ? this.nearest(touch.location, () => true) : assetsMgr.getPlayRole(cell);
    if (!plant || !this.handlerCellRole(plant)) return false;
    this.finger = touch.id;
    return true;
  }

  handlerCellRole(plant: PlayRole | null): boolean {
    if (!isThere(plant)) return false;
    if (plant.isActionFlagOn(ActionFlagType.BUFF_1013_MASK)) {
      refuse(plant.node);
      return false;
    }
    EventMgr.emit(GameEvent.BATTLE_VALID_DOING);
    if (this.returningPlant === plant) this.returning?.stop();
    this._curPlayRole = plant;
    this._curLife = plant.node.life;
    this._startX = plant.getOriginalX();
    this._startY = plant.getOriginalY();
    plant.changeDrag(true);
    this._maskLevRoles = this.others().filter((other) => !this.fits(other));
    for (const other of this._maskLevRoles) other.setLevMask(true, ActionFlagType.DRAG_MASK);
    return true;
  }

  onTouchMoveHandler({ touch }: TouchEvent): void {
    if (touch.id !== this.finger) return;
    const plant = this._curPlayRole;
    if (!plant || !this.isDragging()) {
      this.onDragStop();
      return;
    }
    const at = plant.node.parent?.fromWorld(touch.location) ?? touch.location;
    plant.node.setPosition(at.x, at.y);
    this.aim(this.targetOf(touch));
  }

  /** Returns whether this counted as a merge. */
  onTouchEndHandler({ touch, type }: TouchEvent): boolean {
    if (touch.id !== this.finger) return false;
    const plant = this._curPlayRole;
    let counts = false;
    if (plant && this.isDragging()) {
      const target = type === 'end' ? this.targetOf(touch) : null;
      if (target) counts = this.drop(plant, target);
      else this.onResetDragRole();
    }
    this.onDragStop();
    if (counts) EventMgr.emit(GameEvent.BATTLE_ITEM_COMPOSE, this.getUseMapType());
    return counts;
  }

  sendServer(from: number, to: number): void {
    protoLib.send(CS10205.of({ grid_id: from, tar_grid_id: to }), ClientSocketType.BATTLE);
  }

  /** Moves the dragged plant back; `effect`: with its opening animation. */
  onResetDragRole(effect?: string): void {
    const plant = this._curPlayRole;
    this._curPlayRole = null;
    if (!plant) return;
    plant.changeDrag(false);
    const position = { x: this._startX, y: this._startY };
    this.returningPlant = plant;
    this.returning = tween(plant.node).to(0.12, { position }, 'cubicOut').start();
    if (effect === undefined) return;
    plant.doBornAnim(effect);
    plant.setRootSpriteFrame();
  }

  /** Frames all plants that can be merged with the held one, until it is released. */
  showTwins(): void {
    for (const plant of this.others()) {
      if (!this.fits(plant)) continue;
      const frame = copyCell(this.twinNode);
      this.putBehind(frame, plant);
      this.twins.push(frame);
    }
  }

  onDragStop(): void {
    for (const frame of this.twins.splice(0)) frame.destroy();
    this._startX = this._startY = this.finger = Number.NaN;
    this._curPlayRole = null;
    for (const plant of this._maskLevRoles) plant.setLevMask(false, ActionFlagType.DRAG_MASK);
    this._maskLevRoles = [];
    this.aim(null);
  }

  /** Whether the dragged plant is still the one that was picked up. */
  private isDragging(): boolean {
    const plant = this._curPlayRole;
    return !!plant?.getIsValid() && plant.node.life === this._curLife;
  }

  /** Updates to a plant mustn't interrupt the player's drag. */
  protected isInHand(plant: PlayRole): boolean {
    return plant === this._curPlayRole && this.isDragging();
  }

  private others(): PlayRole[] {
    const plants = assetsMgr.getMapRoleTypeRoles(this.getUseMapType(), PoolType.TYPE_ROLE_PLAY);
    return (plants ?? []).filter(isThere).filter((plant) => plant !== this._curPlayRole);
  }

  /** The result of dropping the dragged plant on this one. */
  private outcome(target: PlayRole): Drop {
    const held = this._curPlayRole;
    const [dragged, on] = [held?.getData(), target.getData()];
    // The held plant may have been bound since it was picked up.
    const isBound = [held, target].some((one) =>
      one?.isActionFlagOn(ActionFlagType.BUFF_1013_MASK),
    );
    if (!dragged || !on || isBound || !isThere(target)) return 'none';
    const skill = skillLib.checkSpecialSkill(held) ?? undefined;
    const plant = { bid: dragged.getBid(), lev: dragged.lev };
    return dropOutcome(plant, { bid: on.getBid(), lev: on.lev }, skill, highestLevel());
  }

  private fits(target: PlayRole): boolean {
    const outcome = this.outcome(target);
    return outcome !== 'none' && outcome !== 'refused';
  }

  /**
   * The intended target: the plant on the cell under the finger, or outside the cells, the nearest
   * one that fits.
   */
  private targetOf(touch: Touch): PlayRole | null {
    const cell = this.getSelectGridIndex(touch.location);
    if (isStill(touch) || cell === this._curPlayRole?.getData()?.gridId) return null;
    if (cell > 0) return assetsMgr.getPlayRole(cell);
    return this.nearest(touch.location, (plant) => this.fits(plant));
  }

  private nearest(finger: Point, accepts: (plant: PlayRole) => boolean): PlayRole | null {
    let found: PlayRole | null = null;
    let least = REACH;
    for (const plant of this.others()) {
      const away = distance(finger, this.getPanelPosByGridIndex(plant.getData()?.gridId ?? 0));
      if (away >= least || !accepts(plant)) continue;
      least = away;
      found = plant;
    }
    return found;
  }

  private aim(target: PlayRole | null): void {
    const fits = target !== null && this.fits(target);
    this.aimNode.active = fits;
    if (fits) this.putBehind(this.aimNode, target);
  }

  private putBehind(node: Node, plant: PlayRole): void {
    const at = node.parent?.fromWorld(this.getPanelPosByGridIndex(plant.getData()?.gridId ?? 0));
    if (at) node.setPosition(at.x, at.y);
  }

  private drop(plant: PlayRole, target: PlayRole): boolean {
    const [from, to] = [plant.getData()?.gridId ?? 0, target.getData()?.gridId ?? 0];
    const outcome = this.outcome(target);
    const isMerge = outcome === 'merge' || outcome === 'grow';
    if (outcome === 'none' || (isMerge && !this.merge(plant, target, outcome === 'grow'))) {
      this.onResetDragRole();
      return false;
    }
    // Everything else follows from the server's answer.
    this.sendServer(from, to);
    return isMerge || plant.getData()?.getBid() !== target.getData()?.getBid();
  }

  /** Merges at once, without waiting for the server. False if there is no next plant for it. */
  private merge(plant: PlayRole, target: PlayRole, keepsKind: boolean): boolean {
    const [dragged, on] = [plant.getData(), target.getData()];
    if (!dragged || !on) return false;
    const level = mergedLevel(dragged.lev, highestLevel());
    const kind = keepsKind ? on.getBid() : undefined;
    plant.setVisible(false);
    if (assetsMgr.createPlayRole(on.gridId, level, undefined, kind)) return true;
    plant.setVisible(true);
    return false;
  }
}

const highestLevel = () => EDataUtil.getPlantStaticEData('compose_max_lv') ?? 1;
