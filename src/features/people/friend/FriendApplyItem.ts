/*
 * Shows one request and sends the player's answer to it, hiding the buttons while the answer is on
 * its way.
 */
import { Component, type Node, register } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { PlayerCP } from '../../common/components/PlayerCP';
import { FriendController } from './FriendController';
import type { Applicant } from './FriendModel';

/** A request to become friends. */
export class FriendApplyItem extends Component {
  private readonly player = this.bind('player', PlayerCP);
  private readonly answers = this.bind('answers');
  apply: Applicant | null = null;

  static create(parent?: Node | null): FriendApplyItem {
    return makeCell(FriendApplyItem, 'ui/prefabs/friend/FriendApplyItem', parent);
  }

  setDate(apply: Applicant): void {
    this.apply = apply;
    this.player.show(apply);
    // Answering hides the buttons, so setting the data has to bring them back, for a new applicant
    // as well as for the same one.
    this.answers.active = true;
  }

  agree(): void {
    this.answer(1);
  }

  refuse(): void {
    this.answer(0);
  }

  /** The buttons return if the server refuses. */
  private answer(isAgree: 0 | 1): void {
    // The buttons go only if the answer was really sent; otherwise they stay for another try.
    if (this.apply && FriendController.send11407(this.apply.id, isAgree))
      this.answers.active = false;
  }
}

register({ FriendApplyItem });
