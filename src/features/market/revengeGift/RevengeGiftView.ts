/*
 * Shows the active revenge gift packs in the shared pack view, which gets its packs, tabs and
 * purchase order from this class. Tabs report a selection by event, and a purchase goes through
 * the controller. The view closes on the event for a bought pack, not when the order is sent, so a
 * refused purchase leaves it open.
 */
import { type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { type PackArgs, PackView } from '../pushGift/PackView';
import { RevengeGiftController } from './RevengeGiftController';
import { RevengeGiftEvent } from './RevengeGiftEvent';
import { RevengeGiftMenuCP } from './RevengeGiftMenuCP';
import { RevengeGiftModel } from './RevengeGiftModel';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIRevengeGift]: PackArgs | undefined;
  }
}

type Pack = (typeof RevengeGiftModel.giftData)[number];

/** Packs for players who have lost several battles. */
export class RevengeGiftView extends PackView<Pack> {
  override onOpen(_previous: number, args?: PackArgs): void {
    const { idx } = args?.jumpArgs ?? {};
    // A missing index and 0 both leave the selection as it was.
    if (idx) this.idx = RevengeGiftModel.getIndex(idx);
  }

  override start(): void {
    EventMgr.on(RevengeGiftEvent.REVENGE_GIFT_REMOVE_GIFT, this.close, this);
    EventMgr.on(RevengeGiftEvent.REVENGE_GIFT_SELECT_MENU, this.selectMenu, this);
    super.start();
  }

  protected findGifts(): Pack[] {
    return RevengeGiftModel.getActiveGifts();
  }

  protected makeMenu(parent: Node): RevengeGiftMenuCP {
    return RevengeGiftMenuCP.create(parent);
  }

  protected order(id: number): void {
    RevengeGiftController.send13101(id);
  }
}

register({ RevengeGiftView });
