import { EventMgr } from '../../core/EventMgr';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { AttrVOCodeType } from '../../proto/codes';
import { walkTime } from '../../rules/walk';
import { EDataUtil } from '../../util/EDataUtil';
import { GameEvent } from '../../util/GameEvent';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { PlayStatus } from '../enums';
import type { Monster, Path } from '../types';
import { BasePlayer } from './BasePlayer';

const { PLAYABLE, UNPLAYABLE, RUN_END } = PlayStatus;
const { MSPD, FROZEN } = AttrVOCodeType;
const { BATTLE_ITEM_RUN_STATUS, BATTLE_ITEM_RUN_END } = GameEvent;

/**
 * Pixels per frame used to catch up with the leading client. Smaller differences than the second
 * value are ignored.
 */
const CATCH_UP = 15;
const LEAST_LAG = 16;

/** Only valid within a call. */
const place = { x: 0, y: 0 };

/** Moves a monster along its path. */
export class RunPlayer extends BasePlayer<Monster> {
  /** Index of the point that it is walking to; 0 while it has no position yet. */
  _posIndex = 0;
  _totalMoveDistance = 0;
  /** Pixels still to be caught up. */
  _preFrameDistance = 0;
  _preMoveMS = Number.NaN;
  /** Minimum speed when slowed down, as a fraction. */
  private slowest = 1;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_RUN;
  }

  override setPlayRole(monster: Monster): void {
    super.setPlayRole(monster);
    this.slowest = EDataUtil.getSkillStaticEData('mspd_min') ?? 1;
  }

  /** Sets where the walk begins. */
  setStartIndex(index: number): void {
    this._posIndex = index;
  }

  reset(total = 0, index = 0): void {
    this._posIndex = index;
    this._totalMoveDistance = total;
    this._preFrameDistance = 0;
  }

  setPreMoveMS(ms: number): void {
    this._preMoveMS = ms;
  }

  override update(): PlayStatus {
    const monster = this._player;
    const path = monster?.getMap();
    if (!monster || !this.getValidPlayer() || !path?.getTotalPixel()) return UNPLAYABLE;
    const now = assetsMgr.fightMS;
    const isHeld = monster.isActionFlagOn(ActionFlagType.STOP_MOVE) !== 0;
    if (!monster.getCanPlayAction() || (isHeld && this._posIndex === 0)) {
      this._preMoveMS = now;
      return PLAYABLE;
    }
    // Held monsters follow the leading client as well: its report is soon out of date.
    if (isHeld ? this.isAhead(monster, path) : this.isPlaced(monster, path)) return PLAYABLE;
    if (Number.isNaN(this._preMoveMS)) this.begin(monster, path);
    const elapsed = isHeld ? 0 : now - this._preMoveMS;
    this._preMoveMS = now;
    const step = this.stepOf(monster, path, elapsed);
    return step > 0 ? this.walk(monster, path, step) : PLAYABLE;
  }

  /** Moves the monster if another position has been requested; it continues walking in the next frame. */
  private isPlaced(monster: Monster, path: Path): boolean {
    const restart = monster.getResetRunStart();
    if (!Number.isNaN(restart)) {
      monster.setResetRunStart(Number.NaN);
      this.jump(monster, path, path.pixelAt(Math.max(restart, 0)));
      assetsMgr.syncSoon();
      return true;
    }
    if (this._posIndex === 0) {
      this.jump(monster, path, 0);
      return true;
    }
    return this.isAhead(monster, path);
  }

  /** Compares the monster with the leading client; if it is ahead, it moves back. */
  private isAhead(monster: Monster, path: Path): boolean {
    const record = monster.getData();
    const position = record?.getSyncPos() ?? Number.NaN;
    if (Number.isNaN(position)) return false;
    record?.syncPosAndHP();
    const distance = path.pixelAt(position);
    const lag = distance - this._totalMoveDistance;
    this._preFrameDistance = lag < LEAST_LAG ? 0 : lag;
    if (lag >= 0) return false;
    this.jump(monster, path, distance);
    this._preMoveMS = assetsMgr.fightMS;
    return true;
  }

  private jump(monster: Monster, path: Path, distance: number): void {
    this.reset(distance, path.getPathIndexByDistance(distance));
    this.show(monster, path);
    this.turn(monster, path);
  }

  /** Counts its walk from its creation, starting at its current position. */
  private begin(monster: Monster, path: Path): void {
    if (this._totalMoveDistance <= 0) {
      this._totalMoveDistance = path.calcMoveDistance(monster.node, this._posIndex - 1);
    }
    this._preMoveMS = monster.getData()?.getCreateMS() ?? assetsMgr.fightMS;
    this.turn(monster, path);
  }

  /** Distance to walk in this frame, unless something is in the way. */
  private stepOf(monster: Monster, path: Path, elapsed: number): number {
    const fixed = monster.getFixSpeed();
    const time = Number.isNaN(fixed)
      ? walkTime(monster.getAttrSub(MSPD), monster.getAttrSub(FROZEN), this.slowest)
      : fixed;
    const step = time > 0 ? (elapsed * path.getTotalPixel()) / time : 0;
    const limit = assetsMgr.hasPathObjects() ? this.limitOf(monster, path, step) : Number.NaN;
    if (!Number.isNaN(limit)) return Math.min(limit - this._totalMoveDistance, step);
    const more = Math.min(this._preFrameDistance, CATCH_UP);
    this._preFrameDistance -= more;
    return step + more;
  }

  /** Where something on the path stops the monster; NaN if nothing does. */
  private limitOf(monster: Monster, path: Path, step: number): number {
    path.getSegmentPosition(this._posIndex, this._totalMoveDistance + step, place);
    monster.setNextPos(place);
    const limit = assetsMgr.quadTreeCollider(monster);
    monster.setNextPos(null);
    return limit;
  }

  /** The monster stops at corners and catches up the rest of the step later. */
  private walk(monster: Monster, path: Path, step: number): PlayStatus {
    const corner = path.getPointDistance(this._posIndex);
    const to = this._totalMoveDistance + step;
    this._totalMoveDistance = Math.min(to, corner);
    this.show(monster, path);
    this.tell(path);
    if (to < corner) return PLAYABLE;
    this._preFrameDistance += to - corner;
    this._posIndex++;
    if (this._posIndex >= path.getPath().length) return RUN_END;
    this.turn(monster, path);
    return PLAYABLE;
  }

  private show(monster: Monster, path: Path): void {
    path.getSegmentPosition(this._posIndex, this._totalMoveDistance, place);
    monster.node.setPosition(place.x, place.y);
    monster._setPixel(this._totalMoveDistance);
  }

  /** On vertical sections of the path, its extent along the path is its height. */
  private turn(monster: Monster, path: Path): void {
    const from = path.getPath()[this._posIndex - 1];
    const to = path.getPath()[this._posIndex];
    if (from && to) monster.setBoundUseHeight(Math.abs(to.y - from.y) > Math.abs(to.x - from.x));
  }

  /** The tutorial waits for monsters that are halfway along or almost at the end. */
  private tell(path: Path): void {
    const share = this._totalMoveDistance / path.getTotalPixel();
    if (share < 0.5) return;
    const isEnd = this._totalMoveDistance >= path.getTotalPixel() - 10;
    const name = isEnd ? BATTLE_ITEM_RUN_END : BATTLE_ITEM_RUN_STATUS;
    if (EventMgr.has(name)) EventMgr.emit(name, path.mapType);
  }

  override unuse(): void {
    this.reset();
    this._preMoveMS = Number.NaN;
    super.unuse();
  }
}
