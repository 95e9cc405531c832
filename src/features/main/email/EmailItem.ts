/*
 * Shows one mail as a row: its icon, title, sending time and remaining days. updateView fills the
 * row from a record that it shares with EmailModel, so a later claim shows up in the same object.
 * Opening, claiming and deletion then change the row in place, the last two through events that
 * reach every row and are matched by mail id.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { mailEnd } from '../../../rules/mailEnd';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { EmailController } from './EmailController';
import { EmailEvent } from './EmailEvent';
import type { Mail } from './EmailModel';

const DAY = 86_400;

/** A mail in the list. A tap opens it. */
export class EmailItem extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly title = this.bind('title', Label);
  private readonly time = this.bind('time', Label);
  private readonly validTime = this.bind('validTime', Label);
  private readonly unread = this.bind('unread');
  /** Marks a gift that hasn't been claimed. */
  private readonly gift = this.bind('gift');
  private itemDate: Mail | null = null;
  private isHasItem = false;
  /**
   * Kept apart from the record, whose read_time isn't written when the player opens the mail here.
   */
  private isOpenMail = false;
  private onRead: ((row: EmailItem, mail: Mail, hasItem: boolean) => void) | null = null;

  override start(): void {
    EventMgr.on(EmailEvent.DELETE_MAIL, this.deleMail, this);
    EventMgr.on(EmailEvent.SUCCEED_GAIN_AWARD, this.gainAward, this);
  }

  /** `onRead` shows the mail's content. */
  updateView(mail: Mail, onRead: EmailItem['onRead']): void {
    this.itemDate = mail;
    this.onRead = onRead;
    this.isOpenMail = mail.read_time > 0;
    this.isHasItem = mail.attach.bid_num.length > 0;
    this.setIcon();
    this.title.text = mail.subject;
    this.time.text = gameUtil.getTimeFormat(mail.send_time, 'yyyy-MM-dd hh:mm:ss');
    this.showEnd();
  }

  readEmail(): void {
    const { itemDate: mail } = this;
    if (!mail) return;
    EmailController.send11005(mail.id);
    EventMgr.emit(EmailEvent.READ_MAIL, mail.id);
    this.onRead?.(this, mail, this.isHasItem);
    this.isOpenMail = true;
    this.setIcon();
    this.showEnd();
  }

  /** Shows how long the mail stays. An opened mail disappears when its time is up. */
  private showEnd(): void {
    const { isOpenMail, itemDate: mail } = this;
    if (!mail) return;
    // A mail opened just now still has read_time 0 in its record, so the current time stands in
    // for it. An unopened mail is passed on with 0.
    const read_time = isOpenMail ? mail.read_time || ServerTime.now : 0;
    const end = mailEnd({ ...mail, read_time }, EDataUtil.getEmailEData() ?? {});
    // Both times are in seconds, and a started day counts as a whole one: 90,000 seconds left give
    // 2 days, while 86,400 or fewer give 1 and the text for the last day.
    const left = Math.ceil((end - ServerTime.now) / DAY);
    this.validTime.text =
      left === 1
        ? gameUtil.getI18nString(langEnum.UI_MAIL_LAST_DAY)
        : gameUtil.getI18nString(langEnum.UI_MAIL_TIME, left);
    if (isOpenMail && left < 0) this.node.active = false;
  }

  private setIcon(): void {
    // The first part tells whether the mail has attachments, the digit whether it has been opened:
    // an unopened gift is box1, an opened plain mail is mail2.
    const name = `${this.isHasItem ? 'box' : 'mail'}${this.isOpenMail ? 2 : 1}`;
    EDataUtil.setSpriteFrame(this.icon, `ui/atlas/mail/${name}`);
    this.unread.active = !this.isOpenMail;
    // Reads get_time from the shared record, so setIcon has to run again after a claim for the
    // mark to go away.
    this.gift.active = this.isHasItem && !this.itemDate?.get_time;
  }

  private deleMail(id: number): void {
    if (id === this.itemDate?.id) this.node.active = false;
  }

  /** With all mails claimed at once, this one may never have been opened. */
  private gainAward(id: number): void {
    if (id !== this.itemDate?.id) return;
    // A claimed mail counts as opened, so it gets the opened icon and its remaining time is worked
    // out anew. The model has set get_time before this event, which lets setIcon remove the gift
    // mark.
    this.isOpenMail = true;
    this.setIcon();
    this.showEnd();
  }
}

register({ EmailItem });
