import { clock } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import type { Amount, Monster } from '../types';
import { BasePlayer } from './BasePlayer';

/** Counts the life that a monster shows up to what it has. */
export class UpdateHpPlayer extends BasePlayer<Monster> {
  _curHp: Amount = 0;
  _createMS = 0;
  _continueMS = Number.NaN;
  _perVal = Number.NaN;
  _preUpdateMS = 0;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_UPDATE_HP;
  }

  setArgs(ms: number): void {
    this._continueMS = ms;
  }

  override setPlayRole(unit: Monster): void {
    super.setPlayRole(unit);
    this._createMS = clock.now;
  }

  override unuse(): void {
    super.unuse();
    this._curHp = this._createMS = this._preUpdateMS = 0;
    this._continueMS = this._perVal = Number.NaN;
  }
}
