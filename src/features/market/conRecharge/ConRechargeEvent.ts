import { event } from '../../../../engine';

export const ConRechargeEvent = {
  /** Tiers have arrived. */
  CONRECHARGE_UPDATE: event('CONRECHARGE_UPDATE'),
  /** A day or the final award of a tier has changed. */
  CONRECHARGE_STATUS_CHANGE: event<[tier: number]>('CONRECHARGE_STATUS_CHANGE'),
  CONRECHARGE_OPEN: event('CONRECHARGE_OPEN'),
};
