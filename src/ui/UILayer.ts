/** Drawing order of views on the canvas: higher values are drawn on top. */
export const UILayer = {
  Bottom: 1,
  Static: 2,
  Window: 3,
  Window2: 4,
  Notice: 5,
  Fight: 6,
  TopWindow: 7,
  Guide: 8,
  Notify: 9,
  Load: 10,
  TopNotify: 11,
  Message: 12,
  Top: 13,
} as const;

export type UILayer = (typeof UILayer)[keyof typeof UILayer];
