import { event } from '../../../../engine';

export const LoginEvent = {
  /** The local configuration file was read. */
  LOCAL_CONFIG_INIT: event('LOCAL_CONFIG_INIT'),
  ACCOUNT_AUTH_SUCCESS: event('LOGIN_ACCOUNT_AUTH_SUCCESS'),
  ACCOUNT_AUTH_FAILED: event('LOGIN_ACCOUNT_AUTH_FAILED'),
  LOAD_SERVER_OK: event('LOGIN_LOAD_SERVER_OK'),
  LOAD_SERVER_ERROR: event('LOGIN_LOAD_SERVER_ERROR'),
  /** The connection to the chosen game server has started. */
  CONNECTING: event('LOGIN_CONNECTING'),
  /** The game server has accepted the account. */
  LOGIN_ACCOUNT_SUCCESS: event('LOGIN_LOGIN_ACCOUNT_SUCCESS'),
  LOGIN_ACCOUNT_FAILED: event('LOGIN_LOGIN_ACCOUNT_FAILED'),
  /** The launcher shows this text. */
  LOGIN_TIP: event<[text: string]>('LOGIN_LOGIN_TIP'),
};
