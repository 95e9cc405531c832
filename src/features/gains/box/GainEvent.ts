import { event } from '../../../../engine';

export const GainEvent = {
  /** Only the light around the gains remains. */
  CHANGE_EFFECT: event('CHANGE_EFFECT'),
};
