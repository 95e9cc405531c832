/*
 * A tab that takes its behaviour from the push gift tab and replaces two things: the prefab, and
 * the selection event, which is the one RevengeGiftView listens to.
 */
import { type Node, register } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { PushGiftMenuCP } from '../pushGift/PushGiftMenuCP';
import { RevengeGiftEvent } from './RevengeGiftEvent';

/** The tab of a pack. */
export class RevengeGiftMenuCP extends PushGiftMenuCP {
  protected override readonly selected = RevengeGiftEvent.REVENGE_GIFT_SELECT_MENU;

  static override create(parent: Node): RevengeGiftMenuCP {
    return makeCell(RevengeGiftMenuCP, 'ui/prefabs/revengeGift/RevengeGiftMenu', parent);
  }
}

register({ RevengeGiftMenuCP });
