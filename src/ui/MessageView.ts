import { Label, log, register, screen, type Tween, tween } from '../../engine';
import { EventMgr } from '../core/EventMgr';
import { MessageEvent } from '../core/MessageEvent';
import { gameUtil } from '../util/gameUtil';
import { BaseView } from './BaseView';
import { UIEvent } from './UIEvent';
import { UIID } from './UIID';
import { uiManager } from './uiManager';

/** Longer lines wrap. */
const WIDEST = 500;
const NARROWEST_BOX = 500;
const MARGINS = { width: 160, height: 10 };
/** Distance from the screen's lower edge: clears the main screen's bar, whose tabs may be locked. */
const ABOVE_BAR = 165;
/** Seconds for which a text from the data tables stays still. */
const READ = 0.5;

/** Shows short texts that rise and fade, one at a time: a new one replaces the previous one. */
export class MessageView extends BaseView {
  private readonly place = this.bind('place');
  private readonly msgItem = this.bind('place/msgItem');
  private readonly msg = this.bind('place/msgItem/msg', Label);
  private _msgTween: Tween | null = null;
  /** A text to be shown after the current celebration. */
  private waiting: string | null = null;

  /** Not in `start`: the view may have been opened for a text that has already been sent. */
  override onLoad(): void {
    EventMgr.on(MessageEvent.MESSAGE_CODE, this.showMsgByKey, this);
    EventMgr.on(MessageEvent.MESSAGE_KEY, this.showMsgByKey, this);
    EventMgr.on(MessageEvent.MESSAGE_TIP, this.showMsg, this);
    EventMgr.on(MessageEvent.MESSAGE_CONFIG, this.showMsgByConfig, this);
    EventMgr.on(UIEvent.ON_CLOSE_(UIID.UIMilestone), this.showWaiting, this);
  }

  showMsgByKey(key: string | number | undefined): void {
    if (key) this.showMsg(gameUtil.getI18nString(key));
    else log.warn('message without a key');
  }

  showMsgByConfig(key: string | undefined): void {
    if (!key) {
      log.warn('message without a key');
      return;
    }
    const y = ABOVE_BAR - screen.visibleSize.height / 2 - this.place.y;
    this.showMsg(gameUtil.getI18nConfigString(key), { y, stay: READ });
  }

  showMsg(text: string | undefined, { y = 0, stay = 0 } = {}): void {
    // Some result codes have no text.
    if (text === '') return;
    if (!text) {
      log.warn('message without a text');
      return;
    }
    if (uiManager.isOpen(UIID.UIMilestone) || uiManager.isComing(UIID.UIMilestone)) {
      this.waiting = text;
      return;
    }
    this.write(text);
    this._msgTween?.stop();
    const { msgItem } = this;
    msgItem.active = true;
    msgItem.opacity = 0;
    msgItem.scale = 0.7;
    msgItem.setPosition(0, y);
    this._msgTween = tween(msgItem)
      .parallel(tween(msgItem).to(0.5, { opacity: 255, scale: 1 }), tween(msgItem).by(1, { y: 30 }))
      .wait(stay)
      .to(0.5, { opacity: 0 })
      .call(() => {
        msgItem.active = false;
      })
      .start();
  }

  private showWaiting(): void {
    const text = this.waiting;
    this.waiting = null;
    if (text) this.showMsg(text);
  }

  private write(text: string): void {
    const { msg, msgItem } = this;
    msg.sizing = 'natural';
    msg.text = text;
    msg.updateNow();
    if (msg.node.width > WIDEST) {
      msg.sizing = 'width';
      msg.node.width = WIDEST;
      msg.updateNow();
    }
    const { width, height } = msg.node;
    msgItem.setSize(Math.max(NARROWEST_BOX, width + MARGINS.width), height + MARGINS.height);
  }
}

register({ MessageView });
