/*
 * Shows one suggested player with either a button to ask them or a mark that they have been asked.
 * That choice is worked out anew from the player's data and the model's own record of requests,
 * both when the row gets a player and on each UPDATA_Send. Pressing the button only sends the
 * request.
 */
import { Component, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { makeCell } from '../../../ui/makeCell';
import { PlayerCP } from '../../common/components/PlayerCP';
import { FriendController } from './FriendController';
import { FriendEvent } from './FriendEvent';
import { FriendModel, type Recommended } from './FriendModel';

/** A player who could become a friend. */
export class FriendAddItem extends Component {
  private readonly player = this.bind('player', PlayerCP);
  private readonly addFriendBtn = this.bind('addFriendBtn');
  private readonly applied = this.bind('applied');
  private who: Recommended | null = null;

  static create(parent?: Node | null): FriendAddItem {
    return makeCell(FriendAddItem, 'ui/prefabs/friend/FriendAddItem', parent);
  }

  override onLoad(): void {
    // The event names no player, so the row checks its own again.
    EventMgr.on(FriendEvent.UPDATA_Send, this.showState, this);
  }

  setDate(who: Recommended): void {
    this.who = who;
    this.player.show(who);
    this.showState();
  }

  add(): void {
    if (this.who) FriendController.send11405(this.who.id);
  }

  private showState(): void {
    const { who } = this;
    // Either source is enough: with is_apply at 0, a request recorded in the model still hides the
    // button.
    const isAsked = !!who && (who.is_apply > 0 || FriendModel.selfApplied(who.id));
    this.addFriendBtn.active = !isAsked;
    this.applied.active = isAsked;
  }
}

register({ FriendAddItem });
