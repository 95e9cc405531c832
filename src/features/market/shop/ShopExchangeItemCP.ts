/*
 * Shows one good of the exchange shop and opens the purchase question when it is tapped. The cell
 * keeps the good's index, not the good, and looks it up in ShopModel on each update. A tap hands
 * the same index to ShopController.openTip, which looks the good up once more.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { GoodCell } from './GoodCell';
import { priceOf } from './priceOf';
import { ShopController } from './ShopController';
import { ShopModel } from './ShopModel';
import { ShopSubItem } from './ShopSubItem';

/** Something to trade for surplus items. */
export class ShopExchangeItemCP extends Component {
  private readonly cell = GoodCell.of(this);
  private readonly desc = this.bind('desc', Label);
  private readonly itemNode = this.bind('itemNode');
  private item: ShopSubItem | null = null;
  private index = 0;

  static create(parent: Node | null): ShopExchangeItemCP {
    return makeCell(ShopExchangeItemCP, 'ui/prefabs/shop/ShopExchangeItem', parent);
  }

  override onLoad(): void {
    this.cell.onTap(() => ShopController.openTip(ShopType.Exchange, this.index));
  }

  updateArgs({ index }: { index: number }): void {
    this.index = index;
    const good = ShopModel.getGood(ShopType.Exchange, index);
    const row = good && EDataUtil.getShopGoodEData(good.goods_id);
    const price = good && priceOf(ShopType.Exchange, good);
    // If the good, its config row or its price is missing, the cell leaves its earlier content in
    // place.
    if (!row || !price) return;
    this.desc.text = gameUtil.getI18nConfigString(row.name) ?? '';
    // Created on the first update that has something to show, then reused for later goods.
    this.item ??= ShopSubItem.create(this.itemNode);
    this.item.updateArgs({ bid: row.item_bid, num: row.num, numPre: 'x' });
    this.cell.price.showCount(price);
    this.cell.sell(!ShopModel.isSoldOut(good));
  }
}

register({ ShopExchangeItemCP });
