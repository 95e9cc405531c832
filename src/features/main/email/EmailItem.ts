import { Component, Label, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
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
  /** Marks a gift that is still to be claimed. */
  private readonly gift = this.bind('gift');
  private itemDate: Mail | null = null;
  private isHasItem = false;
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
    this.setValidTime(mail);
  }

  readEmail(): void {
    const { itemDate: mail } = this;
    if (!mail) return;
    EmailController.send11005(mail.id);
    // Once read, it stays for a day.
    this.showDays(1);
    EventMgr.emit(EmailEvent.READ_MAIL, mail.id);
    this.onRead?.(this, mail, this.isHasItem);
    this.isOpenMail = true;
    this.setIcon();
  }

  private setValidTime({ read_time, send_time }: Mail): void {
    const age = (since: number) => (ServerTime.now - since) / DAY;
    if (!this.isOpenMail) {
      this.showDays(Math.ceil((EDataUtil.getEmailEData('delete_time_out') ?? 0) - age(send_time)));
      return;
    }
    const left = Math.ceil((EDataUtil.getEmailEData('delete_get_hour') ?? 0) / 24 - age(read_time));
    this.showDays(left);
    if (left < 0) this.node.active = false;
  }

  private showDays(left: number): void {
    this.validTime.text = gameUtil.getI18nString(langEnum.UI_MAIL_TIME, left);
  }

  private setIcon(): void {
    const name = `${this.isHasItem ? 'box' : 'mail'}${this.isOpenMail ? 2 : 1}`;
    EDataUtil.setSpriteFrame(this.icon, `ui/atlas/mail/${name}`);
    this.unread.active = !this.isOpenMail;
    this.gift.active = this.isHasItem && !this.itemDate?.get_time;
  }

  private deleMail(id: number): void {
    if (id === this.itemDate?.id) this.node.active = false;
  }

  /** Claimed with all others, it needn't have been opened before. */
  private gainAward(id: number): void {
    if (id !== this.itemDate?.id) return;
    this.isOpenMail = true;
    this.setIcon();
  }
}

register({ EmailItem });
