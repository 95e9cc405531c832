/*
 * Shows the login days as cells, with one button that claims a reward and one that doubles it
 * through a video. Both buttons act on the day from getCurrRewardDay: the first claimable one, or
 * else today. They note it as choeseDay, and the request goes through LoginWelfareCtrl, directly
 * or after the video. The server's reply changes the model, whose event calls updateView: the
 * buttons change at once, the cells in the next frame.
 */
import { Label, register, Sprite, tween } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { LoginWelfareStae, LoginWelfareType } from '../../../dataEnum/LoginWelfareEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { LoginWelfareCtrl } from './LoginWelfareCtrl';
import { LoginWelfareEvent } from './LoginWelfareEvent';
import { LoginWelfareModel } from './LoginWelfareModel';
import { loginItem } from './loginItem';

const GROW_SECONDS = 0.2;
const { normalReceive, doubleReceive } = LoginWelfareStae;

/**
 * A day missing from the model's list has no state and counts as unclaimed.
 */
const isClaimed = (day: number) => {
  const state = LoginWelfareModel.getRewardState(day);
  return state === normalReceive || state === doubleReceive;
};

/** The rewards of the login days. */
export class LoginWelfareWin extends BaseView {
  private readonly rootNode = this.bind('rootNode');
  private readonly content = this.bind('content');
  private readonly take = this.bind('takeNode', Sprite);
  private readonly getLabel = this.bind('takeNode/label', Label);
  private readonly bg = this.bind('bg', Sprite);
  private readonly doubleGet = this.bind('doubleGetNode', Sprite);
  private readonly doubleGetLabel = this.bind('doubleGetNode/content/label', Label);
  /**
   * Cells made so far, at the same index as their day in the model's list. They are reused, so the
   * array never shrinks.
   */
  private readonly loginwelfareItem: loginItem[] = [];

  override start(): void {
    EDataUtil.setLoginWelfareSprite(this.bg, 'di');
    EventMgr.on(LoginWelfareEvent.UPDATE_LOGINWELFAREINFO, this.updateView, this);
    this.updateView();
    // Starts from nothing so that the tween makes the window grow to full size.
    this.rootNode.scale = 0;
    tween(this.rootNode).to(GROW_SECONDS, { scale: 1 }).start();
  }

  /** Several changes in a frame are shown together in the next one. */
  updateView(): void {
    // Drops the pending call first, so three updates in one frame still rebuild the cells once.
    this.unschedule(this._updateView);
    this.scheduleOnce(this._updateView, 0);
    this.btnLayoutInfo();
  }

  btnLayoutInfo(): void {
    const day = LoginWelfareModel.getCurrRewardDay();
    this.doubleGet.node.active = Config.IsAD;
    // A plainly claimed day keeps the blue button, since a video can still double it; only
    // doubleReceive makes it grey. The claim button below turns grey for both states.
    const isDoubled = LoginWelfareModel.getRewardState(day) === doubleReceive;
    EDataUtil.setSpriteFrame(this.doubleGet, `ui/frame/button/${isDoubled ? 'grey' : 'blue'}`);
    this.doubleGetLabel.text = LoginWelfareModel.getDoubleText(day);
    const look = isClaimed(day) ? 'grey' : 'green';
    EDataUtil.setSpriteFrame(this.take, `ui/frame/button/${look}`);
    if (!LoginWelfareModel.getIsDouble(day)) return;
    const key = isClaimed(day) ? langEnum.UI_LOGIN_WELFARE_DESC3 : langEnum.UI_GET_BTN;
    this.getLabel.text = gameUtil.getI18nString(key);
  }

  getReward(): void {
    // With days 1 and 2 claimed and day 3 claimable, this is day 3. Once nothing is claimable, it
    // is today.
    const day = LoginWelfareModel.getCurrRewardDay();
    if (isClaimed(day)) {
      EventMgr.emit(
        MessageEvent.MESSAGE_TIP,
        gameUtil.getI18nString(langEnum.UI_LOGIN_WELFARE_DESC3),
      );
      return;
    }
    // Set before the request, because the reply's handler uses it to decide whether to offer
    // doubling.
    LoginWelfareModel.choeseDay = day;
    LoginWelfareCtrl.onSend12401(day, LoginWelfareType.normal);
  }

  /** Doubles the day shown on the button. */
  doubleGetReward(): void {
    const day = LoginWelfareModel.getCurrRewardDay();
    if (LoginWelfareModel.getRewardState(day) === doubleReceive) {
      EventMgr.emit(
        MessageEvent.MESSAGE_TIP,
        gameUtil.getI18nString(langEnum.UI_LOGIN_WELFARE_DESC5),
      );
      return;
    }
    // The ad claim registered in LoginWelfareCtrl sends this day, so it has to be set before the
    // video.
    LoginWelfareModel.choeseDay = day;
    AdController.watchVideo(AdType.LoginWelfare);
  }

  override onClose(): void {
    // Gives the next due window its turn. Once isFrist is false, this can be the recharge gift.
    LoginWelfareModel.cheackOpenWinQueue();
  }

  /**
   * An arrow field keeps this bound and stays the same function, which lets unschedule find the
   * call that scheduleOnce added.
   */
  private readonly _updateView = (): void => {
    const { loginwelfareItem: items } = this;
    const days = LoginWelfareModel.loginWelfareList;
    for (const [i, { day_id }] of days.entries()) {
      // Creates a cell only when there is none at this index yet.
      const item = items[i] ?? loginItem.create(this.content);
      items[i] = item;
      item.node.active = true;
      item.initInfo(LoginWelfareModel.itemInfo(day_id));
    }
    // Surplus cells are hidden and kept for later: with 14 cells and 7 days, those at index 7 to
    // 13 disappear.
    for (const item of items.slice(days.length)) item.node.active = false;
  };
}

register({ LoginWelfareWin });
