import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Item, SC10682, SC10685, SC10688 } from '../../../proto/ProtoMessages';
import { GiftStatus, readyDays, sum } from './GiftDays';
import { GiftEvent } from './GiftEvent';

type FirstGift = Item<SC10682, 'datas'>;

/** Gifts for the first payment, spread over several days. */
class Model extends BaseModel {
  /** The entry hasn't shown its first red point yet. */
  firstLogin = true;
  /** The amount paid so far, in yuan. */
  chargeNum = 0;
  gifts = new Map<number, FirstGift>();
  /** The product that activates a gift, by gift. */
  directCharges = new Map<number, SC10688>();
  /** The fight page has yet to be told to show the gifts. */
  isShowGift = false;

  clearData(): void {
    this.firstLogin = true;
    this.chargeNum = 0;
    this.gifts = new Map();
    this.directCharges = new Map();
  }

  updateGift(gifts: readonly FirstGift[]): void {
    this.gifts = new Map(gifts.map((gift) => [gift.acid, gift]));
    EventMgr.emit(GiftEvent.UPDATE_GIFTS);
  }

  updateChargeNum({ chargetotal }: Pick<SC10685, 'chargetotal'>): void {
    this.chargeNum = Number(chargetotal);
    EventMgr.emit(GiftEvent.UPDATE_CHARGE_NUM);
  }

  updateDirectCharge(charge: SC10688): void {
    this.directCharges.set(charge.id, charge);
    EventMgr.emit(GiftEvent.UPDATE_DIRECT_CHARGE, charge.id);
  }

  getDirectCharge(gift: number): SC10688 | undefined {
    return this.directCharges.get(gift);
  }

  getGiftRedNum(gift: number): number {
    return readyDays(this.gifts.get(gift)?.acidlist ?? []);
  }

  getRedPointNum(): number {
    return sum([...this.gifts.keys()].map((gift) => this.getGiftRedNum(gift)));
  }

  /** Whether no day of any gift is left. */
  isRecharge(): boolean {
    const days = [...this.gifts.values()].flatMap(({ acidlist }) => acidlist);
    return days.every(({ status }) => status !== GiftStatus.WAITS);
  }
}

export const GiftModel = new Model();
