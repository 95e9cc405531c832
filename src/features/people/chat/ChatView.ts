/*
 * Shows one channel or one conversation at a time, with a field for writing. switchChannel() moves
 * everything to another target: listeners, draft, names and list. New and deleted messages are
 * only noted by their handlers, and update() redraws the list in the next frame. There, inBottom
 * decides what the player sees: at the end, the list follows the newest message; further up, it
 * stays put and a badge counts what was missed. Closing trims the stored messages and withdraws an
 * open room.
 */
import {
  EditBox,
  finishTweens,
  Label,
  type Node,
  register,
  ScrollEvent,
  ScrollView,
  Sprite,
  tween,
  VirtualList,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RedPoint } from '../../common/components/RedPoint';
import { ChatController } from './ChatController';
import { ChatEvent, type Shown, type Written } from './ChatEvent';
import { ChatItem } from './ChatItem';
import { ChatModel } from './ChatModel';
import { ChatWait } from './ChatWait';
import { joined, MessageField } from './MessageField';
import { RoomController } from './RoomController';

/** Seconds for scrolling to a new message. On another channel, the list jumps to its end. */
const SCROLL_SECONDS = 0.5;
/** How the count of missed messages rises, in units and seconds. */
const [RISE, RISING] = [30, 0.15];

/**
 * All conversations share one channel, so the channel alone couldn't tell their drafts apart. The
 * player's id takes its place where there is one.
 */
const keyOf = ({ channel, rid }: Shown) => rid ?? String(channel);

/** The messages of the world channel, or of a conversation. */
export class ChatView extends BaseView {
  private readonly menu = this.bind('menu');
  private readonly channelIcon = this.bind('channelIcon', Sprite);
  private readonly channel = this.bind('channel', Label);
  private readonly listView = this.bind('listView', VirtualList);
  private readonly scrollView = this.bind('listView', ScrollView);
  private readonly subChanelNode = this.bind('subChanelNode');
  private readonly subChanel = this.bind('subChanelNode/label', Label);
  private readonly chatNumNode = this.bind('chatNumNode');
  private readonly chatNumLab = this.bind('chatNumNode/label', Label);
  private readonly editBox = this.bind('editBox', EditBox);
  /**
   * Has to stay below editBox: fields are set up in order, and the constructor of MessageField
   * already uses the box.
   */
  private readonly field = new MessageField(this.editBox, langEnum.UI_CHAT_INPUT_DESC);
  private readonly btns = this.bind('btns');
  private readonly refuseMark = this.bind('btns/refuseBtn/refuseMark');
  private readonly refuseLab = this.bind('btns/refuseBtn/label', Label);
  /** Shown while a friend's conversation is empty. */
  private readonly hello = this.bind('hello');
  private readonly helloLab = this.bind('hello/label', Label);
  private readonly wait = this.bind('wait', ChatWait);
  /**
   * The target of everything in this view: list, events, draft and sending. It changes in init()
   * and switchChannel() only.
   */
  private shown: Shown = { channel: ChatChannel.World };
  /**
   * True while the list should follow new messages. Beginning to scroll clears it; reaching the
   * end or calling toBottom() sets it again.
   */
  private inBottom = true;
  /** Unsent messages, by recipient. */
  private readonly drafts = new Map<string, string>();
  /** Messages that arrived while the player was reading older ones. */
  private chatNum = 0;
  /** How many messages were added or removed since the last frame. */
  private changes = 0;
  /**
   * Kept apart from the number of changes: one message added and one deleted in the same frame
   * make 0, yet the list has to be redrawn.
   */
  private hasNews = false;
  /** The index of a new message. */
  private fresh = -1;

  override init(args: Shown | undefined): void {
    if (args?.channel) this.shown = args;
  }

