/** Evolution chests, by the quality of their stones. */
export enum FossilType {
  General = 1,
  Rare = 2,
  Epic = 3,
  Legend = 4,
}

export enum FossilBoxStatus {
  /** Nothing new is left in it. */
  Over = -1,
  Lock = 0,
  Unlock = 1,
}

/** Possible conditions of an evolution chest. */
export enum FossilCondition {
  TROPHIES = 1,
  /** Number of evolved plants. */
  EVOLVED = 3,
}

/** The item that opens evolution chests. */
export const EVOLUTION_KEY = 6000;
