import { clock, type Node, WrapMode } from '../../../../engine';
import { BuffActionType } from '../../../dataEnum/FightSkillEnum';
import { animationPool } from '../../../util/AnimationPool';
import { PoolType } from '../../../util/PoolType';
import { prefabPool } from '../../../util/PrefabPool';
import { assetsMgr } from '../../AssetMgr';
import { FightAnimEffect } from '../../effect/FightAnimEffect';
import { LightLink } from '../../effect/LightLink';
import { playFollowing } from '../../effect/playFollowing';
import { takePart } from '../../effect/takePart';
import type { BuffRow, Unit } from '../../types';

/**
 * Buffs with the same animation show it only once; the others check after this many ms whether it
 * is still there.
 */
const LOOK_AGAIN = 100;

/** The animation that a buff shows on its unit. */
export class BuffLook {
  _animPlayer: FightAnimEffect | null = null;
  _playAnimMS = Number.NaN;
  private unit: Unit | null = null;
  /** `life` of the animation's node when it was shown here. */
  private life = 0;
  private beam: LightLink | null = null;
  /** Ms between two plays, or NaN. */
  private pause = Number.NaN;

  /** Starts the animation named in the row; `stay`: the one that remains after the buff has ended. */
  start(
    layer: Node | undefined,
    unit: Unit,
    actor: Unit | null,
    row: BuffRow,
    count: number,
    stay = false,
  ): void {
    this.stop();
    const type = (stay ? row.anime_type1 : row.anime_type) || BuffActionType.NONE;
    const effect = assetsMgr.getFightTypeRes(stay ? row.res_bid1 : row.res_bid);
    if (type === BuffActionType.NONE || !effect || !layer) return;
    if (type === BuffActionType.LINK_A_B_LOOP) this.link(unit, actor, effect);
    else if (type === BuffActionType.ONCE) playFollowing(unit, effect);
    else if (type === BuffActionType.LOOP) {
      if (unit.hasBuffEffect(effect)) {
        this._playAnimMS = clock.now;
        this.pause = LOOK_AGAIN;
      } else this.hold(unit, assetsMgr.playAnimationLoop(unit, effect, FightAnimEffect, layer));
    } else if (type === BuffActionType.COUNT_FRAME) {
      const frame = count - 1;
      this.hold(unit, assetsMgr.gotoAndStopFrame(unit, effect, FightAnimEffect, frame, layer));
    } else {
      this.hold(unit, assetsMgr.playAnimationOnce(unit, effect, FightAnimEffect, layer, true));
      this.pause = row.anime_interval ?? row.anime_interval2 ?? row.interval1 ?? Number.NaN;
    }
  }

  private hold(unit: Unit, shown: FightAnimEffect): void {
    this.unit = unit;
    this._animPlayer = shown;
    this.life = shown.node.life;
    this._playAnimMS = clock.now;
    shown.setFollowRole(unit);
    unit.addBuffEffect(shown);
  }

  private link(unit: Unit, actor: Unit | null, effect: string): void {
    if (!actor) return;
    this.beam = takePart(PoolType.TYPE_LIGHT, LightLink, assetsMgr.getMapNode()?.effectNode);
    if (!this.beam) return;
    this.beam.linkRoles(actor, unit);
    assetsMgr.playAnimByNode(effect, this.beam.node, WrapMode.LOOP);
  }

  /** Whether an animation that repeats at intervals is due again. */
  isDue(): boolean {
    return clock.now - this._playAnimMS >= this.pause;
  }

  stop(): void {
    const { unit, _animPlayer: shown } = this;
    if (shown) unit?.removeBuffEffect(shown);
    // The animation leaves along with its unit, and may be in use elsewhere by now.
    if (shown?.node.life === this.life) animationPool.put(shown, FightAnimEffect);
    if (this.beam) prefabPool.put(LightLink, this.beam);
    this.unit = this._animPlayer = this.beam = null;
    this._playAnimMS = this.pause = Number.NaN;
  }
}
