import { event } from '../../../../engine';

export const RiskEvent = {
  /** From an adventure's result to what makes stronger. */
  RISK_RESULT_JUMP: event<[jump?: number]>('RISK_RESULT_JUMP'),
  /** The levels of the adventure are to be drawn anew. */
  RISK_DATA_STATUS_UPDATE: event('RISK_DATA_STATUS_UPDATE'),
};
