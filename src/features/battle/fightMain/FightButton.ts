import { ClipPlayer, Component, Label, register, Sprite } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { EDataUtil } from '../../../util/EDataUtil';
import { ServerTime } from '../../../util/ServerTime';
import { Waiting } from '../../common/attention/Waiting';
import { ADSwitchType, AdSwitchNode } from '../../common/components/AdSwitchNode';
import { AdType } from '../../gains/ad/AdEnum';
import { AdEvent } from '../../gains/ad/AdEvent';
import { AdModel } from '../../gains/ad/AdModel';
import { MainEvent } from '../../main/main/MainEvent';

/** The opacity of the light for a battle with a bonus. */
const STEADY = 170;

/**
 * The versus button. A video, or its price, gives the next battle a bonus, and the button glows.
 * While nothing else calls the player, its light pulses.
 */
export class FightButton extends Component {
  private readonly adBtn = this.bind('adBtn', AdSwitchNode);
  private readonly assetIcon = this.bind('adBtn/asset/icon', Sprite);
  private readonly assetNum = this.bind('adBtn/asset/num', Label);
  private readonly glow = this.bind('glow', ClipPlayer);
  private readonly fightBtnEffect = this.bind('glow/fightBtnEffect');

  private hasBonus = false;
  private isCalling = false;

  override start(): void {
    EventMgr.on(AdEvent.FIGHT_CD, this.setFightBtn, this);
    EventMgr.on(MainEvent.FIGHTBTN_STATUS, this.setFightBtnEffect, this);
    // The wait for the next bonus may have begun in an earlier session.
    if (AdModel.figthtCD > ServerTime.now) this.setFightBtn(AdModel.figthtCD);
    const call = (on: boolean) => this.breathe(on);
    Waiting.at(this, { turn: Number.POSITIVE_INFINITY, count: () => 1, call });
    this.adBtn.switchType = Config.IsAD ? ADSwitchType.AD : ADSwitchType.ASSET;
    const price = EDataUtil.getAdCostByType(AdType.FIGHT)?.cost?.[0];
    if (!price) return;
    EDataUtil.setItemSpriteFrame(this.assetIcon, price[0]);
    this.assetNum.text = price[1];
  }

  /** Offers no further bonus before this moment. */
  setFightBtn(timestamp: number): void {
    const { node } = this.adBtn;
    node.active = false;
    // Not on the hidden button, which isn't updated.
    const countdown = this.getComponent(CountdownCP) ?? this.addComponent(CountdownCP);
    countdown.setTimestamp(timestamp, null, () => {
      node.active = true;
    });
  }

  /** Sets whether the next battle has the bonus. */
  setFightBtnEffect(status: number | boolean): void {
    this.hasBonus = !!status;
    this.light();
  }

  /** Pulses while nothing else waits for the player. */
  private breathe(on: boolean): void {
    this.isCalling = on;
    this.light();
  }

  private light(): void {
    const { fightBtnEffect: light, glow, isCalling, hasBonus } = this;
    light.active = isCalling || hasBonus;
    if (isCalling) glow.play();
    else glow.stop();
    if (!isCalling) light.opacity = STEADY;
  }
}

register({ FightButton });
