/** What a step of the tutorial can do. */
export const GUIDE_ACTION_TYPE = {
  PLAY_ARROW_ANIM: 'guide_play_arrow',
  OPEN_UI: 'guide_open_ui',
  CLOSE_UI: 'guide_close_ui',
  SEND: 'guide_send',
  TMP: 'guide_tmp',
  ADD_EVENTS: 'guide_add_events',
  EMIT_EVENTS: 'guide_emit_events',
  CLOSE_LAYER: 'guide_close_layer',
  DO_BATTLE: 'guide_do_battle',
  CHANGE_COMPOSE: 'guide_change_compose',
  SKIP_GUIDE_TIP: 'guide_skip',
} as const;

/** The kinds of hints. */
export enum GUIDE_ITEM_TYPE {
  GUIDER = 1,
  TEXT = 2,
  FINGER_ANIMATION = 3,
  FLASH_ANIMATION = 4,
  MASK_NODE = 5,
  GUIDER2 = 6,
  LINE = 7,
}

/** The parts of the mask. */
export const GUIDE_MASK_TYPE = {
  TIP: 'guide_tip',
  ARROW: 'guide_arrow',
  ARROW2: 'guide_arrow2',
  RECT: 'guide_rect',
  FINGER: 'guide_finger',
  MASK: 'guide_mask',
} as const;

/** What must have arrived before the tutorial knows how far the player has come. */
export enum GUIDE_INIT_TYPE {
  PASS_DUNG = 1,
  PASS_GUIDE = 2,
}

export enum GUIDE_MAIN_ITEM_STATUS {
  PASS = 0,
  OPEN = 1,
  NOT_OPEN = 2,
}
