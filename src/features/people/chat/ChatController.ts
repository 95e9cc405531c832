import { clock } from '../../../../engine';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS12000,
  CS12001,
  CS12002,
  CS12003,
  CS12005,
  CS12006,
  CS12007,
  CS12010,
  CS12011,
  type SC12000,
  type SC12002,
  type SC12003,
  type SC12004,
  type SC12005,
  type SC12006,
  type SC12007,
  type SC12010,
  type SC12012,
  type SC12013,
} from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { ChatEvent, type ChatMsg, type Written } from './ChatEvent';
import { ChatModel } from './ChatModel';

/** In ms: between requests for a profile, and how long a second tap belongs to the first. */
const [PROFILE_PAUSE, DOUBLE_TAP] = [6000, 600];

const isPrivate = ({ channel }: Written) => channel === ChatChannel.Person;

/** Several members of a union may write in the same second. */
const keyOf = ({ from_id, timestamp, msg }: Pick<ChatMsg, 'from_id' | 'timestamp' | 'msg'>) =>
  `${from_id} ${timestamp} ${msg}`;

/** Messages, conversations and profiles. */
class Controller extends BaseController {
  /** Messages sent but not yet answered, in order. */
  private unanswered: Written[] = [];
  private nextProfile = 0;

  initListener(): void {
    protoLib.on(12000, this.onRecv12000, this);
    protoLib.on(12001, this.onRecv12001, this);
    protoLib.on(12002, this.onRecv12002, this);
    protoLib.on(12003, this.onRecv12003, this);
    protoLib.on(12004, this.onRecv12004, this);
    protoLib.on(12005, this.onRecv12005, this);
    protoLib.on(12006, this.onRecv12006, this);
    protoLib.on(12007, this.onRecv12007, this);
    protoLib.on(12010, this.onRecv12010, this);
    protoLib.on(12012, this.onRecv12012, this);
    protoLib.on(12013, this.onRecv12013, this);
  }

  /** Returns whether the message has been sent. It appears once the server sends it back. */
  sendMsg(
    channel: ChatChannel,
    rid: string | undefined,
    msg: string,
    voice_id = '',
    voice_sec = 0,
  ): boolean {
    const written = rid === undefined ? { channel, text: msg } : { channel, rid, text: msg };
    const hasLeft = isPrivate(written)
      ? this.send12001(rid ?? '0', msg, voice_id, voice_sec)
      : this.send12000(channel, msg, voice_id, voice_sec);
    if (hasLeft) this.unanswered.push(written);
    return hasLeft;
  }

  send12000(type: ChatChannel, msg: string, voice_id: string, voice_sec: number): boolean {
    return protoLib.send(CS12000.of({ type, msg, voice_id, voice_sec }));
  }

  send12001(rid: string, msg: string, voice_id: string, voice_sec: number): boolean {
    return protoLib.send(CS12001.of({ rid, msg, voice_id, voice_sec }));
  }

  /** Moves to another sub-channel of the world channel. */
  send12002(language: number, channel_sub: number): void {
    protoLib.order(CS12002.of({ language, channel_sub }));
  }

  /** Requests the sub-channels of a language. */
  send12003(language: number): void {
    protoLib.ask(CS12003.of({ language }));
  }

  /** Requests the player's own sub-channel and its messages. */
  send12005(): void {
    protoLib.ask(new CS12005());
  }

  /** Requests all conversations. */
  send12006(): void {
    protoLib.ask(new CS12006());
  }

  /** A conversation has been read. */
  send12007(id: string): void {
    protoLib.send(CS12007.of({ id }));
  }

  /** Requests a player's profile. The player's own needs no request. */
  send12010(rid: string): void {
    if (rid === RoleModel.id) {
      uiManager.open(UIID.UIPersonalInfo);
      return;
    }
    const wait = this.nextProfile - clock.now;
    if (wait > 0) {
      if (wait > PROFILE_PAUSE - DOUBLE_TAP) return;
      const seconds = Math.ceil(wait / 1000);
      const text = gameUtil.getI18nString(langEnum.UI_PERSON_INFO_CD, seconds);
      EventMgr.emit(MessageEvent.MESSAGE_TIP, text);
      return;
    }
    if (protoLib.send(CS12010.of({ rid }))) this.nextProfile = clock.now + PROFILE_PAUSE;
  }

