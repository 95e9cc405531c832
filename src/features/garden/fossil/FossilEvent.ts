import { event } from '../../../../engine';

export const FossilEvent = {
  /** The chests, and what they still ask for. */
  FOSSIL_UPDATE_STATUS: event('FOSSIL_UPDATE_STATUS'),
  /** The evolution stones. */
  FOSSIL_UPDATE_DATE: event('FOSSIL_UPDATE_DATE'),
  FOSSIL_UPDATE_BOX_KEY: event('FOSSIL_UPDATE_BOX_KEY'),
  /** Asks for the row of a chest. */
  FOSSIL_SCROLLTO: event<[chest: number]>('FOSSIL_SCROLLTO'),
  /** A chest has opened or has nothing more to give: offers change with it. */
  FOSSIL_STATUS_UPDATE_BY_SHOP: event('FOSSIL_STATUS_UPDATE_BY_SHOP'),
};
