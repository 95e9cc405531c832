import { event } from '../../../../engine';

export const RiskEvent = {
  /** All that the server knows of the player's levels has come. */
  RISK_DATA_INIT: event('risk_data_init'),
  /** A level was won, or the player is back from one. */
  RISK_DATA_STATUS_UPDATE: event('risk_data_status_update'),
  /** From an adventure's result to what makes stronger. */
  RISK_RESULT_JUMP: event<[jump?: number]>('RISK_RESULT_JUMP'),
  /** The box of a level was claimed. */
  RISK_REWARD_UPDATE: event<[level: number]>('RISK_REWARD_UPDATE'),
};
