/*
 * Feeds a monster's health display with rising values, starting from 0, until they reach its
 * current health. With a time from setArgs, the first update only derives a pace and later ones
 * advance by the time passed; without one, each update adds a random amount. setPlayRole starts
 * the clock for the time limit.
 */
import { clock } from '../../../engine';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { PlayStatus } from '../enums';
import type { Monster } from '../types';
import { BasePlayer } from './BasePlayer';

/** Makes the displayed health of a monster count up to its actual value. */
export class UpdateHpPlayer extends BasePlayer<Monster> {
  _curHp = 0;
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

  /** Displayed values may be rounded; the last one is exact. */
  override update(): PlayStatus {
    const monster = this.getValidPlayer() ? this._player : null;
    if (!monster) return PlayStatus.UNPLAYABLE;
    const hp = Number(monster.getHp());
    const { now } = clock;
    const isTimed = !Number.isNaN(this._continueMS);
    if (isTimed && Number.isNaN(this._perVal)) {
      // Health per ms: 5000 over 1000 ms gives 5. When health is lower than the number of ms, this
      // truncates to 0 and 100 is used instead, so the display cannot stall.
      this._perVal = Math.trunc(hp / this._continueMS) || 100;
      this._preUpdateMS = now;
      return PlayStatus.PLAYABLE;
    }
    const isLate = isTimed && now >= this._createMS + this._continueMS;
    const next = this._curHp + this.stepOf(now - this._preUpdateMS);
    this._preUpdateMS = now;
    // Health is read anew in each update, so it may have dropped below the displayed value; the
    // count then jumps to it instead of running on.
    if (isLate || hp < this._curHp || next >= hp) {
      monster.updateHP(monster.getHp(), true);
      return PlayStatus.UNPLAYABLE;
    }
    this._curHp = next;
    monster.updateHP(next, true);
    return PlayStatus.PLAYABLE;
  }

  private stepOf(elapsed: number): number {
    const each = this._perVal;
    if (Number.isNaN(each)) return assetsMgr.randomRangeInt(100, 1001);
    const some = assetsMgr.randomRangeInt(Math.max(each - 10, 0), each + 11);
    // The extra amount makes the value grow even if no time has passed: 5 with 16 ms elapsed gives
    // 5 + 80 = 85.
    return some + some * elapsed;
  }

  override unuse(): void {
    super.unuse();
    this._curHp = this._createMS = this._preUpdateMS = 0;
    // NaN in _perVal makes the next timed use work out its own pace.
    this._continueMS = this._perVal = Number.NaN;
  }
}