  send12011(id: number): void {
    protoLib.send(CS12011.of({ id }));
  }

  private onRecv12000({ code }: SC12000): void {
    this.answered(code, false);
  }

  private onRecv12001({ code }: SC12000): void {
    this.answered(code, true);
  }

  private onRecv12002({ code, channel_info: [line] }: SC12002): void {
    if (!this.tellResult(code) || !line) return;
    ChatModel.updateSubChannel(line.channel, line.language, line.channel_sub);
  }

  private onRecv12003({ code, channel_list }: SC12003): void {
    if (this.succeeded(code)) EventMgr.emit(ChatEvent.UPDATE_SUB_CHANNELS, channel_list);
  }

  private onRecv12004({ msgs }: SC12004): void {
    this.hear(msgs);
  }

  /** The whole list is replaced, so earlier messages don't appear twice. */
  private onRecv12005({ channel_info: [line], msgs }: SC12005): void {
    if (line) ChatModel.updateSubChannel(line.channel, line.language, line.channel_sub);
    this.hear(msgs);
    this.giveBack(msgs, false);
  }

  private onRecv12006({ msgs: talks }: SC12006): void {
    ChatModel.updatePersonMsgs(talks);
    const msgs = talks.flatMap((talk) => talk.msgs);
    this.giveBack(msgs, true);
  }

  private onRecv12007({ id }: SC12007): void {
    ChatModel.markRead(id);
  }

  private onRecv12010(profile: SC12010): void {
    uiManager.open(UIID.UIPersonalInfo, profile);
  }

  /** An announcement to everybody, which scrolls across the screen. */
  private onRecv12012({ msg }: SC12012): void {
    const show = () => EventMgr.emit(MessageEvent.ANNOUNCEMENtT, msg);
    if (uiManager.isOpen(UIID.UIAnnounceMent)) show();
    else uiManager.open(UIID.UIAnnounceMent, show);
  }

  /** After a lost connection, all messages are sent again. */
  private onRecv12013({ msgs }: SC12013): void {
    const heard = new Set(ChatModel.getChannelMsgs(ChatChannel.Union).map(keyOf));
    const news = msgs.filter((each) => !heard.has(keyOf(each)));
    if (news.length > 0) ChatModel.addMsgs(news, ChatChannel.Union);
  }

  /** Adds the messages, except those from blocked players. */
  private hear(msgs: readonly ChatMsg[]): void {
    const heard = msgs.filter(({ from_id }) => !ChatModel.isShield(from_id));
    if (heard.length > 0) ChatModel.addMsgs(heard);
  }

  /** Answers arrive in the order of the messages. */
  private answered(code: number, toPerson: boolean): void {
    const written = this.unanswered.find((each) => isPrivate(each) === toPerson);
    this.unanswered = this.unanswered.filter((each) => each !== written);
    if (!this.tellResult(code) && written) EventMgr.emit(ChatEvent.REFUSED, written);
  }

  /** After a lost connection: messages missing from the history never arrived. */
  private giveBack(history: readonly ChatMsg[], toPerson: boolean): void {
    const lost = this.unanswered.filter((each) => isPrivate(each) === toPerson);
    this.unanswered = this.unanswered.filter((each) => !lost.includes(each));
    // The history leaves out union messages that were received before.
    const heard = toPerson ? history : [...history, ...ChatModel.getChannelMsgs(ChatChannel.Union)];
    const own = heard.filter(({ from_id }) => from_id === RoleModel.id);
    for (const written of lost) {
      const isHeard = own.some(({ msg }) => msg === written.text);
      if (!isHeard) EventMgr.emit(ChatEvent.REFUSED, written);
    }
  }
}

export const ChatController = new Controller();
