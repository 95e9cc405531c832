import { event } from '../../../../engine';

/** What pays for a draw. */
export enum DialType {
  /** Free, or for its price. */
  Normal = 0,
  /** A video. */
  AD = 1,
}

export const DialEvent = {
  DIAL_UPDATE_DATA: event('DIAL_UPDATE_DATA'),
  /** The server has named the slot where the wheel stops. */
  DIAL_WINNING: event('DIAL_WINNING'),
  DIAL_LUCKY_UPDATE: event('DIAL_LUCKY_UPDATE'),
};
