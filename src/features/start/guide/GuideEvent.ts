import { event } from '../../../../engine';
import type { SC10220 } from '../../../proto/ProtoMessages';

/** Sent by the tutorial's data and views. */
export const GUIDE_EVENTS = {
  DO_NEXT: event('guide_do_next'),
  DO_SUB_NEXT: event('guide_do_sub_next'),
  TUTORIAL_DUNG_DONE: event('guide_dung_finish'),
  PAUSE_BATTLE: event('guide_pause_battle'),
  RUSE_BATTLE: event('guide_ruse_battle'),
  /** For a step that waits for it with `reportRF`. */
  REPORT_RF: event('guide_report_RF'),
  QUIT_DUNG: event('guide_quit_dung'),
  /** From now on the battle assistant helps idle players, even if they haven't turned it on. */
  ASSIST: event('guide_assist'),
  SHOW_RESULT: event<[result?: SC10220]>('guide_show_result'),
  /** The battle has been paused or resumed. */
  BATTLE_PAUSE: event<[paused: boolean]>('guide_battle_pause'),
  CLEAR_EVENTS: event('guide_clear_events'),
  CHECK_ENTER_GAME: event<[preload?: boolean]>('guide_check_enter_game'),
  SHOW_GAIN: event('guide_show_gain'),
  CHANGE_SHOW_TIPS: event<[shown?: boolean]>('guide_change_show_tips'),
  /** Preloads what the chapter needs. */
  DO_PRE_LOAD: event<[chapter: number]>('guide_do_pre_load'),
};
