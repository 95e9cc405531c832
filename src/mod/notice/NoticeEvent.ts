export const NoticeEvent = {
  /** The main view shows the notice if it is due. */
  OPEN_NOTICE: 'NOTICE_OPEN_NOTICE',
  /** With the name of the game server. */
  GET_NOW_SEVER: 'GET_NOW_SEVER',
  SET_LANG_BY_VIEW: 'NOTICE_SET_LANG_BY_VIEW',
} as const;
