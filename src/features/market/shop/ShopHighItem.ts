/*
 * Shows one charge as a card and starts the payment when it is tapped. The cell keeps only the
 * type and id and looks the charge up in ChargeModel on each use. Changes to the charge, the role
 * or the month card all lead to updateCharge, which draws the whole card again. Whether it can be
 * bought is decided in canBuy, for the display as well as for the tap.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { ChargeType } from '../../../dataEnum/ChargeEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { ChargeController } from '../charge/ChargeController';
import { ChargeEvent } from '../charge/ChargeEvent';
import { type Charge, ChargeModel } from '../charge/ChargeModel';
import { GoodCell } from './GoodCell';
import { ShopEvent } from './ShopEvent';
import { ShopModel } from './ShopModel';

interface ChargeArgs {
  /** The feature that sells it. */
  readonly type: number;
  readonly id: string;
}

/** A limited-time card. The month card can be bought again when it has expired. */
export class ShopHighItem extends Component {
  private readonly cell = GoodCell.of(this);
  private readonly desc = this.bind('desc', Label);
  private readonly desc2 = this.bind('desc2', Label);
  private readonly icon = this.bind('icon', Sprite);
  private readonly markDesc = this.bind('markDesc', Label);
  private readonly countdown = this.markDesc.addComponent(CountdownCP);
  /**
   * Matches no real charge until updateArgs has run.
   */
  private args: ChargeArgs = { type: 0, id: '' };

  static create(parent: Node | null): ShopHighItem {
    return makeCell(ShopHighItem, 'ui/prefabs/shop/ShopHighItem', parent);
  }

  override onLoad(): void {
    this.cell.onTap(() => this.click());
    // Role data decides the text of the VIP card, and the month card's state is kept in ShopModel,
    // so a change in either has to redraw the card.
    EventMgr.on(RoleEvent.UPDATE_BASE, this.updateCharge, this);
    EventMgr.on(ShopEvent.UPDATE_MONTH, this.updateCharge, this);
  }

  updateArgs(args: ChargeArgs): void {
    // The event depends on the type, so the old one is dropped while args still holds the old
    // type. Otherwise a cell reused for another type would go on listening for both.
    EventMgr.off(ChargeEvent.UPDATE_CHARGE_(this.args.type), this.updateCharge, this);
    this.args = args;
    EventMgr.on(ChargeEvent.UPDATE_CHARGE_(args.type), this.updateCharge, this);
    this.updateCharge();
  }

  updateCharge(): void {
    const { charge } = this;
    if (!charge) return;
    const text = (key: number | ViewKey) => gameUtil.getI18nString(key) ?? '';
    this.desc.text = text(charge.name);
    const isVip = charge.type === ChargeType.VipCard && RoleModel.hasVip;
    // A player who already has VIP is offered a longer one. Other cards show the discount, or the
    // description if there is no discount.
    this.desc2.text = text(isVip ? langEnum.UI_VIP_LONGER : charge.discount || charge.desc);
    if (charge.icon) EDataUtil.setShopSpriteFrame(this.icon, charge.icon);
    this.cell.price.showMoney(text(charge.show_price));
    // Stopped before markDesc is written below, since the countdown sits on the same label and may
    // still run from an earlier update.
    this.countdown.clear();
    this.cell.sell(this.canBuy(charge));
    // A month card that can't be bought is one that is still running. It shows the time left
    // instead of the sold-out text.
    const isRunning = charge.type === ChargeType.MonthCard && !ShopModel.monthCardCanBuy();
    if (!isRunning) this.markDesc.text = gameUtil.getI18nString(langEnum.UI_SHOP_SELL_OUT);
    else {
      const format = gameUtil.getI18nString(langEnum.UI_MONTH_CARD_TIME_FORMAT);
      // When the time is up, the card is drawn again, and canBuy is asked anew.
      this.countdown.setTimestamp(ShopModel.monthTS, format, () => this.updateCharge());
    }
  }

  private get charge(): Charge | undefined {
    return ChargeModel.getCharge(this.args.type, this.args.id);
  }

  /**
   * The month card goes by its expiry and ignores the daily limit.
   */
  private canBuy({ type, day_limit, day_count }: Charge): boolean {
    if (type === ChargeType.MonthCard) return ShopModel.monthCardCanBuy();
    // A day_limit of 0 means no limit. With a limit of 2, a day_count of 1 still allows a purchase
    // and 2 doesn't.
    return day_limit === 0 || day_count < day_limit;
  }

  private click(): void {
    const { charge } = this;
    // Checked again on the tap, since the charge may have changed since the card was drawn.
    if (charge && this.canBuy(charge)) ChargeController.pay(charge);
  }
}

register({ ShopHighItem });
