import { event } from '../../../../engine';
import type { Item, SC16301 } from '../../../proto/ProtoMessages';

/** The state of a reward. */
export enum BossBoxStatus {
  NoGain = 0,
  Gain = 1,
  Over = 2,
}

/** The lanes of the pass. */
export enum BossBoxType {
  General = 0,
  Privilege = 1,
}

export const BossBoxEvent = {
  /** The pass's window has been filled. */
  INIT_END: event('BOSSBOX_INIT_END'),
  UPDATE_DATA: event('BOSSBOX_UPDATE_DATA'),
  /** The state of a level's rewards has changed. */
  UPDATE_STATUS: event<[level: Item<SC16301, 'medal_list'>]>('BOSSBOX_UPDATE_STATUS'),
  UPDATE_MEDAL: event('BOSSBOX_UPDATE_MEDAL'),
  /** A player without the privilege has tapped one of its rewards. */
  VIP_TIPS: event('BOSSBOX_VIP_TIPS'),
  /** The next level to open by time has changed. */
  UNLOCK_LEV: event('BOSSBOX_UNLOCK_LEV'),
};
