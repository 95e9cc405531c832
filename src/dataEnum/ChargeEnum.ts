/** What is special about something that is sold for money. */
export enum ChargeType {
  Normal = 0,
  MonthCard = 1,
  VipCard = 2,
}
