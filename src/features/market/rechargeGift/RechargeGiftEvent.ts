import { event } from '../../../../engine';

export const RechargeGiftEvent = {
  /** The tiers were replaced, or a day was claimed. */
  RECHARGE_UPDATE_GIFTS: event('RECHARGEGIFT_UPDATE_GIFTS'),
  RECHARGE_SELECT_GIFT_MENU: event<[tier: number]>('RECHARGEGIFT_SELECT_GIFT_MENU'),
  RECHARGE_UPDATE_CHARGE_NUM: event('RECHARGEGIFT_UPDATE_CHARGE_NUM'),
  RECHARGE_UPDATE_ISSHOW: event('RECHARGE_UPDATE_ISSHOW'),
};
