/*
 * Moves the scale of a node from a start value to an end value within a given time. The progress
 * is kept in the node itself: each update reads its scale, adds a step and ends the player once
 * the end value or the time limit is reached.
 */
import type { Component } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { PlayStatus } from '../enums';
import { BasePlayer } from './BasePlayer';

/** Scales its target up or down. */
export class ScalePlayer extends BasePlayer<Component> {
  _minScale = 0.5;
  _maxScale = 1;
  _useSec = 0.5;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_SCALE;
  }

  override setPlayRole(target: Component): void {
    super.setPlayRole(target);
    target.node.scale = this._minScale;
  }

  setMinScale(scale: number): void {
    this._minScale = scale;
    if (this._player) this._player.node.scale = scale;
  }

  setMaxScale(scale: number): void {
    this._maxScale = scale;
  }

  setUseSec(seconds: number): void {
    this._useSec = seconds;
  }

  /** Gets faster towards the end. */
  override update(dt: number): PlayStatus {
    const node = this.getValidPlayer() ? this._player?.node : null;
    if (!node) return PlayStatus.UNPLAYABLE;
    this._useSec -= dt;
    // Dividing the full range by the time left, not the total time, raises the rate. With the
    // defaults and dt at 0.1, the scale goes 0.5, 0.625, about 0.79, and the third step would pass
    // 1, so it ends there before the time is up.
    const rate = (this._maxScale - this._minScale) / this._useSec;
    const next = node.scaleX + rate * dt;
    const goesOn = rate > 0 ? next < this._maxScale : next > this._maxScale;
    const isOver = this._useSec <= 0 || !goesOn;
    node.scale = isOver ? this._maxScale : next;
    return isOver ? PlayStatus.UNPLAYABLE : PlayStatus.PLAYABLE;
  }

  override unuse(): void {
    super.unuse();
    this._minScale = this._useSec = 0.5;
    this._maxScale = 1;
  }
}
