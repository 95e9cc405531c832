/*
 * Fills in the price area of a pack: what it costs now, the struck-out price and the percentage
 * saved. A pack with a charge id is priced in money with ready-made texts, another one in a
 * currency by its first price entries.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { PriceTag } from '../shop/PriceTag';
import { priceOfAsset } from '../shop/priceOf';
import type { GiftPack } from './PackList';

/** How far the line extends beyond the price it strikes out. */
const OVERHANG = 10;

/** In percent. Without both prices, `plus` gives the tenths left to pay. */
function savedBy({ plus, price: [before], now_price: [now] }: GiftPack): number {
  // Rounded down: from 300 to 200 saves 33%. An empty price list leaves its entry undefined and
  // leads to the next line.
  if (before && now) return Math.floor((100 * (before.num - now.num)) / before.num);
  // A plus of 7 means 70% is left to pay, so 30 is saved; 0 means no saving.
  return plus ? 100 - 10 * plus : 0;
}

/** The price of a pack, the shop price of the same goods, and the saving. */
export class PackPrice extends Component {
  private readonly price1 = this.bind('price1', Label);
  private readonly priceIcon1 = this.bind('priceIcon1', Sprite);
  private readonly before = this.bind('before');
  private readonly line = this.bind('line');
  /**
   * Bound to the node named tag, whereas the field tag is bound to buyNode.
   */
  private readonly discount = this.bind('tag');
  private readonly desc3 = this.bind('desc3', Label);
  private readonly tag = this.bind('buyNode', PriceTag);

  show(pack: GiftPack): void {
    const {
      charge,
      price: [before],
      now_price: [now],
    } = pack;
    const saved = savedBy(pack);
    // A pack that costs the same or more shows no discount.
    this.discount.active = saved > 0;
    this.desc3.text = gameUtil.getI18nString(langEnum.UI_PUSH_GIFT_DESC2, `${saved}%`);
    // Money texts need no currency icon.
    this.priceIcon1.node.active = !charge.id;
    if (charge.id) {
      this.tag.showMoney(gameUtil.getI18nString(charge.show_price) ?? '');
      this.strike(gameUtil.getI18nString(charge.old_price) ?? '');
    } else if (before && now) {
      this.tag.show(priceOfAsset([now.bid, now.num]));
      EDataUtil.setItemSpriteFrame(this.priceIcon1, before.bid);
      this.strike(gameUtil.grouped(before.num));
    }
  }

  private strike(price: string): void {
    this.price1.text = price;
    const { node } = this.price1;
    // The layout runs now because the width read next must fit the new text.
    UIUtil.doLayouts(this.before);
    const { width } = this.before;
    // With a label 80 wide in a container 120 wide, the line is 130 wide at x = -20.
    this.line.width = width + OVERHANG;
    this.line.x = (node.width - width) / 2;
  }
}

register({ PackPrice });
