/*
 * Shows one thing on sale, either a good found by its place in a shop or an offer for money found
 * by its id, and starts the purchase when tapped. `updateArgs` stores which one to show and moves
 * the event listeners along with it; `updateView` then looks the data up in the models and fills
 * the cell in one of two ways. Events for assets, goods and charges run the same lookup again, so
 * the cell holds only its arguments and no copy of the data. Where an `id` is given, it decides
 * both the listener and what a tap does.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopGoodType, ShopType } from '../../../dataEnum/ShopEnum';
import type { Row } from '../../../dataEnum/tables';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { ChargeController } from '../charge/ChargeController';
import { ChargeEvent } from '../charge/ChargeEvent';
import { type Charge, ChargeModel } from '../charge/ChargeModel';
import { GoodCell } from './GoodCell';
import { isNewPlant } from './isNewPlant';
import { priceOf } from './priceOf';
import { ShopController } from './ShopController';
import { ShopEvent } from './ShopEvent';
import { type Good, ShopModel } from './ShopModel';
import { ShopSubItem } from './ShopSubItem';

/** The height of the picture above the banner for the first purchase's bonus. */
const ABOVE_BANNER = 36;

export interface ShopItemArgs {
  readonly type: ShopType;
  /** The index of a good in the shop, from 1 on. */
  readonly index?: number;
  /** Alternatively, the id of something sold for money. */
  readonly id?: string;
}

