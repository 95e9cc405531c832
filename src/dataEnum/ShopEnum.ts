/** The shops, by the features that show them. */
export enum ShopType {
  /** Packs for money. */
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
  /** Boxes for videos. */
  Free = 107,
  Exchange = 110,
}

export enum ShopGoodType {
  Asset = 1,
  Plant = 2,
  Item = 3,
}

/** In the place of a currency: a video is watched. */
export const VIDEO = 0;

/** So many points nearer does each super box bring the wish box. */
export const WISHES = 10;
/** Of each plant that was chosen, that box holds so many cards. */
export const WISHED_CARDS = 4;
