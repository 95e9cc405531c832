/*
 * Tells listeners to draw the daily gifts again; it carries no data, so they read the model.
 */
import { event } from '../../../../engine';

export const DailyWelfareEvent = {
  UPDATE_DAILY: event('UPDATE_DAILY'),
};