  override start(): void {
    EventMgr.on(ChatEvent.UPDATE_SUB_CHANNEL, this.onSubChannel, this);
    EventMgr.on(ChatEvent.SWITCH_CHANNEL, this.switchChannel, this);
    EventMgr.on(ChatEvent.SELECT_EMOJI, this.addEmoji, this);
    EventMgr.on(ChatEvent.UPDATE_ROOM, this.updateRoom, this);
    EventMgr.on(ChatEvent.UPDATE_SHIELD, this.setRefuseType, this);
    EventMgr.on(ChatEvent.UPDATE_PERSON_MSGS, this.onHistory, this);
    EventMgr.on(ChatEvent.REFUSED, this.giveBack, this);
    this.scrollView.node.on(ScrollEvent.BEGAN, this.leaveBottom, this);
    this.scrollView.node.on(ScrollEvent.TO_BOTTOM, this.reachBottom, this);
    const events = [ChatEvent.UPDATE_RED, ChatEvent.UPDATE_PERSON_MSGS];
    RedPoint.createByUrl1(this.menu, events, () => ChatModel.getRedNum());
    this.editBox.submit = () => this.sendMsg();
    // The listeners above only report later changes, so the present state is shown once by hand.
    // switchChannel() is given the target already set: it stores the field's text as a draft and
    // reads the same text back.
    this.setRefuseType();
    this.updateRoom();
    this.switchChannel(this.shown);
  }

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_CHAT_TITLE));
    this.root?.showLightBG(false);
    this.toBottom();
  }

  /** A room stays open only while the player can see who joins. */
  override onClose(): void {
    // This also clears personID, so messages that arrive from now on count as unread again.
    ChatModel.exitChat();
    RoomController.send12103();
  }

  /** Rows are numbered from 0. */
  renderHandler(node: Node, index: number): void {
    const { channel, rid } = this.shown;
    const item = node.getComponent(ChatItem);
    item?.init(ChatModel.getChannelMsg(channel, index, rid));
    // The index is set only while update() runs. Rows drawn at other times, such as while
    // scrolling, therefore appear without the effect.
    if (index === this.fresh) item?.pop();
  }

  sendMsg(): void {
    this.field.send(this.shown);
  }

  toBottom(seconds = 0): void {
    const { channel, rid } = this.shown;
    // Set before the scrolling ends, so that messages arriving on the way down are followed, too,
    // and not counted as missed.
    this.inBottom = true;
    this.listView.scrollTo(ChatModel.getNewMsgIdx(channel, rid), seconds);
    this.countNew(0);
  }

  showNewest(): void {
    this.toBottom(SCROLL_SECONDS);
  }

  openMenu(): void {
    uiManager.open(UIID.UIChatChannel);
  }

  openEmoji(): void {
    uiManager.open(UIID.UIChatEmoji);
  }

  createGame(): void {
    uiManager.open(UIID.UIChatCreateGame);
  }

  share(): void {
    RoomController.send12112();
  }

  /** Turns invitations on or off. The button changes once the server confirms it. */
  refuse(): void {
    RoomController.send12111(ChatModel.canInvite() ? 0 : 1);
  }

  switchSubChannel(): void {
    const languages = EDataUtil.getChatEData(ChatModel.currentChannel)?.language ?? [];
    // With a single language there is nothing to choose, so the list of its sub-channels opens
    // directly.
    if (languages.length > 1) uiManager.open(UIID.UIChatWorldChannelView);
    else uiManager.open(UIID.UIChatSubChannel, languages[0]);
  }

  switchChannel(shown: Shown): void {
    // The old target has to be dealt with before `shown` changes: both the events to leave and the
    // key of the draft are derived from it.
    this.listen(false);
    this.drafts.set(keyOf(this.shown), this.field.text);
    this.shown = shown;
    this.field.text = this.drafts.get(keyOf(shown)) ?? '';
    this.listen(true);
    // From here on, the model doesn't count messages from this player as unread. For a channel the
    // id is undefined, so every conversation counts again.
    ChatModel.personID = shown.rid;
    EDataUtil.setChatSpriteFrame(this.channelIcon, shown.channel);
    if (shown.rid !== undefined) ChatController.send12007(shown.rid);
    this.updateSubChannel();
  }

  private listen(on: boolean): void {
    const { channel, rid } = this.shown;
    // The model announces a private message under the id of the other player, whoever wrote it.
    // Both calls of listen() must see the same `shown`, or the old handlers would stay registered.
    const added = rid === undefined ? ChatEvent.ADD_MSG_(channel) : ChatEvent.ADD_PERSON_MSG_(rid);
    if (on) {
      EventMgr.on(added, this.addMsg, this);
      EventMgr.on(ChatEvent.DELETE_MSG_(channel), this.deleteMsg, this);
    } else {
      EventMgr.off(added, this.addMsg, this);
      EventMgr.off(ChatEvent.DELETE_MSG_(channel), this.deleteMsg, this);
    }
  }

  private onSubChannel({ channel }: { readonly channel: ChatChannel }): void {
    // Entering a world sub-channel empties the stored messages, so the list is rebuilt. Changes to
    // a channel that isn't on screen are ignored.
    if (channel === this.shown.channel) this.updateSubChannel();
  }

  private updateSubChannel(): void {
    const { channel, rid } = this.shown;
    const sub = ChatModel.getSubChannel(channel);
    // Without a known sub-channel, as in a conversation, the sub-channel's name and the buttons
    // for battles make no sense and are hidden.
    const isPublic = sub !== undefined;
    this.subChanelNode.active = isPublic;
    this.btns.active = isPublic;
    this.showName();
    const language = gameUtil.getI18nString(`ui_chat_channel_name_${ChatModel.currentLanguage}`);
    this.subChanel.text = `${language} ${sub ?? ''}`;
    // The count comes before the scrolling, because the list must know its rows before it can go
    // to the last one.
    this.showCount(rid);
    this.toBottom();
    // The same request as the cancel button of ChatWait: changing the channel gives up the wait
    // for a partner or rival.
    RoomController.send12103();
  }

  private showName(): void {
    const { channel, rid } = this.shown;
    const name = EDataUtil.getChatEData(channel)?.name;
    const person = rid === undefined ? '' : (ChatModel.getPerson(rid)?.name ?? '');
    // An empty name counts as unknown, too: the model creates conversations with a nameless player
    // if it has nothing better. The channel's own name is shown then.
    this.channel.text = person || (gameUtil.getI18nConfigString(name) ?? '');
    this.helloLab.text = gameUtil.getI18nString(langEnum.UI_CHAT_SAY_HELLO, person);
  }

  private showCount(rid = this.shown.rid): void {
    // Asking for an unknown conversation creates an empty one in the model. It doesn't appear
    // among the player's conversations until it has a message.
    const count = ChatModel.getChannelMsgs(this.shown.channel, rid).length;
    this.listView.numItems = count;
    this.hello.active = rid !== undefined && count === 0;
  }

  /** After a lost connection all conversations are new, and the one on screen counts as read. */
  private onHistory(): void {
    const { rid } = this.shown;
    // exitChat() clears personID, so once the chat has closed, nothing is marked as read by this
    // handler.
    if (rid === undefined || ChatModel.personID !== rid) return;
    ChatController.send12007(rid);
    this.showName();
    this.showCount();
    if (this.inBottom) this.toBottom();
  }

  private addMsg(): void {
    this.changes++;
    this.hasNews = true;
  }

  private deleteMsg(): void {
    this.changes--;
    this.hasNews = true;
  }

  /** Redraws the list once, however many messages a frame brings. */
  override update(): void {
    if (!this.hasNews) return;
    const { channel, rid } = this.shown;
    // The player is looking at this conversation, so its new messages are reported as read, with
    // one request for each redraw.
    if (rid !== undefined && ChatModel.personID === rid) ChatController.send12007(rid);
    const hasGrown = this.changes > 0;
    // Only the last message of a frame pops: if 3 join a list of 9, there are 12 rows and the
    // index is 11. A frame with more deletions than additions, or a player reading further up,
    // gives -1, which matches no row.
    this.fresh = this.inBottom && hasGrown ? ChatModel.getNewMsgIdx(channel, rid) : -1;
    this.showCount();
    // Further up, the badge takes over: with 4 missed, 2 added and 1 deleted, it shows 5. A
    // deleted message may be one the player had already seen, so the count is kept from falling
    // below 0.
    if (this.inBottom) this.toBottom(SCROLL_SECONDS);
    else this.countNew(Math.max(this.chatNum + this.changes, 0));
    this.fresh = -1;
    this.changes = 0;
    this.hasNews = false;
  }

  private leaveBottom(): void {
    this.inBottom = false;
  }

  private reachBottom(): void {
    this.inBottom = true;
    this.countNew(0);
  }

  private countNew(count: number): void {
    const { chatNumNode: news } = this;
    // Must be read before the badge is switched on below. Only its first appearance is animated;
    // later messages just change the number.
    const isFirst = count > 0 && !news.active;
    this.chatNum = count;
    news.active = count > 0;
    this.chatNumLab.text = gameUtil.getI18nString(langEnum.UI_CHAT_MSG_NUM, count);
    if (!isFirst) return;
    // Ends an earlier rise before the badge is lowered. Lowering it from halfway would let it
    // settle below its proper place, a little further each time.
    finishTweens(news);
    news.y -= RISE;
    tween(news).by(RISING, { y: RISE }, 'sineOut').start();
  }

  /** The union's chat uses the same emojis. */
  private addEmoji(name: string): void {
    if (this.node.live) this.field.addEmoji(name);
  }

  /** Puts an undelivered message back into its field. */
  private giveBack(written: Written): void {
    const { drafts, field, shown } = this;
    const key = keyOf(written);
    // The text for the target on screen lives in the field, and its draft is out of date until
    // switchChannel() stores it. For other targets the draft is the only copy.
    if (key === keyOf(shown)) field.giveBack(written.text);
    else drafts.set(key, joined(written.text, drafts.get(key) ?? ''));
  }

  private setRefuseType(): void {
    const takes = ChatModel.canInvite();
    this.refuseMark.active = !takes;
    const key = takes ? langEnum.UI_CHAT_ALLOW_INVITE : langEnum.UI_CHAT_REFUSE_INVITE;
    this.refuseLab.text = gameUtil.getI18nString(key);
  }

  private updateRoom(): void {
    this.wait.updateWait();
  }
}

register({ ChatView });
