/*
 * Draws one card that sells either a good or a charge for money, and reacts to taps on it.
 * `updateArgs` picks what to show, and the `charge` and `good` getters look it up anew each time,
 * so a redraw after an event shows the current data. The listener for a charge is bound to its id
 * and moves with the arguments, while those for assets and goods stay from `onLoad` on.
 */
import { Component, Label, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopGoodType, ShopType } from '../../../dataEnum/ShopEnum';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { ChargeController } from '../charge/ChargeController';
import { ChargeEvent } from '../charge/ChargeEvent';
import { type Charge, ChargeModel } from '../charge/ChargeModel';
import { GoodCell } from './GoodCell';
import { priceOf } from './priceOf';
import { ShopController } from './ShopController';
import { ShopEvent } from './ShopEvent';
import type { ShopItemArgs } from './ShopItem';
import { type Good, ShopModel } from './ShopModel';
import { ShopSubItem } from './ShopSubItem';

/** A legend's cards, for diamonds or money. */
export class ShopLegendItem extends Component {
  static readonly url = 'ui/prefabs/shop/ShopLegendItem';

  private readonly cell = GoodCell.of(this);
  private readonly desc = this.bind('desc', Label);
  private readonly desc2 = this.bind('desc2', Label);
  private readonly itemNode = this.bind('itemNode');
  /** Shows the contents of something sold for money. */
  private readonly helpNode = this.bind('helpNode');
  private item: ShopSubItem | null = null;
  /**
   * Names no good and no charge, so events before the first `updateArgs` change nothing.
   */
  private args: ShopItemArgs = { type: ShopType.Legend };

  static create(parent: Node | null): ShopLegendItem {
    return makeCell(ShopLegendItem, ShopLegendItem.url, parent);
  }

  override onLoad(): void {
    this.cell.onTap(() => this.click());
    UITouchListener.get(this.helpNode).on('end', this.help, this);
    EventMgr.on(RoleEvent.UPDATE_ASSET, this.updateView, this);
    EventMgr.on(RoleEvent.INIT_ASSET, this.updateView, this);
    EventMgr.on(ShopEvent.UPDATE_GOOD, this.updateGood, this);
  }

  updateArgs(args: ShopItemArgs): void {
    // Read before `args` is replaced, since the id is part of the event's name; a card reused for
    // another charge would otherwise keep reacting to the former one.
    const { id: former = '' } = this.args;
    EventMgr.off(ChargeEvent.UPDATE_CHARGE_ID_(former), this.updateView, this);
    this.args = args;
    if (args.id) EventMgr.on(ChargeEvent.UPDATE_CHARGE_ID_(args.id), this.updateView, this);
    this.helpNode.active = !!args.id;
    this.updateView();
  }

  updateView(): void {
    // A charge takes precedence over a good. With neither found, the card keeps its former look.
    const { charge, good } = this;
    if (charge) this.showCharge(charge);
    else if (good) this.showGood(good);
  }

  private get charge(): Charge | undefined {
    const { type, id } = this.args;
    return id ? ChargeModel.getCharge(type, id) : undefined;
  }

  private get good(): Good | undefined {
    // Places count from 1, so 0 finds no good.
    return ShopModel.getGood(this.args.type, this.args.index ?? 0);
  }

  private updateGood({ type, index }: { type: number; index: number }): void {
    if (type === this.args.type && index === this.args.index) this.updateView();
  }

  private showCharge({ name, desc, show, icon, show_price, day_limit, day_count }: Charge): void {
    const text = (key: number) => gameUtil.getI18nString(key) ?? '';
    const [first] = show;
    this.desc.text = text(name);
    // A `desc` key of 0 stands for no second line and isn't looked up.
    this.desc2.text = desc ? text(desc) : '';
    // A charge without contents hides the holder, and with it the picture left from an earlier
    // charge.
    this.itemNode.active = !!first;
    if (first) this.showItem({ bid: first.bid, num: first.val, icon });
    this.cell.price.showMoney(text(show_price));
    // A `day_limit` of 0 means no limit; with a limit of 1, the first purchase ends the sale.
    this.cell.sell(day_limit === 0 || day_count < day_limit);
  }

  private showGood(good: Good): void {
    const row = EDataUtil.getShopGoodEData(good.goods_id);
    const price = priceOf(this.args.type, good);
    // Comes before the first change to the card, so missing data leaves the former look whole.
    if (!row || !price) return;
    this.desc.text = gameUtil.getI18nConfigString(row.name) ?? '';
    const { UI_SHOP_REMAIN_FMT } = langEnum;
    // Kept from going below zero: 4 bought out of 3 shows 0, not -1. A `buy` of 0 means no limit,
    // and the line below then leaves the text empty.
    const left = Math.max(0, row.buy - good.bought_times);
    this.desc2.text = row.buy > 0 ? gameUtil.getI18nString(UI_SHOP_REMAIN_FMT, left) : '';
    this.itemNode.active = true;
    const icon = row.type === ShopGoodType.Asset ? row.icon : undefined;
    // The `icon` key is added only if there is a picture, instead of being passed as undefined.
    this.showItem({ bid: row.item_bid, num: row.num, numPre: 'x', ...(icon && { icon }) });
    this.cell.price.show(price);
    this.cell.sell(!ShopModel.isSoldOut(good));
  }

  private showItem(thing: Parameters<ShopSubItem['updateArgs']>[0]): void {
    // Made once and reused, as each event may redraw the card.
    this.item ??= ShopSubItem.create(this.itemNode);
    this.item.updateArgs(thing);
  }

  private help(): void {
    // Explains only the first of the contents. The charge may be missing, which leaves nothing to
    // open.
    const [first] = this.charge?.show ?? [];
    if (first) EDataUtil.openTip({ bid: first.bid });
  }

  private click(): void {
    const { type, index, id } = this.args;
    // The charge is looked up at the moment of the tap, so payment starts from the current data
    // and not from what was last drawn.
    if (id) ChargeController.pay(this.charge);
    else if (index) ShopController.openTip(type, index);
  }
}

register({ ShopLegendItem });
