/*
 * Lists the goods that ShopModel holds for this shop's type. Each cell gets the type and the
 * good's index, not the good itself, and updateShop passes them again whenever it runs.
 */
import { register } from '../../../../engine';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopItem } from './ShopItem';
import { ShopModel } from './ShopModel';

const HEIGHT = 172;

/** Sells gold for diamonds, up to a weekly limit. */
export class ShopGold extends ShopBase {
  private readonly cells = new CellRow(this, () => ShopItem.create(this.itemsNode, HEIGHT));

  override start(): void {
    super.start();
    this.loadCells('ShopItem');
  }

  override updateShop(): void {
    const { shopType: type } = this;
    this.cells.show(ShopModel.getGoods(type), (cell, { index }) =>
      cell.updateArgs({ type, index }),
    );
  }
}

register({ ShopGold });
