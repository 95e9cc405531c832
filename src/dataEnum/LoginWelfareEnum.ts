/** How a day's reward is claimed. */
export const LoginWelfareType = { normal: 1, double: 2 } as const;
export type LoginWelfareType = (typeof LoginWelfareType)[keyof typeof LoginWelfareType];

/** The state of a day. */
export const LoginWelfareStae = {
  /** The day hasn't come yet. */
  notPick: 0,
  canReceive: 1,
  normalReceive: 2,
  doubleReceive: 3,
} as const;
