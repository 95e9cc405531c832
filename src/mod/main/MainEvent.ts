export const MainEvent = {
  /** Every page of the main view stands. */
  MAIN_INIT: 'MAIN_MAIN_INIT',
  /** Asks for a tab: `{ id, index?, paging? }`. */
  MAIN_MENU_SELECT: 'MAIN_MAIN_MENU_SELECT',
  /** With whether the main view's bars show. */
  SHOW_MAIN: 'MAIN_SHOW_MAIN',
  /** A tab was selected, with its id. */
  ON_MENU_SELECT: 'MAIN_ON_MENU_SELECT',
  /** With whether the player may swipe between the pages. */
  ENABLED_SCROLL: 'MAIN_ENABLED_SCROLL',
  SCROLL_ENDED: 'MAIN_SCROLL_ENDED',
  INTEGRALVIEW_CLOSE: 'MAIN_INTEGRALVIEW_CLOSE',
  /** With the ad status of the fight button. */
  FIGHTBTN_STATUS: 'MAIN_FIGHTBTN_STATUS',
  /** A tab was selected, with its id; just before `ON_MENU_SELECT`. */
  CHECK_FRIEND: 'MAIN_CHECK_FRIEND',
  SHOW_TEAM_DESC: 'MAIN_SHOW_TEAM_DESC',
  /** With the type of the match that was cancelled. */
  MAIN_CANCELMATCH: 'MAIN_CANCELMATCH',
  MAIN_STARTPVE: 'MAIN_STARTPVE',
} as const;
