import { event } from '../../../../engine';

export const LoginWelfareEvent = {
  UPDATE_LOGINWELFAREINFO: event('UPDATE_LOGINWELFAREINFO'),
  /** The number of claimable days may have changed. */
  UPDATERED: event('UPDATERED'),
};
