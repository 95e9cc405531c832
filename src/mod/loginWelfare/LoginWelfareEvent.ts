export const LoginWelfareEvent = {
  UPDATE_LOGINWELFAREINFO: 'UPDATE_LOGINWELFAREINFO',
  /** The number of claimable days may have changed. */
  UPDATERED: 'UPDATERED',
} as const;
