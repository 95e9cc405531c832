/*
 * Moves a unit by the time passed on `clock`, not by the frame's `dt`. The first update only sets
 * the speed and the starting time, then an optional delay runs, and later updates move the node
 * until COMPOSE_BOSS_END is returned.
 */
import { clock, type Node } from '../../../engine';
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { PlayStatus } from '../enums';
import { BasePlayer } from './BasePlayer';
import { moveTowards } from './moveTowards';

/**
 * Moves its unit to a point in one second: either sideways first and then vertically, or in a
 * straight line.
 */
export class ComposeBossPlayer extends BasePlayer {
  static readonly COMPOSE_BOSS_USE_MIL_SEC = 1000;

  _targetX = 0;
  _targetY = 0;
  /** Pixels per millisecond. */
  _speed = Number.NaN;
  /**
   * Time of the last update that didn't just wait. It stands still during a delay, so `elapsed`
   * grows until the delay is over.
   */
  _preDoMS = 0;
  /** Number of sections completed. */
  _step = 0;
  _moveLine = false;
  /**
   * NaN stands for no delay, or for one that has passed; that update resets the time too, so the
   * wait isn't turned into distance.
   */
  _delayMS = Number.NaN;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_COMPOSE_BOSS;
  }

  setArgs({ x, y }: Point, moveLine = false, delayMS = Number.NaN): void {
    this._targetX = x;
    this._targetY = y;
    this._moveLine = moveLine;
    this._delayMS = delayMS;
  }

  override update(): PlayStatus {
    const node = this.getValidPlayer() ? this._player?.node : null;
    if (!node) return PlayStatus.UNPLAYABLE;
    const { now } = clock;
    const elapsed = now - this._preDoMS;
    if (Number.isNaN(this._speed)) {
      // Both sections count: 300 across and 400 up make 700 pixels, so 0.7 per millisecond. A way
      // of 0 would give speed 0, hence the 1.
      const way = Math.abs(this._targetX - node.x) + Math.abs(this._targetY - node.y);
      this._speed = way / ComposeBossPlayer.COMPOSE_BOSS_USE_MIL_SEC || 1;
    } else if (elapsed < this._delayMS) return PlayStatus.PLAYABLE;
    else if (!Number.isNaN(this._delayMS)) this._delayMS = Number.NaN;
    else if (this.move(node, elapsed * this._speed)) return PlayStatus.COMPOSE_BOSS_END;
    this._preDoMS = now;
    return PlayStatus.PLAYABLE;
  }

  /** Returns whether it has arrived. */
  private move(node: Node, distance: number): boolean {
    const x = this._moveLine || this._step === 0 ? this._targetX : node.x;
    const y = this._moveLine || this._step === 1 ? this._targetY : node.y;
    if (!moveTowards(node, x, y, distance)) return false;
    // A straight line is done after one arrival, the other way after two.
    this._step = this._moveLine ? 2 : this._step + 1;
    return this._step >= 2;
  }

  override unuse(): void {
    super.unuse();
    this._targetX = this._targetY = this._preDoMS = this._step = 0;
    this._speed = this._delayMS = Number.NaN;
    this._moveLine = false;
  }
}
