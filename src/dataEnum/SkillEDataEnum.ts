/** Values that a battle side carries beside its attributes. */
export enum SkillExtType {
  WIND = 1,
  DE_DEF = 2,
  /** Lowers the cost of a call. */
  SP_COST_DEL = 3,
  /** Attacks counted for each unit. */
  ATK_COUNT = 4,
}
