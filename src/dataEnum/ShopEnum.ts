/** The shops, named after the features that show them. */
export enum ShopType {
  /** Packs sold for money. */
  Limit = 101,
  Daily = 102,
  Box = 103,
  Diamond = 104,
  /** Privileges: the month card, the VIP card and the emojis. */
  High = 105,
  Gold = 106,
  Union = 108,
  UnionBuild = 111,
  Fossil = 32,
  Legend = 109,
  /** Boxes earned by watching videos. */
  Free = 107,
  Exchange = 110,
}

export enum ShopGoodType {
  Asset = 1,
  Plant = 2,
  Item = 3,
}

/** Takes the place of a currency when a video has to be watched. */
export const VIDEO = 0;

/** Points that each super box adds towards the wish box. */
export const WISHES = 10;
/** Cards of each chosen plant in a wish box. */
export const WISHED_CARDS = 4;
