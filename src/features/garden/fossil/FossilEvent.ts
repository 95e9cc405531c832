import { event } from '../../../../engine';

export const FossilEvent = {
  /** The chests or their requirements have changed. */
  FOSSIL_UPDATE_STATUS: event('FOSSIL_UPDATE_STATUS'),
  /** The evolution stones have changed. */
  FOSSIL_UPDATE_DATE: event('FOSSIL_UPDATE_DATE'),
  FOSSIL_UPDATE_BOX_KEY: event('FOSSIL_UPDATE_BOX_KEY'),
  /** Scrolls to the row of a chest. */
  FOSSIL_SCROLLTO: event<[chest: number]>('FOSSIL_SCROLLTO'),
  /** A chest has opened or been emptied, which affects the offers. */
  FOSSIL_STATUS_UPDATE_BY_SHOP: event('FOSSIL_STATUS_UPDATE_BY_SHOP'),
};
