import { PoolType } from '../../util/PoolType';
import type { FightAnimEffect } from '../effect/FightAnimEffect';
import type { SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

/** Lets its unit glow for a moment. */
export class LightRectPlayer extends BasePlayer {
  /** Seconds. */
  static readonly LOOP_TIME = 0.5;

  _animKey: string | null = null;
  _animPlayer: FightAnimEffect | null = null;
  _timeoutMS = Number.NaN;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_LINK_RECT;
  }

  override setPlayRole(unit: Unit): void {
    super.setPlayRole(unit);
    this._timeoutMS = LightRectPlayer.LOOP_TIME;
  }

  /** The light is the skill's effect. */
  setLightArgs(_skill: SkillRow): void {}

  override unuse(): void {
    super.unuse();
    this._animKey = this._animPlayer = null;
    this._timeoutMS = Number.NaN;
  }
}
