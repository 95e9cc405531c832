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

/** A thumb beside the cells that is no farther than this from a plant means that one. */
const REACH = 84;

/** Who has been merged away is hidden until the server removes him. */
const isThere = (plant: PlayRole | null): plant is PlayRole =>
  !!plant?.getIsValid() && plant.getVisible();

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/** Lets the own plants of a side be dragged onto each other. */
export abstract class SideDrag extends Component {
  /** Behind the plant on which the dragged one would land. */
  private readonly aimNode = this.bind('aimNode');
  private readonly twinNode = this.bind('twinNode');
  /** Around the plants that the held one fits. */
  private readonly twins: Node[] = [];
  /** The place of the dragged plant. */
  _startX = Number.NaN;
  _startY = Number.NaN;
  _curPlayRole: PlayRole | null = null;
  /** The life of the dragged plant. */
  _curLife = 0;
  /** Own plants that are greyed during the drag, since it doesn't fit them. */
  _maskLevRoles: PlayRole[] = [];
  /** The finger that drags. */
  private finger = Number.NaN;
  /** The plant that was let go last, on its way back. */
  private returningPlant: PlayRole | null = null;
  private returning: Tween | null = null;

  abstract getUseMapType(): MapType;
  abstract getPanelPosByGridIndex(cell: number, out?: Vec2): Vec2;

  /** The cell under a finger, below 1 for none. */
  getSelectGridIndex(_touch: Point): number {
    return -1;
  }

  /** Hears the touches of the whole map: a plant may be dragged everywhere. */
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

  /** Takes the plant out of the player's hand. */
  cancelDrag(): void {
    if (this.isDragging()) this.onResetDragRole();
    this.onDragStop();
  }

  /** A pause, the end of the battle or its guide end the drag. */
  override update(): void {
    if (!this._curPlayRole) return;
    const { isEnd, isPause, stopCompose } = assetsMgr;
    if (isEnd || isPause || stopCompose || !this.isDragging()) this.cancelDrag();
  }

  /** Answers whether a drag begins. */
  onCellHandler({ touch, target }: TouchEvent): boolean {
    const { stopCompose, isEnd, isPause } = assetsMgr;
    if (stopCompose || isEnd || isPause || this._curPlayRole) return false;
    const cell = this.getSelectGridIndex(touch.location);
    // Beside the cells, and where nothing else was touched, a thumb may miss the plant a little.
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

  /** Answers whether the drop counted as a merge. */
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

  /** Puts the dragged plant back; `effect`: with a pop. */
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

  /** Frames all plants with which the held one merges, until it is let go. */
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

  /** The dragged plant is still the one that was taken. */
  private isDragging(): boolean {
    const plant = this._curPlayRole;
    return !!plant?.getIsValid() && plant.node.life === this._curLife;
  }

  /** News of a plant don't take it out of the player's hand. */
  protected isInHand(plant: PlayRole): boolean {
    return plant === this._curPlayRole && this.isDragging();
  }

  private others(): PlayRole[] {
    const plants = assetsMgr.getMapRoleTypeRoles(this.getUseMapType(), PoolType.TYPE_ROLE_PLAY);
    return (plants ?? []).filter(isThere).filter((plant) => plant !== this._curPlayRole);
  }

  /** What dropping the dragged plant there does. */
  private outcome(target: PlayRole): Drop {
    const held = this._curPlayRole;
    const [dragged, on] = [held?.getData(), target.getData()];
    // The held one may have been bound since it was taken.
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

  /** The plant that is meant: the one on the cell under the finger, or beside the cells the nearest that fits. */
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
    // Of all else the server's answer tells.
    this.sendServer(from, to);
    return isMerge || plant.getData()?.getBid() !== target.getData()?.getBid();
  }

  /** At once, before the server knows. False when no plant is left for it. */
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
