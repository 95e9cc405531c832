import { event } from '../../../../engine';

export const NoticeEvent = {
  /** The main view shows the notice if it is due. */
  OPEN_NOTICE: event('NOTICE_OPEN_NOTICE'),
  /** The name of the game server. */
  GET_NOW_SEVER: event<[name: string | undefined]>('GET_NOW_SEVER'),
  SET_LANG_BY_VIEW: event('NOTICE_SET_LANG_BY_VIEW'),
};
