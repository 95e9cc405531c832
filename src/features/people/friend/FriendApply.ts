/*
 * Lists the requests the player has received and answers them all at once, while each row answers
 * its own. Both ways go through FriendController, which notes the answer in FriendModel.isAgree
 * when sending it. The view reads that note later, when the requests change, to choose how rows
 * leave.
 */
import { Component, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ListView2 } from '../../../ui/lists/ListView2';
import { openChat } from '../chat/talkTo';
import { FriendApplyItem } from './FriendApplyItem';
import { FriendController } from './FriendController';
import { FriendEvent } from './FriendEvent';
import { FriendModel } from './FriendModel';

/** An accepted request's row slides left to the friends. */
const ACCEPTED = { x: -600, opacity: 0 };

/** The requests to become friends. */
export class FriendApply extends Component {
  private readonly listView = this.bind('listView', ListView2);
  private readonly tip = this.bind('tip');
  private readonly answers = this.bind('answers');

  override start(): void {
    // The controller also emits this when the server refuses a single answer, so the requests may
    // be unchanged.
    EventMgr.on(FriendEvent.FRIEND_RED_POINT_UPDATA, this.updateView, this);
    this.updateView();
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, index: number): void {
    const apply = FriendModel.friendApply[index - 1];
    if (apply) node.getComponent(FriendApplyItem)?.setDate(apply);
  }

  updateView(): void {
    const ids = FriendModel.friendApply.map(({ id }) => id);
    this.tip.active = ids.length === 0;
    this.answers.active = ids.length > 0;
    // isAgree is the last answer sent, not one per request: after a 1 the rows get the slide,
    // after a 0 no special exit.
    this.listView.showKeys(ids, FriendModel.isAgree ? ACCEPTED : undefined);
  }

  /** Opens the chat, where the player can find people to befriend. */
  openChat(): void {
    openChat();
  }

  refuseAll(): void {
    // Once this succeeds, the controller replaces the requests with an empty list.
    FriendController.send11408(0);
  }

  acceptAll(): void {
    FriendController.send11408(1);
  }
}

register({ FriendApply });
