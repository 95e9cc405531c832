import { Component, register } from '../../../../engine';
import { PlayerCP } from '../../common/components/PlayerCP';
import { FriendController } from './FriendController';
import type { Applicant } from './FriendModel';

/** Somebody who wants to be a friend. */
export class FriendApplyItem extends Component {
  private readonly player = this.bind('player', PlayerCP);
  private apply: Applicant | null = null;

  setDate(apply: Applicant): void {
    this.apply = apply;
    this.player.show(apply);
  }

  agree(): void {
    if (this.apply) FriendController.send11407(this.apply.id, 1);
  }

  refuse(): void {
    if (this.apply) FriendController.send11407(this.apply.id, 0);
  }
}

register({ FriendApplyItem });
