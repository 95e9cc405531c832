/*
 * Shows one friend's waiting gift, with a button to accept it and another to accept it and give
 * one back. The row keeps the friend it was last given and changes nothing itself when pressed; it
 * only sends requests, and shows new values at the next setDate.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { UIUtil } from '../../../util/UIUtil';
import { PlayerCP } from '../../common/components/PlayerCP';
import { FriendController } from './FriendController';
import { type Friend, FriendModel } from './FriendModel';

/** A friend's gift. */
export class FriendAwardItem extends Component {
  private readonly player = this.bind('player', PlayerCP);
  /** How many of the friend's gifts are waiting. */
  private readonly descLab = this.bind('descLab', Label);
  private readonly feedbackBtn = this.bind('feedbackBtn');
  private readonly gainBtn = this.bind('gainBtn');
  private friend: Friend | null = null;

  static create(parent?: Node | null): FriendAwardItem {
    return makeCell(FriendAwardItem, 'ui/prefabs/friend/FriendAwardItem', parent);
  }

  setDate(friend: Friend): void {
    this.friend = friend;
    this.player.show(friend);
    this.descLab.text = `X${friend.is_recv}`;
    // Someone who has already been given a gift can't be given another, so only plain accepting is
    // left.
    this.feedbackBtn.active = !friend.is_send;
    for (const button of [this.feedbackBtn, this.gainBtn]) {
      // Both buttons accept a gift, so both turn grey when no more can be taken.
      UIUtil.setGreys(button, !FriendModel.canTake);
    }
  }

  onGainBtn(): void {
    if (this.friend) FriendController.send11413(this.friend.id);
  }

  /** Accepts the gift and returns one. */
  onFeedbackBtn(): void {
    if (!this.friend) return;
    // These are two separate requests: the second doesn't wait for the first, and either can fail
    // alone.
    FriendController.send11413(this.friend.id);
    FriendController.send11412(this.friend.id);
  }
}

register({ FriendAwardItem });
