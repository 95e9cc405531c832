/** Evolution chests by the quality of their stones. */
export enum FossilType {
  General = 1,
  Rare = 2,
  Epic = 3,
  Legend = 4,
}

export enum FossilBoxStatus {
  /** It has nothing new to give. */
  Over = -1,
  Lock = 0,
  Unlock = 1,
}

/** What an evolution chest can ask for. */
export enum FossilCondition {
  TROPHIES = 1,
  /** So many evolved plants. */
  EVOLVED = 3,
}

/** The item that opens evolution chests. */
export const EVOLUTION_KEY = 6000;
