import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ChatChannel } from '../../../dataEnum/ChatEnum';
import { BaseView } from '../../../ui/BaseView';
import { ChatChannelItem } from './ChatChannelItem';
import { ChatEvent } from './ChatEvent';
import { ChatModel } from './ChatModel';

/** The world's channel, and with whom the player talks. */
export class ChatChannelView extends BaseView {
  private readonly content = this.bind('win/scrollView/content');

  override start(): void {
    EventMgr.on(ChatEvent.UPDATE_PERSON_MSGS, this.showAll, this);
    this.showAll();
  }

  private showAll(): void {
    this.content.destroyChildren();
    ChatChannelItem.create(this.content).init(ChatChannel.World);
    for (const rid of ChatModel.getPersonRid().toReversed()) {
      ChatChannelItem.create(this.content).init(ChatChannel.Person, rid);
    }
  }
}

register({ ChatChannelView });
