/** What brings a gem to its next level. */
export enum GemCondition {
  Fragments = 1,
  /** The levels of all other gems together. */
  TotalLevel = 2,
}
