import { event } from '../../../../engine';

export const GainEvent = {
  /** The light of the gains now only goes on. */
  CHANGE_EFFECT: event('CHANGE_EFFECT'),
};
