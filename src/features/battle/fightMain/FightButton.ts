import { ClipPlayer, Component, Label, register, Sprite } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { EDataUtil } from '../../../util/EDataUtil';
import { ServerTime } from '../../../util/ServerTime';
import { ADSwitchType, AdSwitchNode } from '../../common/components/AdSwitchNode';
import { AdType } from '../../gains/ad/AdEnum';
import { AdEvent } from '../../gains/ad/AdEvent';
import { AdModel } from '../../gains/ad/AdModel';
import { MainEvent } from '../../main/main/MainEvent';

/** The versus button. A video, or its price, gives the next battle a bonus; then the button glows. */
export class FightButton extends Component {
  private readonly adBtn = this.bind('adBtn', AdSwitchNode);
  private readonly assetIcon = this.bind('adBtn/asset/icon', Sprite);
  private readonly assetNum = this.bind('adBtn/asset/num', Label);
  private readonly glow = this.bind('glow', ClipPlayer);
  private readonly fightBtnEffect = this.bind('glow/fightBtnEffect');

  override start(): void {
    EventMgr.on(AdEvent.FIGHT_CD, this.setFightBtn, this);
    EventMgr.on(MainEvent.FIGHTBTN_STATUS, this.setFightBtnEffect, this);
    // The wait for the next bonus may have begun in an earlier run.
    if (AdModel.figthtCD > ServerTime.now) this.setFightBtn(AdModel.figthtCD);
    this.adBtn.switchType = Config.IsAD ? ADSwitchType.AD : ADSwitchType.ASSET;
    const price = EDataUtil.getAdCostByType(AdType.FIGHT)?.cost?.[0];
    if (!price) return;
    EDataUtil.setItemSpriteFrame(this.assetIcon, price[0]);
    this.assetNum.text = price[1];
  }

  /** No further bonus is offered before this moment. */
  setFightBtn(timestamp: number): void {
    const { node } = this.adBtn;
    node.active = false;
    // Not on the hidden button, where no time passes.
    const countdown = this.getComponent(CountdownCP) ?? this.addComponent(CountdownCP);
    countdown.setTimestamp(timestamp, null, () => {
      node.active = true;
    });
  }

  setFightBtnEffect(status: number | boolean): void {
    this.fightBtnEffect.active = !!status;
    if (status) this.glow.play();
    else this.glow.stop();
  }
}

register({ FightButton });
