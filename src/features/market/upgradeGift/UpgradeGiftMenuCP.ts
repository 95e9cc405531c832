/*
 * Reuses the tab of PushGiftMenuCP with another prefab and another selection event, the one
 * UpgradeGiftView listens to, so its tabs don't share an event with other pack windows.
 */
import { type Node, register } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { PushGiftMenuCP } from '../pushGift/PushGiftMenuCP';
import { UpgradeGiftEvent } from './UpgradeGiftEvent';

/** The tab of a pack. */
export class UpgradeGiftMenuCP extends PushGiftMenuCP {
  protected override readonly selected = UpgradeGiftEvent.UPGRADE_GIFT_SELECT_MENU;

  static override create(parent: Node): UpgradeGiftMenuCP {
    return makeCell(UpgradeGiftMenuCP, 'ui/prefabs/upgradeGift/UpgradeGiftMenu', parent);
  }
}

register({ UpgradeGiftMenuCP });
