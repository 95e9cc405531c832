/*
 * Events by which ChargeModel announces changed offers, either to everyone or only to listeners
 * for one feature or one id.
 */
import { event } from '../../../../engine';

export const ChargeEvent = {
  /** All offers were replaced. */
  UPDATE_CHARGES: event('CHARGE_UPDATE_CHARGES'),
  /** One offer has changed. */
  UPDATE_CHARGE: event<[feature: number, id: string]>('CHARGE_UPDATE_CHARGE'),
  // For feature 5 the name is CHARGE_UPDATE_CHARGE_5.
  UPDATE_CHARGE_: (feature: number) => event<[id: string]>(`CHARGE_UPDATE_CHARGE_${feature}`),
  UPDATE_CHARGE_ID: event<[id: string]>('CHARGE_UPDATE_CHARGE_ID'),
  UPDATE_CHARGE_ID_: (id: string) => event<[id: string]>(`CHARGE_UPDATE_CHARGE_ID_${id}`),
};
