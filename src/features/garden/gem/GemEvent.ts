/*
 * Declares the event by which views learn that gem data has changed.
 */
import { event } from '../../../../engine';

export const GemEvent = {
  UPDATE_GEM: event('UPDATE_GEM'),
};
