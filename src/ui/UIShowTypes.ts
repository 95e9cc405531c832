/** How a view affects the views below it. */
export const UIShowTypes = {
  /** Covers the screen: the views below are hidden. */
  UIFullScreen: 0,
  /** Stands on the others, which stay shown; opens with a small movement. */
  UIAddition: 1,
  /** As full screen, but spares the lowest views, as many as `BackGroundUI` says. */
  UISingle: 2,
} as const;

export type UIShowTypes = (typeof UIShowTypes)[keyof typeof UIShowTypes];
