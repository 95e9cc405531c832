/*
 * Holds the reward tiers, the amount paid and the visibility state, and emits an event after each
 * update so that views and rules read the new values. Red points are counted from the tiers on
 * demand, so they can't get out of step with them.
 */
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Item, SC10690, SC10691, SC10692, SC10693 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { GiftStatus, readyDays, sum } from '../gift/GiftDays';
import { RechargeGiftEvent } from './RechargeGiftEvent';

type RechargeTier = Item<SC10690, 'datas'>;

const HIDDEN = 2;
const FIRST_TIER = 1;

/** Rewards for everything the player has ever paid. Each tier is spread over several days. */
class Model extends BaseModel {
  /** The window hasn't opened by itself yet. */
  firstLogin = true;
  /** In yuan. */
  chargeNum = 0;
  gifts = new Map<number, RechargeTier>();
  /**
   * The initial 0 differs from HIDDEN, so the feature counts as visible until told otherwise.
   */
  isShow = 0;

  clearData(): void {
    this.firstLogin = true;
    this.chargeNum = 0;
    this.gifts = new Map();
  }

  updateGift(tiers: readonly RechargeTier[]): void {
    // If two tiers share an id, the later one wins.
    this.gifts = new Map(tiers.map((tier) => [tier.reward_id, tier]));
    EventMgr.emit(RechargeGiftEvent.RECHARGE_UPDATE_GIFTS);
  }

  updateDayGift({ reward_id, day_id }: Pick<SC10691, 'reward_id' | 'day_id'>): void {
    for (const day of this.gifts.get(reward_id)?.acidlist ?? []) {
      // Changes the stored day in place; an unknown tier or day changes nothing, though the event
      // is still sent.
      if (day.day_id === day_id) day.status = GiftStatus.CLAIMED;
    }
    EventMgr.emit(RechargeGiftEvent.RECHARGE_UPDATE_GIFTS);
  }

  updateChargeNum({ chargetotal }: Pick<SC10692, 'chargetotal'>): void {
    this.chargeNum = Number(chargetotal);
    EventMgr.emit(RechargeGiftEvent.RECHARGE_UPDATE_CHARGE_NUM);
  }

  updateIsShow({ states }: Pick<SC10693, 'states'>): void {
    this.isShow = states;
    EventMgr.emit(RechargeGiftEvent.RECHARGE_UPDATE_ISSHOW);
  }

  getGiftRedNum(tier: number): number {
    // An unknown tier has no days to count.
    return readyDays(this.gifts.get(tier)?.acidlist ?? []);
  }

  getRedPointNum(): number {
    return sum([...this.gifts.keys()].map((tier) => this.getGiftRedNum(tier)));
  }

  checkVisible(): boolean {
    return this.isShow !== HIDDEN;
  }

  /** Whether the window opens by itself: for new players who haven't reached the first tier. */
  isShowWin(): boolean {
    // With a trophy_num of 100 and a first tier of 6, a score of 50 and 0 paid opens the window; a
    // score of 0 or 100, or 6 paid, doesn't. A missing table value becomes 0, which no amount from
    // 0 up is below.
    const { score } = RoleModel.asset;
    return (
      this.checkVisible() &&
      this.firstLogin &&
      score !== 0 &&
      score < (EDataUtil.getRechargeStaticEdata('trophy_num') ?? 0) &&
      this.chargeNum < (EDataUtil.getRechargeEdata(FIRST_TIER)?.con ?? 0)
    );
  }
}

export const RechargeGiftModel = new Model();
