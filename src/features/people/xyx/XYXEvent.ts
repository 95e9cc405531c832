import { event } from '../../../../engine';

export const XYXEvent = {
  COLLECT_STATUS: event('XYX_COLLECT_STATUS'),
  /** All rewards for invited friends have arrived. */
  INVITE_DATA_UPDATE: event('XYX_INVITE_DATA_UPDATE'),
  INVITE_STATUS_UPDATE: event<[reward: number]>('XYX_INVITE_STATUS_UPDATE'),
};
