/*
 * Switches a heart between normal and grey, with a short pulse on greying, and restores both
 * colour and scale in `unuse`.
 */
import { Component, register, Sprite, stopTweens, tween } from '../../../engine';
import { UIUtil } from '../../util/UIUtil';
import { assetsMgr } from '../AssetMgr';
import { FightAnimEffect } from '../effect/FightAnimEffect';
import { BattleEffect } from '../enums';

/** A heart that stands for one life. */
export class FightHpItem extends Component {
  private readonly heart = this.bind('hp_bg', Sprite);
  _isGray = false;

  setGray(gray: boolean): void {
    if (gray === this._isGray) return;
    this._isGray = gray;
    UIUtil.setGrey(this.heart, gray);
    if (gray)
      tween(this.heart.node).to(0.1, { scale: 1.5 }).to(0.3, { scale: 1 }, 'cubicOut').start();
  }

  /** Greys it out with an effect. */
  lose(): void {
    const layer = assetsMgr.getMapNode()?.effectNode;
    // Without an effect layer the heart isn't greyed either, and one that is already grey doesn't
    // play the effect again.
    if (this._isGray || !layer) return;
    this.setGray(true);
    const at = layer.fromWorld(this.node.toWorld());
    assetsMgr.playAnimationOnce(at, BattleEffect.LIFE_LOST, FightAnimEffect, layer);
  }

  unuse(): void {
    // A pulse still running would overwrite the scale set next, so it is stopped first.
    stopTweens(this.heart.node);
    this.heart.node.scale = 1;
    this.setGray(false);
  }
}

register({ FightHpItem });
