/*
 * Keeps one claim button in step with DailyWelfareModel for the gift set in `kind`. Each
 * UPDATE_DAILY redraws it as ready, waiting or used up, and a finished countdown redraws it as
 * well. A tap starts a video; the claim itself is sent by the handler that DailyWelfareController
 * registers for that video type.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { awaitVideo } from '../../market/shop/nextVideo';
import { DailyWelfareEvent } from './DailyWelfareEvent';
import { DailyKind, DailyWelfareModel } from './DailyWelfareModel';

/**
 * A new kind of gift needs an entry here as well as a claim handler for its video type.
 */
const videos = {
  [DailyKind.Gold]: AdType.FreeGift,
  [DailyKind.Card]: AdType.DailyCardBox,
};

/** The button that claims gold or a card box for a video. During a wait, it shows the time left. */
export class DailyClaimCP extends Component {
  static override readonly stored: readonly string[] = ['kind'];

  kind = DailyKind.Gold;
  private readonly face = this.getComponent(Sprite);
  private readonly icon = this.bind('content/icon');
  private readonly label = this.bind('content/label', Label);
  private readonly countdown = this.label.addComponent(CountdownCP);

  override start(): void {
    EventMgr.on(DailyWelfareEvent.UPDATE_DAILY, this.updateView, this);
    this.updateView();
  }

  claim(): void {
    // Asks the model again rather than relying on the button's look, since DailyWelfare also calls
    // this from the box tip.
    if (DailyWelfareModel.isReady(this.kind)) AdController.watchVideo(videos[this.kind]);
  }

  private updateView(): void {
    const { kind } = this;
    const isReady = DailyWelfareModel.isReady(kind);
    const next = DailyWelfareModel.getCdTime(kind);
    const isLeft = DailyWelfareModel.getLeft(kind) > 0;
    EDataUtil.setSpriteFrame(this.face, `ui/frame/button/${isReady ? 'blue' : 'grey'}`);
    this.icon.active = isReady;
    // The countdown sits on the label's own node, so an earlier one has to end before other text
    // is written there.
    this.countdown.clear();
    // The exact counterpart of `isReady`, which needs the time to have passed: with `next` at 100,
    // the button still waits at 100 and is ready at 101. Once the day's gifts are used up, a
    // remaining wait is ignored and the closing text is shown.
    if (isLeft && next >= ServerTime.now) {
      awaitVideo(this.countdown, next, () => this.updateView());
      return;
    }
    const key = isLeft ? langEnum.UI_GET_BTN : langEnum.UI_LOGIN_WELFARE_RECBTN;
    this.label.text = gameUtil.getI18nString(key) ?? '';
  }
}

register({ DailyClaimCP });
