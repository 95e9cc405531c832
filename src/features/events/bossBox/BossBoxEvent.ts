import { event } from '../../../../engine';
import type { Item, SC16301 } from '../../../proto/ProtoMessages';

/** How a reward of a lane stands. */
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
  /** The pass's window has its content. */
  INIT_END: event('BOSSBOX_INIT_END'),
  UPDATE_DATA: event('BOSSBOX_UPDATE_DATA'),
  /** Rewards of a level stand otherwise. */
  UPDATE_STATUS: event<[level: Item<SC16301, 'medal_list'>]>('BOSSBOX_UPDATE_STATUS'),
  UPDATE_MEDAL: event('BOSSBOX_UPDATE_MEDAL'),
  /** Somebody without the privilege has tapped one of its rewards. */
  VIP_TIPS: event('BOSSBOX_VIP_TIPS'),
  /** Another level is the next that opens by time. */
  UNLOCK_LEV: event('BOSSBOX_UNLOCK_LEV'),
};
