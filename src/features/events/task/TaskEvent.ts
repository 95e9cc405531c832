import { event } from '../../../../engine';

export const TaskEvent = {
  /** A new record of the day has arrived. */
  UPDATE_TASKS: event('TASK_UPDATE_TASKS'),
  /** A box of the day's points or a daily task was claimed. */
  UPDATE_BOX: event('TASK_UPDATE_BOX'),
  /** A daily task was claimed. */
  UPDATE_TASK: event<[id: number]>('TASK_UPDATE_TASK'),
  /** The task's points fly to the track. */
  TASKFLY: event('TASKFLY'),
  /** The player has seen the contents of a box. */
  PLAY_PAR_ACTION: event('PLAY_PAR_ACTION'),
  UPDATE_MAIN_TASKS: event('TASK_UPDATE_MAIN_TASKS'),
  UPDATE_MAIN_TASK: event<[id: number]>('TASK_UPDATE_MAIN_TASK'),
  /** The co-op card chest or its number of cards has changed. */
  UPDATA_CARD_NUM: event('CARD_UPDATA_CARD_NUM'),
};
