import { event } from '../../../../engine';

export const TaskEvent = {
  /** There is a new record of the day. */
  UPDATE_TASKS: event('TASK_UPDATE_TASKS'),
  /** A box of the day's points or a daily task was claimed. */
  UPDATE_BOX: event('TASK_UPDATE_BOX'),
  /** A daily task was claimed. */
  UPDATE_TASK: event<[id: number]>('TASK_UPDATE_TASK'),
  /** Its points fly to the track. */
  TASKFLY: event('TASKFLY'),
  /** The player has seen what a box held. */
  PLAY_PAR_ACTION: event('PLAY_PAR_ACTION'),
  UPDATE_MAIN_TASKS: event('TASK_UPDATE_MAIN_TASKS'),
  UPDATE_MAIN_TASK: event<[id: number]>('TASK_UPDATE_MAIN_TASK'),
  /** Another co-op card chest, or one that takes another number of cards. */
  UPDATA_CARD_NUM: event('CARD_UPDATA_CARD_NUM'),
};
