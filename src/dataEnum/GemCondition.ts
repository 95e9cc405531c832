/** What raises a gem to its next level. */
export enum GemCondition {
  Fragments = 1,
  /** The total level of all other gems. */
  TotalLevel = 2,
}
