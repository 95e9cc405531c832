/*
 * Shows a looping animation on a unit while its LIGHT_RECT flag is on, for about half a second at
 * most. setPlayRole starts the time and setLightArgs picks the animation, so both have to run
 * before the first update, which creates the light. Later updates only count down, and unuse takes
 * the flag off and gives the light back.
 */
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { animationPool } from '../../util/AnimationPool';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import { FightAnimEffect } from '../effect/FightAnimEffect';
import { PlayStatus } from '../enums';
import type { SkillRow, Unit } from '../types';
import { BasePlayer } from './BasePlayer';

const { LIGHT_RECT } = ActionFlagType;

/** Makes its unit glow for a moment. */
export class LightRectPlayer extends BasePlayer {
  /** In seconds. */
  static readonly LOOP_TIME = 0.5;

  _animKey: string | null = null;
  _animPlayer: FightAnimEffect | null = null;
  private lightLife = 0;
  /** Remaining time in seconds. */
  _timeoutMS = Number.NaN;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_LINK_RECT;
  }

  override setPlayRole(unit: Unit): void {
    super.setPlayRole(unit);
    this._timeoutMS = LightRectPlayer.LOOP_TIME;
  }

  /** The light is the effect of the skill. */
  setLightArgs(skill: SkillRow): void {
    this._animKey = assetsMgr.getFightTypeRes(skill.res);
  }

  override update(dt: number): PlayStatus {
    const unit = this._player;
    const goesOn = this._timeoutMS > 0 && unit?.isActionFlagOn(LIGHT_RECT);
    if (!unit || !goesOn || !this.getValidPlayer()) return PlayStatus.UNPLAYABLE;
    // The frame that creates the light costs no time. With dt at 0.25, the first update creates
    // it, the next two bring 0.5 down to 0, and the fourth ends the player.
    if (this._animPlayer) this._timeoutMS -= dt;
    else this.shine(unit);
    return PlayStatus.PLAYABLE;
  }

  private shine(unit: Unit): void {
    const layer = assetsMgr.getMapNode()?.effectNode;
    if (!this._animKey || !layer) {
      // Without an animation or a layer, the next update finds no time left and ends the player.
      this._timeoutMS = 0;
      return;
    }
    const light = assetsMgr.playAnimationLoop(unit, this._animKey, FightAnimEffect, layer);
    light.setFollowRole(unit);
    unit.addBuffEffect(light);
    this._animPlayer = light;
    // Kept so that unuse can tell whether the node still belongs to this use.
    this.lightLife = light.node.life;
  }

  override unuse(): void {
    const light = this._animPlayer;
    this._player?.offActionFlag(LIGHT_RECT);
    if (light) this._player?.removeBuffEffect(light);
    // The light leaves along with its unit, and may be in use elsewhere by now.
    if (light?.node.life === this.lightLife) animationPool.put(light, FightAnimEffect);
    super.unuse();
    this._animKey = this._animPlayer = null;
    this._timeoutMS = Number.NaN;
  }
}
