import { register } from '../../../../engine';
import { ItemType } from '../../../dataEnum/ItemType';
import { EDataUtil } from '../../../util/EDataUtil';
import { CellRow } from './CellRow';
import { ShopBase } from './ShopBase';
import { ShopExchangeItemCP } from './ShopExchangeItemCP';
import { type Good, ShopModel } from './ShopModel';

/** The opacity of goods that the player still has to collect for. */
const PALE = 130;
/** The height of the text above them. */
const WORDS = 76;

/** Trades items the player has too many of for others. */
export class ShopExchange extends ShopBase {
  private readonly none = this.bind('none');
  private readonly top = this.itemsNode?.y ?? 0;
  private readonly cells = new CellRow(this, () => ShopExchangeItemCP.create(this.itemsNode));

  override start(): void {
    super.start();
    this.loadCells('ShopExchangeItem');
  }

  override updateShop(): void {
    const goods = ShopModel.getGoods(this.shopType);
    const isNone = !goods.some(isShown);
    this.none.active = isNone;
    if (this.itemsNode) this.itemsNode.y = this.top - (isNone ? WORDS : 0);
    this.resize();
    this.cells.show(goods, (cell, good) => {
      cell.node.active = isNone || isShown(good);
      cell.node.opacity = isNone ? PALE : 255;
      cell.updateArgs(good);
    });
  }
}

/** Hides goods for which the player has nothing to trade, except boxes. */
function isShown({ goods_id, goods_num }: Good): boolean {
  const item = EDataUtil.getShopGoodEData(goods_id)?.item_bid ?? 0;
  return goods_num > 0 || EDataUtil.getItemType(item) === ItemType.Box;
}

register({ ShopExchange });
