/*
 * Shows the payment rewards on top of DayGiftView, combining two sources: the state of each day
 * comes from RechargeGiftModel, the rewards and texts from the static table. Opening draws what
 * the model already has and then asks for fresh data, which comes back through the events. A claim
 * takes the same route, as the model changes the day and its event redraws the view.
 */
import { RichText, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { DayGiftView, type GiftArgs } from '../gift/DayGiftView';
import type { DayOfGift } from '../gift/GiftDay';
import { RechargeGiftController } from './RechargeGiftController';
import { RechargeGiftEvent } from './RechargeGiftEvent';
import { RechargeGiftModel } from './RechargeGiftModel';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIRechargeGiftView]: GiftArgs | undefined;
  }
}

/** Rewards for everything the player has ever paid, tier by tier. */
export class RechargeGiftView extends DayGiftView {
  protected readonly selected = RechargeGiftEvent.RECHARGE_SELECT_GIFT_MENU;
  private readonly chargeNum = this.bind('chargeNum', RichText);

  override start(): void {
    super.start();
    EventMgr.on(RechargeGiftEvent.RECHARGE_UPDATE_GIFTS, this.updateView, this);
    EventMgr.on(RechargeGiftEvent.RECHARGE_UPDATE_CHARGE_NUM, this.updateChargeNum, this);
    this.updateChargeNum();
    // The first answer may not have arrived yet.
    if (RechargeGiftModel.gifts.size > 0) this.updateView();
    // Asked last, when the listeners are in place.
    RechargeGiftController.askAll();
  }

  updateChargeNum(): void {
    const { chargeNum } = RechargeGiftModel;
    this.chargeNum.text = gameUtil.getI18nString(langEnum.UI_RECHARGE_GIFT_NUM, chargeNum);
  }

  protected findIds(): number[] {
    // The map keeps the order of arrival, so the tiers are sorted by number here.
    return [...RechargeGiftModel.gifts.keys()].sort((a, b) => a - b);
  }

  protected findDays(id: number): DayOfGift[] {
    const gains = this.textsOf(id)?.gain;
    const days = RechargeGiftModel.gifts.get(id)?.acidlist ?? [];
    // Rewards are matched by position, not by day_id: the third day gets the third gain entry.
    // Both lists must therefore have the same order. A day without an entry still appears, with no
    // rewards.
    return days.map(({ day_id, status }, i) => ({
      id: day_id,
      status,
      rewards: gains?.[i]?.[1] ?? [],
    }));
  }

  protected textsOf(id: number) {
    return EDataUtil.getRechargeEdata(id);
  }

  protected claim(id: number, day: number): void {
    RechargeGiftController.send10691(id, day);
  }
}

register({ RechargeGiftView });
