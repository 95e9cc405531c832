/** What a scroll view tells its handlers, with (view, type), and the listeners on its node, with (view). */
export const ScrollEvent = {
  /** A finger starts to drag; never by code. */
  BEGAN: 'scroll began',
  /** Each change of the content's place, whatever the cause. */
  SCROLLING: 'scrolling',
  /** Arrival at an edge from elsewhere. */
  TO_TOP: 'scroll to top',
  TO_BOTTOM: 'scroll to bottom',
  TO_LEFT: 'scroll to left',
  TO_RIGHT: 'scroll to right',
  /** Pulled beyond an edge and let go. */
  BOUNCE_TOP: 'bounce top',
  BOUNCE_BOTTOM: 'bounce bottom',
  BOUNCE_LEFT: 'bounce left',
  BOUNCE_RIGHT: 'bounce right',
  TOUCH_UP: 'scroll touch up',
  /** At rest after a drag, and at the end of each timed scroll; never inside the call that scrolls. */
  ENDED: 'scroll ended',
} as const;

export type ScrollEventType = (typeof ScrollEvent)[keyof typeof ScrollEvent];
