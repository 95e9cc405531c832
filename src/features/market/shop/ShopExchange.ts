import { register } from '../../../../engine';
import { ItemType } from '../../../dataEnum/ItemType';
import { EDataUtil } from '../../../util/EDataUtil';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopExchangeItemCP } from './ShopExchangeItemCP';
import { type Good, ShopModel } from './ShopModel';

/** Gives things for others that the player has too many of. */
export class ShopExchange extends ShopBase {
  private readonly cells = new CellRow(this, () => ShopExchangeItemCP.create(this.itemsNode));

  override start(): void {
    super.start();
    this.loadCells('ShopExchangeItem');
  }

  override updateShop(): void {
    this.cells.show(ShopModel.getGoods(this.shopType), (cell, good) => {
      cell.node.active = isShown(good);
      cell.updateArgs(good);
    });
  }
}

/** Who has nothing to give for it doesn't see it, unless it is a box. */
function isShown({ goods_id, goods_num }: Good): boolean {
  const item = EDataUtil.getShopGoodEData(goods_id)?.item_bid ?? 0;
  return goods_num > 0 || EDataUtil.getItemType(item) === ItemType.Box;
}

register({ ShopExchange });
