/** How a view affects the views below it. */
export const UIShowTypes = {
  /** Covers the whole screen: the views below are hidden. */
  UIFullScreen: 0,
  /** Opens on top of the others, which stay visible, with a short animation. */
  UIAddition: 1,
  /** Like full screen, but leaves the lowest `BackGroundUI` views visible. */
  UISingle: 2,
} as const;

export type UIShowTypes = (typeof UIShowTypes)[keyof typeof UIShowTypes];
