export const ScreenRectEvent = {
  /** With a flag, true when absent: all lists of that group look anew which of their items show. */
  SCREEN_RECT_VIEW_FORCE_UPDATE: 'screen_rect_update',
} as const;