/** A cell of the daily shop, and of those that sell diamonds and gold. */
export class ShopItem extends Component {
  private readonly cell = GoodCell.of(this);
  private readonly bg = this.bind('bg');
  private readonly lock = this.bind('lock');
  private readonly lockCount = this.bind('lockCount', Label);
  /** The kind of good that will appear here. */
  private readonly lockedGood = this.bind('lockedGood', Label);
  private readonly lockDesc = this.bind('lockDesc', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly itemNode = this.bind('itemNode');
  private readonly diamondBanner = this.bind('diamondBanner');
  private readonly isFirstDesc = this.bind('isFirstDesc', Label);
  private readonly isFirstIcon = this.bind('isFirstIcon', Sprite);
  private readonly isFirstNum = this.bind('isFirstNum', Label);
  private readonly tagNode = this.bind('tagNode');
  private readonly newNode = this.bind('newNode');
  /**
   * The item's own height in the layout, read here before `showCharge` can move the node to
   * `ABOVE_BANNER`. It has to stay below `itemNode`, because fields are initialised in order.
   */
  private readonly place = this.itemNode.y;
  private item: ShopSubItem | null = null;
  /**
   * Has neither index nor id, so an asset event that arrives before the first `updateArgs` finds
   * nothing to show and draws nothing.
   */
  private args: ShopItemArgs = { type: ShopType.Daily };

  static create(parent: Node | null, height: number): ShopItem {
    const item = makeCell(ShopItem, 'ui/prefabs/shop/ShopItem');
    // Set before the cell enters the scene, where its parts are aligned.
    item.node.height = height;
    parent?.addChild(item.node);
    return item;
  }

  override onLoad(): void {
    this.cell.onTap(() => this.click());
    this.lockDesc.text = gameUtil.getI18nString(langEnum.UI_DAILY_UNLOCK);
    // A tap on the cover of a locked slot tells the player how many trophies open it.
    UITouchListener.get(this.lock).on('end', this.tellLock, this);
    // Changes in a currency decide whether the player can afford a price.
    EventMgr.on(RoleEvent.UPDATE_ASSET, this.updateView, this);
    EventMgr.on(RoleEvent.INIT_ASSET, this.updateView, this);
  }

  updateArgs(args: ShopItemArgs): void {
    EventMgr.off(ShopEvent.UPDATE_GOOD, this.updateGood, this);
    // The event's name is built from the former type, so this has to run before `args` is
    // replaced; otherwise the old listener would stay and redraw the cell for the wrong shop.
    EventMgr.off(ChargeEvent.UPDATE_CHARGE_(this.args.type), this.updateView, this);
    this.args = args;
    if (args.id) EventMgr.on(ChargeEvent.UPDATE_CHARGE_(args.type), this.updateView, this);
    else EventMgr.on(ShopEvent.UPDATE_GOOD, this.updateGood, this);
    this.updateView();
  }

  updateView(): void {
    // Places count from 1, so the default 0 makes `getGood` look at position -1 and find nothing.
    // If there is no charge either, the cell keeps its former look.
    const { type, index = 0, id } = this.args;
    const good = ShopModel.getGood(type, index);
    const charge = id ? ChargeModel.getCharge(type, id) : undefined;
    if (charge) this.showCharge(charge);
    else if (good) this.showGood(good);
  }

  private updateGood({ type, index }: { type: number; index: number }): void {
    // The event is sent for goods of every shop, so both the shop and the place have to match.
    if (type === this.args.type && index === this.args.index) this.updateView();
  }

  private showGood(good: Good): void {
    const row = EDataUtil.getShopGoodEData(good.goods_id);
    const price = priceOf(this.args.type, good);
    // Leaves before anything is changed, so a good without a row or a price doesn't end up half
    // drawn.
    if (!row || !price) return;
    const { item_bid: bid, num, icon, type } = row;
    const name = gameUtil.getI18nConfigString(row.name) ?? '';
    // The amount of gold per week is limited.
    const left = gameUtil.getI18nString(langEnum.UI_SHOP_REMAIN_FMT, row.buy - good.bought_times);
    // Only gold shows what is left, and only until it is sold out: with `buy` at 5 and
    // `bought_times` at 2, the remaining 3 follows the name in brackets.
    const isCounted = this.args.type === ShopType.Gold && !ShopModel.isSoldOut(good);
    this.desc.text = isCounted ? `${name} (${left})` : name;
    // An asset with a picture of its own is shown without an amount; everything else gets its
    // number after an "x".
    const isPile = type === ShopGoodType.Asset && !!icon;
    this.showItem(isPile ? { bid, icon } : { bid, num, numPre: 'x' });
    this.showTag(gameUtil.getI18nConfigString(row.tag));
    this.diamondBanner.active = false;
    this.cell.price.show(price);
    this.cell.sell(!ShopModel.isSoldOut(good));
    // Draws attention to a free good, but only while it can still be taken.
    this.cell.light(price.amount <= 0 && !ShopModel.isSoldOut(good));
    this.showLock(good);
    // Reads `bg.active`, which `showLock` has just set, so the order matters: a new plant in a
    // locked slot gets no mark.
    this.newNode.active = this.bg.active && isNewPlant(bid);
  }

  private showCharge(charge: Charge): void {
    const { name, show_price, angle_icon, icon, day_limit, day_count, is_first, pos } = charge;
    const text = (key: number) => gameUtil.getI18nString(key) ?? '';
    this.desc.text = text(name);
    // A charge without contents falls back to the item id 0 and relies on its `icon`.
    this.showItem({ bid: charge.show[0]?.bid ?? 0, icon });
    this.showTag(text(angle_icon));
    this.lock.active = this.newNode.active = false;
    const [present] = charge.present;
    // Needs both the flag and an actual bonus; an empty `present` leaves `present` undefined and
    // the banner hidden.
    this.diamondBanner.active = is_first === 1 && !!present;
    // Both cases set the height, since the same cell is redrawn after the first purchase, when the
    // banner goes and the item has to return to its place.
    this.itemNode.y = this.diamondBanner.active ? ABOVE_BANNER : this.place;
    this.isFirstDesc.text = text(charge.desc);
    EDataUtil.setItemSpriteFrame(this.isFirstIcon, present?.bid);
    this.isFirstNum.text = `+${gameUtil.grouped(present?.val ?? 0)}`;
    this.cell.price.showMoney(text(show_price));
    // A `day_limit` of 0 means no limit. With a limit of 3, counts 0 to 2 can be bought and 3
    // can't.
    this.cell.sell(day_limit === 0 || day_count < day_limit);
    // Highlights the cheapest one, never an expensive one.
    this.cell.light(pos === 1);
  }

  private showItem(thing: Parameters<ShopSubItem['updateArgs']>[0]): void {
    // Created at the first use and then reused, because every change of an asset redraws the cell.
    this.item ??= ShopSubItem.create(this.itemNode);
    this.item.updateArgs(thing);
  }

  /**
   * The default also covers a missing translation, so an undefined text hides the tag just as an
   * empty one does.
   */
  private showTag(text = ''): void {
    this.tagNode.active = !!text;
    UIUtil.setText(this.tagNode, text);
  }

  /** Slots of the daily shop open with trophies. */
  private showLock({ index, goods_id }: Good): void {
    // The shop is checked as well, because `isLocked` knows only the place: the same index in
    // another shop would be measured against the daily shop's trophies.
    const isLocked = this.args.type === ShopType.Daily && ShopModel.isLocked(index);
    this.lock.active = isLocked;
    this.bg.active = !isLocked;
    this.lockCount.text = gameUtil.grouped(ShopModel.unlockScore(index));
    if (isLocked) this.lockedGood.text = kindOf(goods_id);
  }

  private tellLock(): void {
    const score = ShopModel.unlockScore(this.args.index ?? 0);
    const tip = gameUtil.getI18nString(langEnum.UI_DAILY_UNLOCK_TIPS, score);
    EventMgr.emit(MessageEvent.MESSAGE_TIP, tip);
  }

  private click(): void {
    const { type, index, id } = this.args;
    // An offer for money goes straight to payment, while a good opens a tip first. Without an id
    // and an index, a tap does nothing.
    if (id) ChargeController.pay(ChargeModel.getCharge(type, id));
    else if (index) ShopController.openTip(type, index);
  }
}

/** The name used in the list of everything the daily shop can hold. */
function kindOf(good: number): string {
  // Goes from the good to its item and from there to the plant's quality. A good without a row
  // gets the item id 0, and a quality without a matching kind ends in an empty text.
  const { item_bid = 0 } = EDataUtil.getShopGoodEData(good) ?? {};
  const quality = EDataUtil.getPlantEData(item_bid)?.quality;
  const kinds = Object.values<Row<'ShopEData', 'ShopCheckEData'>>(
    EDataUtil.getShopCheckEData() ?? {},
  );
  // Rows with an icon are passed over even if their quality matches; the first remaining row of
  // that quality gives the name.
  const kind = kinds.find(({ qult, icon }) => !icon && qult === quality);
  return gameUtil.getI18nConfigString(kind?.name ?? '') ?? '';
}

register({ ShopItem });
