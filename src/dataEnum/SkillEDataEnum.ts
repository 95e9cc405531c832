/** Values that a battle side has in addition to its attributes. */
export enum SkillExtType {
  WIND = 1,
  DE_DEF = 2,
  /** Reduces the cost of a call. */
  SP_COST_DEL = 3,
  /** Number of attacks per unit. */
  ATK_COUNT = 4,
}
