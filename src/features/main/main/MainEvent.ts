import { event } from '../../../../engine';
import type { MatchType } from '../../../proto/ProtoVO';
import type { MainMenuID } from './MainEnum';

export const MainEvent = {
  /** All pages of the main view are ready. */
  MAIN_INIT: event('MAIN_MAIN_INIT'),
  /** Nothing covers the main view any more. The first listener to open something has it alone. */
  MAIN_FREE: event('MAIN_MAIN_FREE'),
  /** A feature's icon is waiting to fly in. */
  ARRIVAL: event('MAIN_ARRIVAL'),
  /** Selects a tab, and optionally a panel and a part of it. */
  MAIN_MENU_SELECT:
    event<[tab: { id: MainMenuID; index?: number; paging?: number; part?: number }]>(
      'MAIN_MAIN_MENU_SELECT',
    ),
  /** Shows or hides the bars of the main view. */
  SHOW_MAIN: event<[shown: boolean]>('MAIN_SHOW_MAIN'),
  /** Whether a window's wallet covers the main view's own. */
  WALLET_OVER: event<[shown: boolean]>('MAIN_WALLET_OVER'),
  /** A tab was selected. */
  ON_MENU_SELECT: event<[id: MainMenuID]>('MAIN_ON_MENU_SELECT'),
  /** Whether the player may swipe between the pages. */
  ENABLED_SCROLL: event<[enabled: boolean]>('MAIN_ENABLED_SCROLL'),
  SCROLL_ENDED: event('MAIN_SCROLL_ENDED'),
  INTEGRALVIEW_CLOSE: event('MAIN_INTEGRALVIEW_CLOSE'),
  /** The ad status of the fight button. */
  FIGHTBTN_STATUS: event<[status: number]>('MAIN_FIGHTBTN_STATUS'),
  /** Sent just before `ON_MENU_SELECT`. */
  CHECK_FRIEND: event<[id: MainMenuID]>('MAIN_CHECK_FRIEND'),
  SHOW_TEAM_DESC: event('MAIN_SHOW_TEAM_DESC'),
  /** The search for a match was cancelled. */
  MAIN_CANCELMATCH: event<[type: MatchType]>('MAIN_CANCELMATCH'),
  MAIN_STARTPVE: event('MAIN_STARTPVE'),
};
