import { event } from '../../../../engine';

export const ArenaEvent = {
  /** The panel that suits the run has to be shown: picking, or the battles. */
  ARENA_SELECT_PLANT: event('ARENA_SELECT_PLANT'),
  /** The row of picked plants is in place: the offers can appear. */
  ARENA_CREATE: event('ARENA_CREATE'),
  ARENA_UPDATE_FIGHT_PLANT: event('ARENA_UPDATE_FIGHT_PLANT'),
  ARENA_GAIN_AWARD: event<[wins: number, status: number]>('ARENA_GAIN_AWARD'),
  /** The run has ended. */
  ARENA_OVER: event('ARENA_OVER'),
  /** The search for a match is over. */
  HIDE_MATCH: event<[]>('HIDE_MATCH'),
};
