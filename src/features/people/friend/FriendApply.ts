import { Component, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ListView2 } from '../../../ui/ListView2';
import { openChat } from '../chat/talkTo';
import { FriendApplyItem } from './FriendApplyItem';
import { FriendController } from './FriendController';
import { FriendEvent } from './FriendEvent';
import { FriendModel } from './FriendModel';

/** What becomes of a request's row: it goes to the friends, on the left. */
const ACCEPTED = { x: -600, opacity: 0 };

/** Who wants to be a friend. */
export class FriendApply extends Component {
  private readonly listView = this.bind('listView', ListView2);
  private readonly tip = this.bind('tip');
  private readonly answers = this.bind('answers');

  override start(): void {
    EventMgr.on(FriendEvent.FRIEND_RED_POINT_UPDATA, this.updateView, this);
    this.updateView();
  }

  /** Rows count from 1. */
  renderHandler(node: Node, index: number): void {
    const apply = FriendModel.friendApply[index - 1];
    if (apply) node.getComponent(FriendApplyItem)?.setDate(apply);
  }

  updateView(): void {
    const ids = FriendModel.friendApply.map(({ id }) => id);
    this.tip.active = ids.length === 0;
    this.answers.active = ids.length > 0;
    this.listView.showKeys(ids, FriendModel.isAgree ? ACCEPTED : undefined);
  }

  /** Whoever shows himself there is asked. */
  openChat(): void {
    openChat();
  }

  refuseAll(): void {
    FriendController.send11408(0);
  }

  acceptAll(): void {
    FriendController.send11408(1);
  }
}

register({ FriendApply });
