import { register } from '../../../../engine';
import { ItemType } from '../../../dataEnum/ItemType';
import { EDataUtil } from '../../../util/EDataUtil';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopExchangeItemCP } from './ShopExchangeItemCP';
import { type Good, ShopModel } from './ShopModel';

/** The panel's height while there is nothing to be had. */
const EMPTY = 170;

/** Gives things for others that the player has too many of. */
export class ShopExchange extends ShopBase {
  private readonly none = this.bind('none');
  private readonly cells = new CellRow(this, () => ShopExchangeItemCP.create(this.itemsNode));

  override start(): void {
    super.start();
    this.loadCells('ShopExchangeItem');
  }

  override updateShop(): void {
    const goods = ShopModel.getGoods(this.shopType);
    this.none.active = !goods.some(isShown);
    this.resize();
    this.cells.show(goods, (cell, good) => {
      cell.node.active = isShown(good);
      cell.updateArgs(good);
    });
  }

  override resize(): void {
    super.resize();
    if (this.none.active) this.node.height = EMPTY;
  }
}

/** Who has nothing to give for it doesn't see it, unless it is a box. */
function isShown({ goods_id, goods_num }: Good): boolean {
  const item = EDataUtil.getShopGoodEData(goods_id)?.item_bid ?? 0;
  return goods_num > 0 || EDataUtil.getItemType(item) === ItemType.Box;
}

register({ ShopExchange });
