/*
 * Lists the packs of one shop, one cell per charge id. The list is drawn at the start and again
 * when the charges or the chest statuses change; cells are kept by place, so a redraw rebinds them
 * instead of building new ones.
 */
import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { ChargeEvent } from '../../market/charge/ChargeEvent';
import { ChargeModel } from '../../market/charge/ChargeModel';
import { FossilEvent } from './FossilEvent';
import { FossilGiftItemCP } from './FossilGiftItemCP';

const SHOP = CliModIndex.EDU_EVO_GIFT;

/** Packs of keys for the evolution chests, sold for money. */
export class FossilGiftView extends BaseView {
  private readonly itemNode = this.bind('itemNode');
  private readonly _items: FossilGiftItemCP[] = [];

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_FOSSIL_GIFT_NAME));
    EventMgr.on(ChargeEvent.UPDATE_CHARGES, this.updateView, this);
    // A pack that can be bought only once mustn't be paid for twice.
    EventMgr.on(ChargeEvent.UPDATE_CHARGE_(SHOP), this.updateView, this);
    // Whether a pack is sold depends on its chest's status, so that change must redraw the cells
    // too.
    EventMgr.on(FossilEvent.FOSSIL_UPDATE_STATUS, this.updateView, this);
    this.updateView();
  }

  updateView(): void {
    const ids = ChargeModel.getChargesIDArray(SHOP);
    for (const [i, id] of ids.entries()) {
      const item = this._items[i] ?? FossilGiftItemCP.create(this.itemNode);
      this._items[i] = item;
      // The cell may have been hidden by an earlier, shorter list.
      item.node.active = true;
      item.bindArgs({ type: SHOP, id });
    }
    // Surplus cells are hidden and kept for later: with 4 cells and 3 ids, the fourth is switched
    // off.
    for (const { node } of this._items.slice(ids.length)) node.active = false;
  }
}

register({ FossilGiftView });
