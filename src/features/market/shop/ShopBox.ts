/*
 * Fills the box shop's panel. The prefabs load first, then onInit() requests the goods and adds
 * the super box, and each update of the shop refills the row of cells.
 */
import { register } from '../../../../engine';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopBoxItem } from './ShopBoxItem';
import { ShopBoxTenDrawsItem } from './ShopBoxTenDrawsItem';
import { ShopModel } from './ShopModel';

/** Boxes for keys, hearts, diamonds and videos, followed by the super box. */
export class ShopBox extends ShopBase {
  private readonly cells = new CellRow(this, () => ShopBoxItem.create(this.itemsNode));

  override start(): void {
    super.start();
    this.loadCells('ShopBoxItem', 'ShopBoxTenDrawsItem');
  }

  override onInit(): void {
    super.onInit();
    ShopBoxTenDrawsItem.create(this.itemsNode);
  }

  override updateShop(): void {
    // Cells receive an index, not the good, and look the good up themselves.
    this.cells.show(ShopModel.getGoods(this.shopType), (cell, { index }) => cell.updateArgs(index));
  }
}

register({ ShopBox });
