/*
 * Shows the first-payment gifts on top of DayGiftView, supplying it with ids, days, texts and the
 * claim request. Requests go out through GiftController, while everything shown is read from
 * GiftModel, whose events trigger the redraws. The dec value of a gift's table entry decides
 * whether the amount paid is shown, and whether activating starts a purchase or falls to the base
 * class.
 */
import { Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { DayGiftView, type GiftArgs } from './DayGiftView';
import { GiftController } from './GiftController';
import type { DayOfGift } from './GiftDay';
import { GiftEvent } from './GiftEvent';
import { GiftModel } from './GiftModel';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGift]: GiftArgs | undefined;
  }
}

/** How gifts are activated: by the amount paid, by a purchase of their own, or in the shop. */
const COUNTED = [2, 3];
const DIRECT = 4;

/** Gifts for the first payment. */
export class GiftView extends DayGiftView {
  protected readonly selected = GiftEvent.SELECT_GIFT_MENU;
  private readonly chargeNum = this.bind('chargeNum', Label);
  private readonly chargeTips = this.bind('chargeTips', Label);

  override start(): void {
    super.start();
    EventMgr.on(GiftEvent.UPDATE_GIFTS, this.updateView, this);
    EventMgr.on(GiftEvent.UPDATE_CHARGE_NUM, this.updateChargeNum, this);
    EventMgr.on(GiftEvent.UPDATE_DIRECT_CHARGE, this.updateDirect, this);
    // Answers arrive later as model events, so the listeners are set first and the view is drawn
    // now from what the model already holds.
    GiftController.send10685();
    this.updateView();
  }

  override selectAct(id: number): void {
    // kind goes by aid, the gift on show, so it is read after the base call.
    super.selectAct(id);
    const isCounted = COUNTED.includes(this.kind);
    this.chargeNum.node.active = isCounted;
    this.chargeTips.node.active = isCounted;
    this.updateChargeNum();
    if (this.kind === DIRECT) GiftController.send10688(id);
  }

  updateChargeNum(): void {
    const { chargeNum } = GiftModel;
    this.chargeNum.text = gameUtil.getI18nString(langEnum.UI_GIFT_PUNCH_NUM, chargeNum);
  }

  updateDirect(id: number): void {
    // A product for another gift just stays in the model, where offer finds it later.
    if (id === this.aid && !this.done) this.setOffer(this.offer);
  }

  protected findIds(): number[] {
    // Numeric order, since a plain sort compares as text and puts 10 before 2.
    return [...GiftModel.gifts.keys()].sort((a, b) => a - b);
  }

  protected findDays(id: number): DayOfGift[] {
    const days = GiftModel.gifts.get(id)?.acidlist ?? [];
    return days.map((day) => ({
      id: day.id,
      status: day.status,
      rewards: day.items.map(({ item_bid, num }) => [item_bid, num]),
    }));
  }

  protected textsOf(id: number) {
    return EDataUtil.getChargeFstEData(id);
  }

  protected claim(id: number, day: number): void {
    GiftController.send10684(id, day);
  }

  /** Does nothing while the product hasn't arrived. */
  protected override activate(): void {
    if (this.kind !== DIRECT) {
      super.activate();
      return;
    }
    const { charge } = GiftModel.getDirectCharge(this.aid) ?? {};
    // The product is requested in selectAct, so a quick tap can come before it.
    if (!charge) return;
    const { id, name, desc, price } = charge;
    ChannelSDKClr.pay(id, gameUtil.getI18nString(name) ?? '', String(desc), price);
  }

  protected override get offer(): string {
    if (this.kind !== DIRECT) return super.offer;
    const price = GiftModel.getDirectCharge(this.aid)?.price;
    // Empty until the product arrives; updateDirect then sets the offer again.
    return price ? gameUtil.getI18nString(langEnum.UI_GIFT_BUY, price) : '';
  }

  private get kind(): number {
    // A gift without a table entry counts as 0, which is neither counted nor direct.
    return this.textsOf(this.aid)?.dec ?? 0;
  }
}

register({ GiftView });
