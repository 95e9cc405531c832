import { event } from '../../../../engine';

export const RiskEvent = {
  /** All of the player's levels have arrived. */
  RISK_DATA_INIT: event('risk_data_init'),
  /** A level was won, or the player is back from one. */
  RISK_DATA_STATUS_UPDATE: event('risk_data_status_update'),
  /** Leads from an adventure's result to a way to get stronger. */
  RISK_RESULT_JUMP: event<[jump?: number]>('RISK_RESULT_JUMP'),
  /** The box of a level was claimed. */
  RISK_REWARD_UPDATE: event<[level: number]>('RISK_REWARD_UPDATE'),
};
