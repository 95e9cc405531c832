import { Label, log, register, type Tween, tween } from '../../engine';
import { EventMgr } from '../core/EventMgr';
import { MessageEvent } from '../core/MessageEvent';
import { UIUtil } from '../util/UIUtil';
import { BaseView } from './BaseView';

/** Where the text starts and ends in the bar. It moves at the same speed whatever its length. */
const FROM_X = 748;
const TO_X = -724;
const SECONDS = 7;

/** Shows a message from the server running across the screen. A new one replaces the previous one. */
export class AnnounceMentView extends BaseView {
  private readonly bar = this.bind('bar');
  private readonly AnnounceMentItem = this.bind('AnnounceMentItem');
  private readonly AnnounceMentLabel = this.bind('AnnounceMentLabel', Label);
  private _msgTween: Tween | null = null;
  private _announceMent: Tween | null = null;

  /** Not in `start`: the view may have been opened for a text that has already been sent. */
  override onLoad(): void {
    EventMgr.on(MessageEvent.ANNOUNCEMENtT, this.showMsg, this);
  }

  showMsg(text: string | undefined): void {
    if (!text) {
      log.warn('announcement without a text');
      return;
    }
    this._msgTween?.stop();
    this._announceMent?.stop();
    const { AnnounceMentItem: item, AnnounceMentLabel: label, bar } = this;
    bar.active = item.active = true;
    label.text = text;
    UIUtil.updateLabel(label);
    item.x = FROM_X;
    this._msgTween = tween(item)
      .to(SECONDS, { x: TO_X })
      .call(() => {
        item.active = false;
      })
      .start();
    bar.opacity = 0;
    this._announceMent = tween(bar)
      .to(0.5, { opacity: 255 })
      .wait(5.5)
      .to(0.5, { opacity: 0 })
      .start();
  }
}

register({ AnnounceMentView });
