/*
 * Shows whether one day of a tier has been reached: bindArg makes the gain node opaque or
 * invisible and picks the matching picture for the icon.
 */
import { Component, register, Sprite } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';

/** A day on the way to the final award. */
export class ConRechargeDay extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly gain = this.bind('gain');

  bindArg(isReached: boolean): void {
    this.gain.opacity = isReached ? 255 : 0;
    EDataUtil.setSpriteFrame(this.icon, `ui/atlas/season/mark${isReached ? 'Done' : ''}`);
  }
}

register({ ConRechargeDay });
