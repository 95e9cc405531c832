/** What kind of thing an item id refers to. */
export enum ItemType {
  Asset = 1,
  Plant = 2,
  Box = 3,
  Skin = 4,
  Talent = 5,
  HeadAdorn = 6,
  Gem = 7,
  debris = 8,
  Fossil = 10,
  FossilKey = 11,
  Star = 12,
}
