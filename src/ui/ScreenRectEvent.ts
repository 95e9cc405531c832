import { event } from '../../engine';

export const ScreenRectEvent = {
  /** All lists of that group (true when absent) look anew which of their items show. */
  SCREEN_RECT_VIEW_FORCE_UPDATE: event<[group?: boolean]>('screen_rect_update'),
};
