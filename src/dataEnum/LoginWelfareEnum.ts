/** How a day is claimed. */
export const LoginWelfareType = { normal: 1, double: 2 } as const;
export type LoginWelfareType = (typeof LoginWelfareType)[keyof typeof LoginWelfareType];

/** How far a day is. */
export const LoginWelfareStae = {
  /** It hasn't come yet. */
  notPick: 0,
  canReceive: 1,
  normalReceive: 2,
  doubleReceive: 3,
} as const;
