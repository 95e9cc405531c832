import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Item, SC11000, SC11007 } from '../../../proto/ProtoMessages';
import { ServerTime } from '../../../util/ServerTime';
import { EmailEvent } from './EmailEvent';

export type Mail = Item<SC11000, 'mails'>;

class Model extends BaseModel {
  /** By position. A deleted mail leaves its position empty. */
  readonly emailDate = new Map<number, Mail>();
  private nextPlace = 0;

  clearData(): void {
    this.emailDate.clear();
    this.nextPlace = 0;
  }

  updataDate({ mails }: SC11000): void {
    // Open views keep using the existing records.
    const known = new Map([...this.emailDate.values()].map((mail) => [mail.id, mail]));
    const claimed = mails.filter(
      ({ id, get_time }) => get_time > 0 && known.get(id)?.get_time === 0,
    );
    this.clearData();
    for (const mail of mails) this.append(Object.assign(known.get(mail.id) ?? {}, mail));
    EventMgr.emit(EmailEvent.DATA_MAIL);
    // The answer to a claim or a deletion may have been lost with the connection.
    for (const { id } of claimed) EventMgr.emit(EmailEvent.SUCCEED_GAIN_AWARD, id);
    for (const { id } of mails) known.delete(id);
    for (const id of known.keys()) EventMgr.emit(EmailEvent.DELETE_MAIL, id);
  }

  updataOneEmailDate(mail: Mail): void {
    this.append(mail);
    EventMgr.emit(EmailEvent.DATA_MAIL);
  }

  deleMail(id: number): void {
    for (const [place, mail] of this.emailDate) if (mail.id === id) this.emailDate.delete(place);
  }

  /** How many mails were unread when the list arrived. */
  getEmailNum(): number {
    return [...this.emailDate.values()].filter(({ read_time }) => read_time <= 0).length;
  }

  /** Marks the attachments as claimed. */
  updateEmailData({ ids }: Pick<SC11007, 'ids'>): void {
    const claimed = [...this.emailDate.values()].find(({ id }) => id === ids[0]?.id);
    if (claimed) claimed.get_time = ServerTime.nowInt;
  }

  private append(mail: Mail): void {
    this.emailDate.set(this.nextPlace++, mail);
  }
}

export const EmailModel = new Model();
