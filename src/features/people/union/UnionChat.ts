/*
 * Shows the union channel's messages in a virtual list inside a drawer that slides between two
 * offsets. Chat events and the player's own sends lead to updateChat or showChat, which bring the
 * row count, the empty hint and the arrow in line, while update moves the drawer a little each
 * frame. Whether the list rests at its end is kept in a flag, and that flag decides if a new
 * message scrolls the list.
 */
import {
  Alignment,
  Component,
  EditBox,
  type Node,
  register,
  ScrollEvent,
  VirtualList,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { UIUtil } from '../../../util/UIUtil';
import { ChatEvent, type Written } from '../chat/ChatEvent';
import { ChatItem } from '../chat/ChatItem';
import { ChatModel } from '../chat/ChatModel';
import { MessageField } from '../chat/MessageField';

const CHANNEL = ChatChannel.Union;
/** The space above the drawer, which keeps the house in sight. */
const [OPEN, CLOSED] = [0, 516];
/** The share of the remaining distance that the drawer covers per second. */
const SPEED = 14;
const SCROLL_SECONDS = 0.5;

/** The union's chat, in a drawer. */
export class UnionChat extends Component {
  private readonly drawer = this.bind('drawer');
  private readonly chatMask = this.bind('chatMask');
  private readonly chatArrow = this.bind('chatArrow');
  private readonly chatList = this.bind('chatList', VirtualList);
  private readonly tip = this.bind('drawer/tip');
  private readonly editBox = this.bind('editBox', EditBox);
  private readonly field = new MessageField(this.editBox, langEnum.UI_UNION_CHAT_PLACEHOLDER);
  private readonly emojiBase = this.bind('emojiNode');
  private readonly alignment = this.drawer.getComponent(Alignment);
  private _showChat = false;
  private _inBottom = true;
  /** The index of a new message. */
  private fresh = -1;

  override start(): void {
    EventMgr.on(ChatEvent.ADD_MSG_(CHANNEL), this.addMsg, this);
    // A deletion goes straight to updateChat, so it refreshes the rows without making one pop.
    EventMgr.on(ChatEvent.DELETE_MSG_(CHANNEL), this.updateChat, this);
    EventMgr.on(ChatEvent.CLEAR_MSGS, this.beginAnew, this);
    EventMgr.on(ChatEvent.SELECT_EMOJI, this.addEmoji, this);
    EventMgr.on(ChatEvent.REFUSED, this.giveBack, this);
    this.chatList.node.on(ScrollEvent.BEGAN, this.leaveBottom, this);
    this.chatList.node.on(ScrollEvent.TO_BOTTOM, this.reachBottom, this);
    this.editBox.submit = () => this.sendMsg();
    this.updateChat();
  }

  override update(dt: number): void {
    const { alignment, _showChat } = this;
    const goal = _showChat ? OPEN : CLOSED;
    const top = alignment?.top ?? goal;
    if (!alignment || top === goal) return;
    // At 60 frames per second the step is 14 / 60, about 23% of the rest, so opening goes from 516
    // to about 396 in the first frame. The cap at 1 keeps a long frame from overshooting the goal.
    const next = top + (goal - top) * Math.min(1, SPEED * dt);
    // The steps shrink with the distance and would hardly ever land on the goal, so the last unit
    // is skipped. Landing exactly also lets the equality test above end the work.
    alignment.top = Math.abs(next - goal) < 1 ? goal : next;
    for (const each of this.drawer.getComponentsInChildren(Alignment)) each.alignNow();
  }

  /** Rows are numbered from 0. */
  renderHandler(node: Node, index: number): void {
    const item = node.getComponent(ChatItem);
    item?.init(ChatModel.getChannelMsg(CHANNEL, index));
    if (index === this.fresh) item?.pop();
  }

  turn(): void {
    this.showChat(!this._showChat);
  }

  showChat(isShown: boolean): void {
    this._showChat = isShown;
    this.chatArrow.angle = isShown ? 180 : 0;
    this.chatMask.active = isShown;
    // Runs on closing as well, so the list follows new messages again after each turn of the
    // drawer.
    this.toBottom();
  }

  sendMsg(): void {
    if (this.field.send({ channel: CHANNEL }) && !this._showChat) this.showChat(true);
  }

  emoji(): void {
    uiManager.open(UIID.UIChatEmoji, {
      callback: (win: Node) => {
        UIUtil.setPosRelativeBase(win, { x: 0, y: 0 }, this.emojiBase, { x: 0, y: 1 });
        UIUtil.keepInCanvas(win);
      },
    });
  }

  /** The other chats' window uses the same emojis. */
  private addEmoji(name: string): void {
    if (this.node.live && !uiManager.isOpen(UIID.UIChat)) this.field.addEmoji(name);
  }

  /** Puts an undelivered message back into the field. */
  private giveBack({ channel, text }: Written): void {
    if (channel === CHANNEL) this.field.giveBack(text);
  }

  /** The player has joined another union, or has none: the unsent text was for the former one. */
  private beginAnew(channel: ChatChannel): void {
    if (channel !== CHANNEL) return;
    // The field is emptied first. Closing then sets _inBottom, so updateChat scrolls to the end of
    // the new messages even if the player had been reading older ones.
    this.field.text = '';
    this.showChat(false);
    this.updateChat();
  }

  private addMsg(): void {
    // The index is set only while updateChat runs. A row drawn later, as when scrolling back, is
    // compared with -1, which no row has, and doesn't pop again. A player reading older messages
    // gets no pop at all.
    this.fresh = this._inBottom ? ChatModel.getNewMsgIdx(CHANNEL) : -1;
    this.updateChat();
    this.fresh = -1;
  }

  private updateChat(): void {
    const { length } = ChatModel.getChannelMsgs(CHANNEL);
    // The row count has to be set before toBottom, which scrolls to an index that may have just
    // been added.
    this.chatList.numItems = length;
    this.tip.active = length === 0;
    if (this._inBottom) this.toBottom();
  }

  private toBottom(): void {
    this._inBottom = true;
    this.chatList.scrollTo(ChatModel.getNewMsgIdx(CHANNEL), SCROLL_SECONDS);
  }

  private leaveBottom(): void {
    // From here on new messages leave the list where it is, until it reaches its end again or the
    // drawer is turned.
    this._inBottom = false;
  }

  private reachBottom(): void {
    this._inBottom = true;
  }
}

register({ UnionChat });
