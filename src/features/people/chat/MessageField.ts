import { clock, type EditBox } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { EDataUtil } from '../../../util/EDataUtil';
import { ChatController } from './ChatController';
import type { Shown } from './ChatEvent';

/** The second tap of a double tap on "Send" finds the field empty. */
const DOUBLE_TAP_MS = 600;

/** Keeps the order in which the texts were written. */
export const joined = (first: string, second: string): string =>
  [first, second].filter((text) => text !== '').join(' ');

/** An input field for messages, whoever they are for. */
export class MessageField {
  private readonly longest = EDataUtil.getChatStaticEData()?.word_max_num ?? 0;
  private sentAt = Number.NEGATIVE_INFINITY;

  /** `hint` is shown when the field is empty. */
  constructor(
    private readonly box: EditBox,
    private readonly hint: ViewKey,
  ) {
    this.text = box.text;
  }

  get text(): string {
    return this.box.text;
  }

  /** Returned messages may be too long together: the player can shorten them. */
  set text(text: string) {
    this.box.maxLength = Math.max(this.longest, text.length);
    this.box.text = text;
  }

  /** Returns whether the message has been sent. It appears once the server sends it back. */
  send({ channel, rid }: Shown): boolean {
    const { hint, text } = this;
    const isSecondTap = clock.now - this.sentAt < DOUBLE_TAP_MS;
    if (!text && !isSecondTap) EventMgr.emit(MessageEvent.MESSAGE_KEY, hint);
    if (!text || !ChatController.sendMsg(channel, rid, text)) return false;
    this.text = '';
    this.sentAt = clock.now;
    return true;
  }

  /** Followed by a space, because another digit would change the emoji. */
  addEmoji(name: string): void {
    const { text } = this.box;
    this.box.text = `${text}#${name} `;
    if (!this.box.text.endsWith(`#${name} `)) this.box.text = text;
  }

  /** Puts an undelivered message back, in front of anything written since. */
  giveBack(text: string): void {
    this.text = joined(text, this.text);
  }
}
