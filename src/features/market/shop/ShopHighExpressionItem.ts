/*
 * Sells a fixed set of emojis as one good that isn't in a shop's list. Name, emojis and cost come
 * from static config, and whether they are bought comes from ShopModel. A tap leads through the
 * controller's question to the order. The server's word on the purchase then sets getHighEmoji and
 * emits BUY_EMOJI, which updates the cell.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { CellRow } from './CellRow';
import { GoodCell } from './GoodCell';
import { type Price, priceOfAsset } from './priceOf';
import { ShopController } from './ShopController';
import { ShopEvent } from './ShopEvent';
import { ShopModel } from './ShopModel';
import { ShopSubItem } from './ShopSubItem';
import { tellMissing } from './tellMissing';

/** Emojis for battles, which are bought once. */
export class ShopHighExpressionItem extends Component {
  private readonly cell = GoodCell.of(this);
  private readonly title = this.bind('title', Label);
  private readonly itemNode = this.bind('itemNode');
  private readonly emojis = new CellRow(this, () => ShopSubItem.create(this.itemNode));
  /**
   * Without config the object is empty: no emojis are listed, there is no price, and a tap does
   * nothing.
   */
  private readonly data = EDataUtil.getShopGoodStaticEData() ?? {};

  /** Placed after all cards, even if they load later. */
  static create(parent: Node | null): ShopHighExpressionItem {
    return makeCell(ShopHighExpressionItem, 'ui/prefabs/shop/ShopHighExpressionItem', parent, 1);
  }

  override start(): void {
    const { buy_emoji_name = '', buy_emoji_ids = [] } = this.data;
    this.title.text = gameUtil.getI18nConfigString(buy_emoji_name) ?? '';
    this.emojis.show(buy_emoji_ids, (cell, emoji) => cell.addEmojiAnim(emoji));
    this.cell.onTap(() => this.click());
    // The assets matter too, because the price also tells whether the player has enough.
    for (const event of [ShopEvent.BUY_EMOJI, RoleEvent.UPDATE_ASSET, RoleEvent.INIT_ASSET]) {
      EventMgr.on(event, this.updateView, this);
    }
    this.updateView();
  }

  updateView(): void {
    const { price } = this;
    if (price) this.cell.price.show(price);
    this.cell.sell(!ShopModel.getHighEmoji);
  }

  /**
   * Worked out on each use, so a tap goes by what the player has at that moment. Only the first
   * entry of the cost counts.
   */
  private get price(): Price | undefined {
    const cost = this.data.buy_emoji_cost?.[0];
    return cost && priceOfAsset([Number(cost[0]), cost[1]]);
  }

  private click(): void {
    const { price } = this;
    // The emojis are bought once, so a tap after that does nothing.
    if (!price || ShopModel.getHighEmoji) return;
    // A player who has too little is told what is missing and isn't asked to confirm.
    if (!price.isEnough) tellMissing(price.code);
    else ShopController.askFor(this.title.text, price, () => ShopController.buyHighEmoji());
  }
}

register({ ShopHighExpressionItem });
