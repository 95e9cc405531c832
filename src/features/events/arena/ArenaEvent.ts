import { event } from '../../../../engine';

export const ArenaEvent = {
  /** The search for a match is over. */
  HIDE_MATCH: event<[]>('HIDE_MATCH'),
};
