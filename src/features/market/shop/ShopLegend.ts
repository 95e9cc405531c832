/*
 * Fills a shop page with cards, rebuilding the whole list of arguments from the two models
 * whenever the shop or its charges change. `start` requests the cards' prefab, and `onInit`
 * subscribes and draws for the first time.
 */
import { register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ChargeEvent } from '../charge/ChargeEvent';
import { ChargeModel } from '../charge/ChargeModel';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopLegendItem } from './ShopLegendItem';
import { ShopModel } from './ShopModel';

/** Cards of legends: first those sold for money, then the other goods. */
export class ShopLegend extends ShopBase {
  private readonly cells = new CellRow(this, () => ShopLegendItem.create(this.itemsNode));

  override start(): void {
    super.start();
    this.loadCells('ShopLegendItem');
  }

  override onInit(): void {
    super.onInit();
    EventMgr.on(ChargeEvent.UPDATE_CHARGES, this.updateShop, this);
    this.updateShop();
  }

  override updateShop(): void {
    const { shopType: type } = this;
    const charges = ChargeModel.getChargesIDArray(type).map((id) => ({ type, id }));
    const goods = ShopModel.getGoods(type).map(({ index }) => ({ type, index }));
    // Charges carry an `id` and goods an `index`, which is how a card tells them apart. With two
    // charges and three goods, the goods take the third to fifth cards.
    this.cells.show([...charges, ...goods], (cell, args) => cell.updateArgs(args));
  }
}

register({ ShopLegend });
