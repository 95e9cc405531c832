/** The lanes of a step. */
export enum InteAwardType {
  General = 0,
  Vip = 1,
  VVIP = 2,
}

/** The state of a lane's reward. */
export enum InteAwardStatus {
  /** Closed: treated like a claimed one. */
  inteOver = -1,
  noGain = 0,
  Gain = 1,
  Over = 2,
}
