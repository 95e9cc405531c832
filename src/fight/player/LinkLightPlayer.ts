import { PoolType } from '../../util/PoolType';
import type { LightLink } from '../effect/LightLink';
import type { BreakRef, Monster, SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';
import { LightRectPlayer } from './LightRectPlayer';

/** Draws beams between the monsters of a chain. */
export class LinkLightPlayer extends BasePlayer implements BreakRef {
  readonly _linkRoles: Monster[] = [];
  /** Beam i joins the monsters i and i + 1. */
  readonly _linkLights: LightLink[] = [];
  _animKey: string | null = null;
  _timeoutMS = Number.NaN;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_LINK_LIGHT;
  }

  override setPlayRole(unit: Unit): void {
    super.setPlayRole(unit);
    this._timeoutMS = LightRectPlayer.LOOP_TIME;
  }

  setLinkArgs(_skill: SkillRow): void {
    this._animKey = '10201';
  }

  addLinkRole(monster: Monster): void {
    monster.addCanBreakRef(this);
    this._linkRoles.push(monster);
  }

  breakDoing(_unit: Unit, _again: boolean): void {}

  override unuse(): void {
    super.unuse();
    this._linkRoles.length = this._linkLights.length = 0;
    this._animKey = null;
    this._timeoutMS = Number.NaN;
  }
}
