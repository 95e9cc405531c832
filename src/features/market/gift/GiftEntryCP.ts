import { Component, Label, register, stopTweens, tween } from '../../../../engine';
import { isShieldUI } from '../../../ui/isShieldUI';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { GiftModel } from './GiftModel';

const PULSES = 4;
/** Seconds between the animations: fewer while something can be claimed. */
const [EAGER, CALM] = [3, 10];

/** The way to the gifts for the first payment, where they are offered. */
export class GiftEntryCP extends Component {
  private readonly giftBtn = this.bind('giftBtn');
  private readonly giftRedPoint = this.bind('giftRedPoint');
  private readonly giftRedNum = this.bind('giftRedPoint/label', Label);

  override start(): void {
    UITouchListener.get(this.giftBtn).on('end', () => uiManager.open(UIID.UIGift), this);
    this.checkGiftOpen();
    this.playAction(GiftModel.getRedPointNum() > 0 ? EAGER : CALM);
    this.setRedPoint();
  }

  checkGiftOpen(): void {
    const isOpen = GiftModel.gifts.size > 0 && !isShieldUI(UIID.UIGift);
    this.giftBtn.active = isOpen;
    if (!isOpen) uiManager.close(UIID.UIGift);
  }

  playAction(pause: number): void {
    const { giftBtn } = this;
    stopTweens(giftBtn);
    giftBtn.scale = 1;
    const once = tween(giftBtn).to(0.3, { scale: 1.05 }).to(0.3, { scale: 1 });
    tween(giftBtn).repeat(tween(giftBtn).repeat(once, PULSES).wait(pause)).start();
  }

  /** Draws attention to itself the first time in a session. */
  setRedPoint(): void {
    const count = GiftModel.getRedPointNum() || (GiftModel.firstLogin ? 1 : 0);
    if (GiftModel.getRedPointNum() === 0) GiftModel.firstLogin = false;
    this.giftRedPoint.active = count > 0;
    this.giftRedNum.text = String(count);
  }
}

register({ GiftEntryCP });
