import { event } from '../../../../engine';
import type { SC10220 } from '../../../proto/ProtoMessages';

/** Told by the tutorial's data and its views. */
export const GUIDE_EVENTS = {
  DO_NEXT: event('guide_do_next'),
  DO_SUB_NEXT: event('guide_do_sub_next'),
  PAUSE_BATTLE: event('guide_pause_battle'),
  RUSE_BATTLE: event('guide_ruse_battle'),
  QUIT_DUNG: event('guide_quit_dung'),
  /** From now on the battle assistant helps who does nothing, also who hasn't switched it on. */
  ASSIST: event('guide_assist'),
  SHOW_RESULT: event<[result?: SC10220]>('guide_show_result'),
  /** Whether the battle stands still from now on. */
  BATTLE_PAUSE: event<[paused: boolean]>('guide_battle_pause'),
  CHECK_ENTER_GAME: event<[preload?: boolean]>('guide_check_enter_game'),
  SHOW_GAIN: event('guide_show_gain'),
  CHANGE_SHOW_TIPS: event<[shown?: boolean]>('guide_change_show_tips'),
};
