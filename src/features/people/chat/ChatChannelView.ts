/*
 * Builds the list of chats and sizes the window to it. Each time the conversations are replaced,
 * showAll throws away all rows, creates them anew with the world channel first, and calls fit.
 */
import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { BaseView } from '../../../ui/BaseView';
import { UIUtil } from '../../../util/UIUtil';
import { ChatChannelItem } from './ChatChannelItem';
import { ChatEvent } from './ChatEvent';
import { ChatModel } from './ChatModel';

/** The window's height beyond that of its list. */
const AROUND = 48;

/** The world channel, and the player's conversations. */
export class ChatChannelView extends BaseView {
  private readonly win = this.bind('win');
  private readonly list = this.bind('win/scrollView');
  private readonly content = this.bind('win/scrollView/content');
  /**
   * Taken before fit first changes the list, so it stays the upper limit for later, longer
   * contents.
   */
  private readonly highest = this.list.height;

  override start(): void {
    EventMgr.on(ChatEvent.UPDATE_PERSON_MSGS, this.showAll, this);
    this.showAll();
  }

  private showAll(): void {
    this.content.destroyChildren();
    ChatChannelItem.create(this.content).init(ChatChannel.World);
    for (const rid of ChatModel.getPersonRid()) {
      ChatChannelItem.create(this.content).init(ChatChannel.Person, rid);
    }
    this.fit();
  }

  /** As high as the conversations need, with the top staying in place. */
  private fit(): void {
    const { content, list, win } = this;
    // The new rows must be laid out before the height of the content is read.
    UIUtil.doLayouts(content);
    // With a highest of 600 and a content of 400, spare is 200: the list becomes 400 high, the
    // window 448, and it moves up by 100.
    const spare = Math.max(this.highest - content.height, 0);
    list.height = this.highest - spare;
    content.y = list.height / 2;
    win.height = list.height + AROUND;
    win.y = spare / 2;
  }
}

register({ ChatChannelView });
