/*
 * Shows one pack with up to two of its contents, its old and new price and how many are left, and
 * starts the payment when tapped. `updateArgs` stores only the charge's id; `updateCharge` looks
 * the charge up and redraws everything, both then and when an event names that id. If the pack
 * holds a box, its holder is remembered so that it can be animated and its contents shown on
 * request.
 */
import { Component, Label, type Node, register, Sprite, stopTweens } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ItemType } from '../../../dataEnum/ItemType';
import { langEnum } from '../../../dataEnum/LangEnum';
import { LightSweep } from '../../../ui/components/LightSweep';
import { breathe } from '../../../ui/endless';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ChargeController } from '../charge/ChargeController';
import { ChargeEvent } from '../charge/ChargeEvent';
import { type Charge, ChargeModel } from '../charge/ChargeModel';
import { PriceTag } from './PriceTag';
import { ShopSubItem } from './ShopSubItem';

const DEFAULT_GROUND = 20001;

/** A pack: its contents, their single price, and the price of the pack. */
export class ShopLimitItem extends Component {
  private readonly bg = this.bind('bg', Sprite);
  /** The background when it is sold out. */
  private readonly out = this.bind('out');
  /**
   * Places here match those in a charge's `show` and in `_items`.
   */
  private readonly holders = [this.bind('item1'), this.bind('item2')];
  private readonly desc = this.bind('desc', Label);
  /** The contents beyond the two that are shown. */
  private readonly more = this.bind('more', Label);
  private readonly oldPrice = this.bind('oldPrice', Label);
  private readonly discount = this.bind('discount', Label);
  private readonly price = this.bind('price', PriceTag);
  private readonly limit = this.bind('limit', Label);
  /** Shows what is in the pack's box, if it has one. */
  private readonly boxInfo = this.bind('boxInfo');
  private readonly addNode = this.bind('addNode');
  private readonly flashShader = this.bind('flashShader', LightSweep);
  private readonly _items: ShopSubItem[] = [];
  private _chargeID = '';
  private _boxBID = 0;
  private _boxNode: Node | null = null;

  static create(parent: Node | null, z = 0): ShopLimitItem {
    return makeCell(ShopLimitItem, 'ui/prefabs/shop/ShopLimitItem', parent, z);
  }

  override start(): void {
    UITouchListener.get(this.node).on('end', this.click, this);
    UITouchListener.get(this.boxInfo).on('end', (event) => {
      // Keeps the tap from going on to the cell's own listener, which would start a payment.
      event.stop();
      this.showBox();
    });
    // This event is sent for any charge, with its id as the argument. `onUpdate` filters it, so
    // nothing has to be subscribed again when the cell gets another pack.
    EventMgr.on(ChargeEvent.UPDATE_CHARGE_ID, this.onUpdate, this);
  }

  updateArgs({ id }: { id: string }): void {
    this._chargeID = id;
    this.updateCharge();
  }

  updateCharge(): void {
    const charge = ChargeModel.getChargeByID(this._chargeID);
    // An unknown id leaves the former look in place.
    if (!charge) return;
    const text = (key: number) => gameUtil.getI18nString(key) ?? '';
    this.desc.text = text(charge.name);
    this.more.text = text(charge.desc);
    this.more.node.active = !!this.more.text;
    this.oldPrice.text = text(charge.old_price);
    this.discount.text = text(charge.discount);
    EDataUtil.setShopSpriteFrame(this.bg, charge.bg || DEFAULT_GROUND);
    this.showItems(charge);
    // With a limit of 2 and 1 bought, 1 is left. With 2 bought, none is left and the pack counts
    // as bought.
    const left = Math.max(0, charge.day_limit - charge.day_count);
    const isBought = charge.is_buy === 1 || (charge.day_limit > 0 && left === 0);
    // Without a limit, `left` is 0 although the pack is still for sale, so `left || 1` shows 1
    // instead of a misleading 0.
    const rest = gameUtil.getI18nString(langEnum.UI_SHOP_REMAIN_FMT, isBought ? 0 : left || 1);
    this.limit.text = charge.angle_icon ? `${rest} (${text(charge.angle_icon)})` : rest;
    // Stops taps from paying for a pack that is sold out, and allows them again once it is
    // renewed. The box's info has a listener of its own, which isn't switched here.
    UITouchListener.get(this.node).enabled = !isBought;
    this.flashShader.enabled = !isBought;
    if (isBought) this.price.showSoldOut();
    else this.price.showMoney(text(charge.show_price));
    this.out.active = isBought;
    for (const holder of this.holders) UIUtil.setGreys(holder, isBought);
    // Has to follow `showItems`, which finds the box of this pack. A sold-out pack keeps still, as
    // the animation was stopped there.
    if (!isBought) this.playBoxAnim(true);
  }

  private onUpdate(id: string): void {
    if (id === this._chargeID) this.updateCharge();
  }

  /** The first two. */
  private showItems({ show, icon, icon2 }: Charge): void {
    // Runs before `_boxNode` is cleared, because the animation is stopped through it; the holder
    // would otherwise go on breathing under a pack without a box.
    this.playBoxAnim(false);
    this._boxBID = 0;
    this._boxNode = null;
    for (const [i, holder] of this.holders.entries()) {
      const thing = show[i];
      // A pack with a single content hides the second holder but keeps its item for later packs.
      holder.active = !!thing;
      if (!thing) continue;
      // `icon` belongs to the first content and `icon2` to the second.
      const picture = [icon, icon2][i];
      this._items[i] ??= ShopSubItem.create(holder);
      this._items[i].updateArgs({
        bid: thing.bid,
        num: thing.val,
        numPre: 'x',
        ...(picture && { icon: picture }),
      });
      // Only a box gets past this line. If both contents are boxes, the second one is remembered.
      if (EDataUtil.getItemType(thing.bid) !== ItemType.Box) continue;
      this._boxBID = thing.bid;
      this._boxNode = holder;
    }
    this.boxInfo.active = !!this._boxBID;
    this.addNode.active = show.length > 1;
  }

  private playBoxAnim(on: boolean): void {
    const { _boxNode: box } = this;
    if (!box) return;
    // Old tweens are ended and the size reset first, so repeated updates neither pile up
    // animations nor start from an enlarged box.
    stopTweens(box);
    box.scale = 1;
    if (!on) return;
    breathe(box, 1.1);
  }

  private click(): void {
    ChargeController.pay(ChargeModel.getChargeByID(this._chargeID));
  }

  private showBox(): void {
    const { _boxBID: bid } = this;
    const confirmText = gameUtil.getI18nString(langEnum.UI_CONFIRM);
    // An id of 0 means that the pack has no box, and nothing opens.
    if (bid) uiManager.open(UIID.UIBoxTip, { bid, confirmText });
  }
}

register({ ShopLimitItem });
