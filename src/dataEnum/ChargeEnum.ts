/** The one of the packs that comes back on Mondays; the others do so each day. */
export const WEEKLY_PACK = 'weeklyPack';

/** What is special about something that is sold for money. */
export enum ChargeType {
  Normal = 0,
  MonthCard = 1,
  VipCard = 2,
}
