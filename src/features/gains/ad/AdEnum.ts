/**
 * The places where a rewarded video can be watched. The server and the data tables use the same
 * numbers, as in `AdTypeEnum`.
 */
export enum AdType {
  FIGHT = 0,
  Team = 1,
  Support = 2,
  ShopDaily = 3,
  DailyCardBox = 4,
  TeamResult = 5,
  Integral = 6,
  ShopBox = 7,
  LoginWelfare = 8,
  AdventureExt = 9,
  FreeGift = 10,
  ShopFree = 30,
  Dial = 31,
  FightBox = 32,
  TenDraws = 33,
  UnionBuild = 34,
}
