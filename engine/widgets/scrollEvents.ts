/**
 * Events of a scroll view: passed to its handlers with (view, type) and to listeners on its node
 * with (view).
 */
export const ScrollEvent = {
  /** A finger starts to drag; never sent for scrolls by code. */
  BEGAN: 'scroll began',
  /** The content has moved, whatever the cause. */
  SCROLLING: 'scrolling',
  /** Arrived at an edge from elsewhere. */
  TO_TOP: 'scroll to top',
  TO_BOTTOM: 'scroll to bottom',
  TO_LEFT: 'scroll to left',
  TO_RIGHT: 'scroll to right',
  /** Released beyond an edge. */
  BOUNCE_TOP: 'bounce top',
  BOUNCE_BOTTOM: 'bounce bottom',
  BOUNCE_LEFT: 'bounce left',
  BOUNCE_RIGHT: 'bounce right',
  TOUCH_UP: 'scroll touch up',
  /** At rest after a drag or a timed scroll; never sent within the call that scrolls. */
  ENDED: 'scroll ended',
} as const;

export type ScrollEventType = (typeof ScrollEvent)[keyof typeof ScrollEvent];
