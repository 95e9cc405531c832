import { event } from '../../../engine';

export const ScreenRectEvent = {
  /** Makes all lists of this group (by default true) check again which of their items are visible. */
  SCREEN_RECT_VIEW_FORCE_UPDATE: event<[group?: boolean]>('screen_rect_update'),
};
