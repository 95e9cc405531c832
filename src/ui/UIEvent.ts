import { event, eventFamily } from '../../engine';

/** Events for all views, and for a single one: `ON_OPEN_(UIID.UILoad)`. */
export const UIEvent = {
  ON_OPEN: event<[id: number]>('UI_ON_OPEN'),
  ON_OPEN_: eventFamily<[id: number]>('UI_ON_OPEN_'),
  ON_CLOSE: event<[id: number]>('UI_ON_CLOSE'),
  ON_CLOSE_: eventFamily<[id: number]>('UI_ON_CLOSE_'),
};
