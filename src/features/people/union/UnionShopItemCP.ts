/*
 * Shows one good of a union shop with its name, item, limit, discount and price. `bindArgs`
 * remembers the place, finds the good in `ShopModel` and its table row by `goods_id`, and writes
 * everything from these two. It can be called again for the same or another place, which is how a
 * change in the shop reaches the cell.
 */
import { Component, Label, log, type Node, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ShopType } from '../../../dataEnum/ShopEnum';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { GoodCell } from '../../market/shop/GoodCell';
import { priceOf } from '../../market/shop/priceOf';
import { ShopController } from '../../market/shop/ShopController';
import { ShopModel } from '../../market/shop/ShopModel';
import { ShopSubItem } from '../../market/shop/ShopSubItem';

interface Place {
  readonly type: ShopType;
  /** Counts from 1. */
  readonly index: number;
}

/** A good of the union's shops. */
export class UnionShopItemCP extends Component {
  private readonly cell = GoodCell.of(this);
  private readonly nameLab = this.bind('desc', Label);
  private readonly itemNode = this.bind('itemNode');
  private readonly tag = this.bind('tag');
  private readonly limitDesc = this.bind('limitDesc', Label);
  private _item: ShopSubItem | null = null;
  private _arg: Place | null = null;

  static create(parent: Node | null): UnionShopItemCP {
    return makeCell(UnionShopItemCP, 'ui/prefabs/union/UnionShopItem', parent);
  }

  override onLoad(): void {
    // Reads `_arg` at the time of the tap, so this one listener serves whatever good is bound
    // later. Before the first `bindArgs` a tap does nothing.
    this.cell.onTap(() => this._arg && ShopController.openTip(this._arg.type, this._arg.index));
  }

  bindArgs(place: Place): void {
    this._arg = place;
    const good = ShopModel.getGood(place.type, place.index);
    if (!good) {
      log.error('商品不存在', place.type, place.index);
      return;
    }
    const row = EDataUtil.getShopGoodEData(good.goods_id);
    const price = priceOf(place.type, good);
    // Without a row or a price there is nothing to draw, and the cell returns before it touches
    // its texts.
    if (!row || !price) {
      ShopModel.note('表没有数据', good.goods_id);
      return;
    }
    this.nameLab.text = gameUtil.getI18nConfigString(row.name) ?? '';
    // The item is created with the first good and only updated after that.
    this._item ??= ShopSubItem.create(this.itemNode);
    this._item.updateArgs({ bid: row.item_bid, num: row.num, numPre: 'x' });
    // Doesn't go below 0: with a limit of 3, buying 1 leaves 2, and a count of 4 leaves 0.
    const left = Math.max(row.buy - good.bought_times, 0);
    // A limit of 0 means that there is none, so the label is hidden.
    this.limitDesc.node.active = row.buy > 0;
    this.limitDesc.text = gameUtil.getI18nString(langEnum.UI_UNION_SHOP_LIMIT_NUM, left, row.buy);
    const { asset_old_val: before, asset_val: now } = row;
    this.tag.active = before > now;
    // An old price of 200 and a new one of 150 give 100 × 50 / 200, shown as "-25%". Without a
    // higher old price the tag is hidden, whatever its text.
    UIUtil.setText(this.tag, `-${Math.round((100 * (before - now)) / before)}%`);
    this.cell.price.show(price);
    this.cell.sell(!ShopModel.isSoldOut(good));
  }
}

register({ UnionShopItemCP });
