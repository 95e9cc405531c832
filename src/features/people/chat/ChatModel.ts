import { escapeMarkup } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { ChatChannel, ChatLanguage, ChatMsgType } from '../../../dataEnum/ChatEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Item, SC12006, SC12105, SC12114 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { ChatEvent, type ChatMsg } from './ChatEvent';

/** What is known about a player before the first message. */
export interface Person {
  readonly id: string;
  readonly name: string;
  readonly face_id: number;
  readonly sex: number;
  /** The level of their trophies. */
  readonly lev: number;
}

/** After `end`, by the client's clock, the answer no longer matters. */
export type Invitation = SC12105 & { readonly end: number };

export type Talk = Omit<Item<SC12006, 'msgs'>, 'msgs'> & { msgs: ChatMsg[] };

const nobody = (rid: string): Talk => ({
  ...{ id: rid, name: '', face_id: 0, lev: 0, sex: 0 },
  unred_num: 0,
  msgs: [],
});

/** All messages, as far as they are kept. */
class Model extends BaseModel {
  currentChannel = ChatChannel.World;
  currentLanguage: number = ChatLanguage.English;
  currentSubLink = 0;
  /** 1 if the player accepts invitations to battles. */
  inviteStatus = 1;
  /** The player whose conversation the chat window shows. */
  personID: string | undefined;
  /** The latest message for the main view; never one of the union's. */
  newMsg: ChatMsg | undefined;
  /** The kind of battle the player is waiting for. */
  roomType: ChatMsgType | null = null;
  /** Invitations to battles that the player hasn't seen yet. */
  invitations: Invitation[] = [];

  private readonly emojiFormat = /#(\d+)/g;
  private readonly channelMsgs = new Map<ChatChannel, ChatMsg[]>();
  private readonly persons = new Map<string, Talk>();
  private readonly subChannels = new Map<ChatChannel, number>();
  private shiledID: ReadonlySet<string> = new Set();

  clearData(): void {
    this.channelMsgs.clear();
    this.persons.clear();
    this.subChannels.clear();
    this.shiledID = new Set();
    this.newMsg = undefined;
    this.personID = undefined;
    this.roomType = null;
    this.invitations = [];
    this.inviteStatus = 1;
  }

  /** The chat window has closed: only the latest messages are kept. */
  exitChat(): void {
    this.personID = undefined;
    const most = EDataUtil.getChatStaticEData()?.save_max_num ?? 0;
    const talks = [...this.persons.values()].map(({ msgs }) => msgs);
    for (const msgs of [...this.channelMsgs.values(), ...talks]) {
      msgs.splice(0, Math.max(msgs.length - most, 0));
    }
  }

  clearMsgs(channel: ChatChannel): void {
    const msgs = this.channelMsgs.get(channel);
    if (!msgs) return;
    msgs.length = 0;
    EventMgr.emit(ChatEvent.CLEAR_MSGS, channel);
  }

  addMsgs(msgs: readonly ChatMsg[], channel = ChatChannel.World): void {
    for (const msg of msgs) this.addMsg(msg, channel);
    EventMgr.emit(ChatEvent.ADD_MSGS);
  }

  addMsg(msg: ChatMsg, given = ChatChannel.World): void {
    const channel: ChatChannel = msg.channel_info?.[0]?.channel ?? given;
    const own = RoleModel.id;
    const { from_id: sender, to_id: receiver = '' } = msg;
    const key = receiver !== own ? receiver : sender;
    this.getChannelMsgs(channel, key, msg).push(msg);
    if (channel !== ChatChannel.Union) this.newMsg = msg;
    if (channel === ChatChannel.Person) {
      const talk = this.persons.get(sender);
      if (talk && this.personID !== sender) this.countUnread(talk, talk.unred_num + 1);
      EventMgr.emit(ChatEvent.ADD_PERSON_MSG_(key), msg);
    } else EventMgr.emit(ChatEvent.ADD_MSG_(channel), msg);
    // The card of the player's own room has come back: the room is open.
    if (msg.roomid !== '0' && sender === own) this.updateRoom(msg.battle_type);
    EventMgr.emit(ChatEvent.ADD_MSG, msg);
  }

  /** The conversation on screen keeps its name, even if it has no messages yet. */
  updatePersonMsgs(talks: SC12006['msgs']): void {
    const shown = this.personID === undefined ? undefined : this.persons.get(this.personID);
    this.persons.clear();
    for (const { msgs, ...talk } of talks) {
      const sorted: ChatMsg[] = msgs.toSorted((a, b) => a.timestamp - b.timestamp);
      this.persons.set(talk.id, { ...talk, msgs: sorted });
    }
    if (shown && !this.persons.has(shown.id)) this.persons.set(shown.id, { ...shown, msgs: [] });
    EventMgr.emit(ChatEvent.UPDATE_PERSON_MSGS);
  }

  addPerson({ id, name, face_id, sex, lev }: Person): void {
    if (!this.persons.has(id)) this.persons.set(id, { ...nobody(id), name, face_id, sex, lev });
  }

