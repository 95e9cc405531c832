import type { Component } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { BasePlayer } from './BasePlayer';

/** Lets its target grow. */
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

  override unuse(): void {
    super.unuse();
    this._minScale = this._useSec = 0.5;
    this._maxScale = 1;
  }
}
