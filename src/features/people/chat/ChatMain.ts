/*
 * Shows the latest chat message as a single moving line and opens the chat when tapped. Once the
 * prefab of the line is loaded, begin subscribes to new messages and requests the chat and room
 * data. Messages are held in news until the next update, which passes the last one to updateMsg.
 * Old lines slide out and return to items for reuse.
 */
import { Component, register, type Tween, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadSurely } from '../../../core/loadSurely';
import { UITouchListener } from '../../../ui/UITouchListener';
import { gameUtil } from '../../../util/gameUtil';
import { ChatController } from './ChatController';
import { ChatEvent, type ChatMsg } from './ChatEvent';
import { CHAT_LINE, ChatMainItem } from './ChatMainItem';
import { ChatModel } from './ChatModel';
import { RoomController } from './RoomController';
import { openChat } from './talkTo';

const START_PRIORITY = 50;
const SECONDS = 0.3;

/** The newest message on the main view. A newer one pushes it out at the top. */
export class ChatMain extends Component {
  private readonly mask = this.bind('mask');
  private readonly clickNode = this.bind('clickNode');
  private item: ChatMainItem | null = null;
  private entry: Tween | null = null;
  private news: ChatMsg | null = null;
  /**
   * Lines that have left the mask and are free to be used again.
   */
  private readonly items: ChatMainItem[] = [];

  override start(): void {
    gameUtil.addPriorityLaterCallback(START_PRIORITY, () => {
      loadSurely(CHAT_LINE, this, () => this.begin());
    });
  }

  private begin(): void {
    // Listening starts before the requests go out, so none of the messages they bring is missed.
    EventMgr.on(ChatEvent.ADD_MSG, this.hear, this);
    ChatController.send12005();
    ChatController.send12006();
    RoomController.send12110();
    RoomController.send12114();
    const touch = UITouchListener.get(this.clickNode);
    touch.enableScale = false;
    touch.on('end', () => openChat());
    // A message may have reached the model before the listener existed.
    if (ChatModel.newMsg) this.updateMsg(ChatModel.newMsg);
  }

  private hear(msg: ChatMsg): void {
    this.news = msg;
  }

  /** Shows only the last message of each frame. */
  override update(): void {
    if (this.news) this.updateMsg(this.news);
    this.news = null;
  }

  private updateMsg(msg: ChatMsg): void {
    this.dismiss();
    // A line that is still sliding out isn't in the pool yet, so quick messages create another
    // one.
    const item = this.items.pop() ?? ChatMainItem.create(this.mask);
    item.node.active = true;
    item.init(msg);
    // With a mask 40 high, a line starts at -40, rests at 0 and later leaves towards 40.
    item.node.y = -this.mask.height;
    this.item = item;
    this.entry = tween(item.node).to(SECONDS, { y: 0 }).start();
  }

  private dismiss(): void {
    const { item } = this;
    if (!item) return;
    // A line may be pushed out while still coming in, and two tweens would then fight over its y.
    this.entry?.stop();
    this.item = null;
    tween(item.node)
      .to(SECONDS, { y: this.mask.height })
      .call(() => {
        item.node.active = false;
        this.items.push(item);
      })
      .start();
  }
}

register({ ChatMain });