  addPersonBy12004({ from_id, ...person }: ChatMsg): void {
    this.addPerson({ ...person, id: from_id });
  }

  updateSubChannel(channel: ChatChannel, language: number, sub: number): void {
    this.currentChannel = channel;
    this.currentLanguage = language;
    this.currentSubLink = sub;
    this.subChannels.set(channel, sub);
    if (channel === ChatChannel.World) this.getChannelMsgs(channel).length = 0;
    EventMgr.emit(ChatEvent.UPDATE_SUB_CHANNEL, { channel, subChannel: sub });
  }

  deleteRoom(room: string): void {
    const msgs = this.getChannelMsgs(ChatChannel.World);
    const index = msgs.findIndex(({ roomid }) => roomid === room);
    if (index < 0) return;
    msgs.splice(index, 1);
    EventMgr.emit(ChatEvent.DELETE_MSG_(ChatChannel.World));
  }

  cancleRoom(): void {
    this.roomType = null;
  }

  /** The language the player logs in with: everybody shares one. */
  getLanguageofLanguage(_language?: string): ChatLanguage {
    return ChatLanguage.SimplifiedChinese;
  }

  updateRoom(type: ChatMsgType | null): void {
    this.roomType = type;
    EventMgr.emit(ChatEvent.UPDATE_ROOM);
  }

  markRead(id: string): void {
    const talk = this.persons.get(id);
    if (talk) this.countUnread(talk, 0);
  }

  /** The messages of a channel or of the conversation with a player, oldest first. */
  getChannelMsgs(channel: ChatChannel, rid = '', msg?: ChatMsg): ChatMsg[] {
    if (channel === ChatChannel.Person) {
      if (msg?.from_id === rid) this.addPersonBy12004(msg);
      const talk = this.persons.get(rid) ?? nobody(rid);
      this.persons.set(rid, talk);
      return talk.msgs;
    }
    const msgs = this.channelMsgs.get(channel) ?? [];
    this.channelMsgs.set(channel, msgs);
    return msgs;
  }

  getChannelMsg(channel: ChatChannel, index: number, rid?: string): ChatMsg | undefined {
    return this.getChannelMsgs(channel, rid)[index];
  }

  getNewMsgIdx(channel: ChatChannel, rid?: string): number {
    return Math.max(this.getChannelMsgs(channel, rid).length - 1, 0);
  }

  getNewMsg(channel: ChatChannel, rid?: string): ChatMsg | undefined {
    return this.getChannelMsgs(channel, rid).at(-1);
  }

  /** The player's sub-channel, once the server has sent it. */
  getSubChannel(channel: ChatChannel): number | undefined {
    return this.subChannels.get(channel);
  }

  getPerson(id: string): Talk | undefined {
    return this.persons.get(id);
  }

  /** The players with conversations, newest message first, without blocked players. */
  getPersonRid(): string[] {
    const heard = [...this.persons.values()].filter(
      ({ id, msgs }) => msgs.length > 0 && !this.isShield(id),
    );
    const last = ({ msgs }: Talk) => msgs.at(-1)?.timestamp ?? 0;
    return heard.sort((a, b) => last(b) - last(a)).map(({ id }) => id);
  }

  /** Cards have no text of their own. */
  textOf({ msg, battle_type }: ChatMsg): string {
    if (msg) return msg;
    const isShared = battle_type === ChatMsgType.Share;
    const key = isShared ? langEnum.UI_CHAT_SHARE_TIPS : langEnum.UI_CHAT_INVEST_TIPS;
    return gameUtil.getI18nString(key) ?? '';
  }

  /** Converts to markup: `#12` becomes the emoji with that number, if there is one. */
  withEmojis(text: string, height = 36): string {
    const picture = `<img src='$1' alt='$&' align=center height=${height} />`;
    return escapeMarkup(text).replace(this.emojiFormat, picture);
  }

  /** The same with an outline, to be legible on any background. */
  msgToRich(text: string): string {
    return `<b><outline color=#000000 width=1>${this.withEmojis(text)}</outline></b>`;
  }

  updateInviteStatus(status: number): void {
    this.inviteStatus = status;
    EventMgr.emit(ChatEvent.UPDATE_SHIELD);
  }

  canInvite(): boolean {
    return this.inviteStatus === 1;
  }

  updateShields({ ignore_list }: SC12114): void {
    this.shiledID = new Set(ignore_list.map(({ rid }) => rid));
    EventMgr.emit(ChatEvent.CHAT_SHIELD);
  }

  isShield(id: string): boolean {
    return this.shiledID.has(id);
  }

  /** The number of unread messages. */
  getRedNum(): number {
    return [...this.persons.keys()].reduce((sum, id) => sum + this.getPersonRedNum(id), 0);
  }

  getPersonRedNum(id: string): number {
    return this.persons.get(id)?.unred_num ?? 0;
  }

  private countUnread(talk: Talk, count: number): void {
    talk.unred_num = count;
    EventMgr.emit(ChatEvent.UPDATE_PERSON_RED_(talk.id));
    EventMgr.emit(ChatEvent.UPDATE_RED);
  }
}

export const ChatModel = new Model();
