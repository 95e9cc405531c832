/** The lanes of a step. */
export enum InteAwardType {
  General = 0,
  Vip = 1,
  VVIP = 2,
}

/** How a reward of a lane stands. */
export enum InteAwardStatus {
  /** Closed: as if it were claimed. */
  inteOver = -1,
  noGain = 0,
  Gain = 1,
  Over = 2,
}
