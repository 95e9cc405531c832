/*
 * Shows a feature's packs as tabs and sells the selected one. Opening builds the tabs and selects
 * one, which emits an event instead of calling back directly, so a subclass must route that event
 * to selectMenu before it calls the base start. selectMenu then fills in the contents, countdown
 * and price, and sets the pack that buy works on. Subclasses also supply the packs, the tabs and
 * the order for a currency.
 */
import { Label, type Node } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { copyCell } from '../../../ui/copyCell';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RoleModel } from '../../account/role/RoleModel';
import { ChargeController } from '../charge/ChargeController';
import { tellMissing } from '../shop/tellMissing';
import type { GiftPack } from './PackList';
import { PackPrice } from './PackPrice';
import { PushGiftItemCP } from './PushGiftItemCP';
import type { PushGiftMenuCP } from './PushGiftMenuCP';

/** The code of the message that the offer has ended. */
const OVER = 1182;

export interface PackArgs {
  /** The feature whose icon was tapped. */
  readonly mod?: number | undefined;
  /** Passed by a jump: the id of the pack to show. */
  readonly jumpArgs?: { readonly idx?: number };
}

/** A window with the packs of one feature, one at a time: contents, remaining time and price. */
export abstract class PackView<P extends GiftPack> extends BaseView {
  protected gift: P | undefined;
  /**
   * The position to open at; a subclass may set it before start.
   */
  protected idx = 0;
  private readonly titleLabel = this.bind('titleLabel', Label);
  private readonly time = this.bind('time', Label);
  private readonly itemsNode = this.bind('itemsNode');
  private readonly addNode = this.bind('addNode');
  private readonly menusNode = this.bind('menusNode');
  private readonly price = this.bind('price', PackPrice);
  private readonly countdown = this.time.addComponent(CountdownCP);
  private readonly items: PushGiftItemCP[] = [];
  /**
   * Separators between the goods. Index 0 stays empty, as none precedes the first.
   */
  private readonly flags: Node[] = [];
  private readonly menus: PushGiftMenuCP[] = [];
  /**
   * Taken when the view is updated, so a pack in it can expire while the window is open.
   */
  private gifts: readonly P[] = [];

  override start(): void {
    this.updateView();
  }

  updateView(): void {
    this.gifts = this.findGifts();
    if (this.gifts.length === 0) {
      this.close();
      return;
    }
    this.menusNode.active = this.gifts.length > 1;
    for (const [i, gift] of this.gifts.entries()) {
      // Tabs are kept and refilled on later updates.
      this.menus[i] ??= this.makeMenu(this.menusNode);
      this.menus[i].initMenu(i, gift);
    }
    // Falls back on the first tab if idx lies past the last one.
    (this.menus[this.idx] ?? this.menus[0])?.select();
  }

  /** Shows the pack at this position. */
  selectMenu(index: number): void {
    const gift = this.gifts[index];
    if (!gift) return;
    this.idx = index;
    this.gift = gift;
    this.titleLabel.text = gameUtil.getI18nString(gift.name) ?? '';
    const format = gameUtil.getI18nString(langEnum.UI_PUSH_GIFT_REFRESH);
    this.countdown.setTimestamp(gift.time, format);
    this.showGains(gift);
    this.price.show(gift);
  }

  buy(): void {
    const { gift } = this;
    if (!gift) return;
    const price = gift.now_price[0];
    // Time is checked again here, before any payment, because the list may be older than the
    // pack's end.
    if (gift.time <= ServerTime.now) {
      EventMgr.emit(MessageEvent.MESSAGE_CODE, OVER);
      this.close();
    } else if (gift.charge.id) {
      // The window closes when the pack arrives.
      ChargeController.pay(gift.charge, gift.id);
    } else if (price && Number(RoleModel.asset.getSubVal(price.bid)) >= price.num) {
      this.order(gift.id);
      // Unlike a payment in money, this doesn't wait for the answer.
      this.close();
    } else if (price) {
      // Reached when the balance is below the price.
      tellMissing(price.bid);
    }
  }

  /** The packs currently on offer. */
  protected abstract findGifts(): readonly P[];
  protected abstract makeMenu(parent: Node): PushGiftMenuCP;
  /** Buys a pack for a currency. */
  protected abstract order(id: number): void;

  private showGains({ gain }: P): void {
    // Covers cells left from a larger pack: after five goods, a pack of two refills cells 0 and 1
    // and hides 2 to 4.
    const count = Math.max(this.items.length, gain.length);
    for (let i = 0; i < count; i++) {
      if (i > 0) this.flags[i] ??= copyCell(this.addNode);
      this.items[i] ??= PushGiftItemCP.create(this.itemsNode);
      const thing = gain[i];
      const sign = this.flags[i];
      if (sign) sign.active = !!thing;
      // The cast holds because the cell was created above if it was missing.
      const item = this.items[i] as PushGiftItemCP;
      item.node.active = !!thing;
      if (thing) item.initItem(thing.bid, thing.num);
    }
  }
}
