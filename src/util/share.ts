/** How far a value has got from one number to another, from 0 to 1. */
export const share = (value: number, from: number, to: number): number =>
  to > from ? Math.min(Math.max((value - from) / (to - from), 0), 1) : Number(value >= to);
