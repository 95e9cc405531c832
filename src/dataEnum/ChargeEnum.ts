/** This pack is renewed on Mondays, all others daily. */
export const WEEKLY_PACK = 'weeklyPack';

/** Special kinds of goods sold for money. */
export enum ChargeType {
  Normal = 0,
  MonthCard = 1,
  VipCard = 2,
}
