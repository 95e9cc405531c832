/** Places where a rewarded video can be watched. */
export enum AdTypeEnum {
  FIGHT = 0,
  TEAM = 1,
  SUPPORT = 2,
  SHOPDAILY = 3,
  DAILYCARDBOX = 4,
  TEAMRESULT = 5,
  INTEGRAL = 6,
  SHOPBOX = 7,
  LOGINWELFARE = 8,
  ADVENTRUEEXT = 9,
  FREEGIFT = 10,
  SHOP_FREE = 30,
  DIAL = 31,
  FIGHT_BOX = 32,
}
