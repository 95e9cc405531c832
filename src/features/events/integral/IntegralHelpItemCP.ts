/*
 * Fills one row of the season-end list from the tier passed to bindArgs: pictures and name, the
 * trophies the tier needs, and its reset number.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import type { Tier } from './IntegralModel';

/** A tier whose trophies fall when the season ends. */
export class IntegralHelpItemCP extends Component {
  private readonly scoreNum = this.bind('scoreNum', Label);
  private readonly resetNum = this.bind('resetNum', Label);
  private readonly InteIcon = this.bind('InteIcon', Sprite);
  private readonly InteDesc = this.bind('InteDesc', Label);
  private readonly starNode = this.bind('starNode', Sprite);

  bindArgs({ id, name, icon, condition, reset }: Tier): void {
    EDataUtil.setIntegralSprite(this.InteIcon, id);
    EDataUtil.setIntegralStarSprite(this.starNode, icon);
    // A name without a configured text leaves the label empty instead of showing undefined.
    this.InteDesc.text = gameUtil.getI18nConfigString(name) ?? '';
    this.scoreNum.text = gameUtil.grouped(condition);
    // Comes from the same field that IntegralHelpView shows as the player's own result.
    this.resetNum.text = gameUtil.grouped(reset);
  }
}

register({ IntegralHelpItemCP });
