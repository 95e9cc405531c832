import { clock, type EditBox } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { EDataUtil } from '../../../util/EDataUtil';
import { ChatController } from './ChatController';
import type { Shown } from './ChatEvent';

/** The second tap of a double tap on "Send" finds the field empty. */
const DOUBLE_TAP_MS = 600;

/** What was written first stands first. */
export const joined = (first: string, second: string): string =>
  [first, second].filter((text) => text !== '').join(' ');

/** Where players write messages, whoever is to read them. */
export class MessageField {
  private readonly longest = EDataUtil.getChatStaticEData()?.word_max_num ?? 0;
  private sentAt = Number.NEGATIVE_INFINITY;

  /** `hint` is told who sends nothing. */
  constructor(
    private readonly box: EditBox,
    private readonly hint: ViewKey,
  ) {
    this.text = box.text;
  }

  get text(): string {
    return this.box.text;
  }

  /** Messages that were given back may be too long together: the player shortens them. */
  set text(text: string) {
    this.box.maxLength = Math.max(this.longest, text.length);
    this.box.text = text;
  }

  /** Whether the message has left. It shows once the server sends it back. */
  send({ channel, rid }: Shown): boolean {
    const { hint, text } = this;
    const isSecondTap = clock.now - this.sentAt < DOUBLE_TAP_MS;
    if (!text && !isSecondTap) EventMgr.emit(MessageEvent.MESSAGE_KEY, hint);
    if (!text || !ChatController.sendMsg(channel, rid, text)) return false;
    this.text = '';
    this.sentAt = clock.now;
    return true;
  }

  /** A digit behind it would make it another one. */
  addEmoji(name: string): void {
    const { text } = this.box;
    this.box.text = `${text}#${name} `;
    if (!this.box.text.endsWith(`#${name} `)) this.box.text = text;
  }

  /** What nobody has heard stands there again, before what was begun since. */
  giveBack(text: string): void {
    this.text = joined(text, this.text);
  }
}
