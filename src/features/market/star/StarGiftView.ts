/*
 * Lists the charges that belong to the star gift module. The ids are fetched at the start and
 * again whenever the charges change, and each row passes its own id to a StarGiftItemCP, which
 * looks up the rest.
 */
import { type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { gameUtil } from '../../../util/gameUtil';
import { ChargeEvent } from '../charge/ChargeEvent';
import { ChargeModel } from '../charge/ChargeModel';
import { StarGiftItemCP } from './StarGiftItemCP';

/** Packs of gem fragments, sold for money. */
export class StarGiftView extends BaseView {
  private readonly listView = this.bind('listView', ListView2);
  private _chargeIDs: readonly string[] = [];

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_STAR_GIFT_TITLE));
    EventMgr.on(ChargeEvent.UPDATE_CHARGES, this.updateGifts, this);
    this.updateGifts();
  }

  updateGifts(): void {
    this._chargeIDs = ChargeModel.getChargesIDArray(CliModIndex.STAR_GIFT);
    // The ids must be replaced before the count is set, because rows are filled from them by
    // position.
    this.listView.count = this._chargeIDs.length;
  }

  /** Fills a row. Rows are numbered from 1. */
  _renderHandler(node: Node, index: number): void {
    // Row 1 takes the id at index 0. A row beyond the end of the list finds no id and is left
    // untouched.
    const id = this._chargeIDs[index - 1];
    if (id) node.getComponent(StarGiftItemCP)?.initItem(id);
  }
}

register({ StarGiftView });
