import { event } from '../../../../engine';
import type { MatchType } from '../../../proto/ProtoVO';
import type { MainMenuID } from './MainEnum';

export const MainEvent = {
  /** Every page of the main view stands. */
  MAIN_INIT: event('MAIN_MAIN_INIT'),
  /** Nothing lies over the main view any more. The first who opens something then has it for himself. */
  MAIN_FREE: event('MAIN_MAIN_FREE'),
  /** The icon of a feature waits to fly in. */
  ARRIVAL: event('MAIN_ARRIVAL'),
  /** Asks for a tab, and there for a panel and a part of it. */
  MAIN_MENU_SELECT:
    event<[tab: { id: MainMenuID; index?: number; paging?: number; part?: number }]>(
      'MAIN_MAIN_MENU_SELECT',
    ),
  /** Shows or hides the bars of the main view. */
  SHOW_MAIN: event<[shown: boolean]>('MAIN_SHOW_MAIN'),
  /** Whether a window has the wallet over it. */
  WALLET_OVER: event<[shown: boolean]>('MAIN_WALLET_OVER'),
  /** A tab was selected. */
  ON_MENU_SELECT: event<[id: MainMenuID]>('MAIN_ON_MENU_SELECT'),
  /** Whether the player may swipe between the pages. */
  ENABLED_SCROLL: event<[enabled: boolean]>('MAIN_ENABLED_SCROLL'),
  SCROLL_ENDED: event('MAIN_SCROLL_ENDED'),
  INTEGRALVIEW_CLOSE: event('MAIN_INTEGRALVIEW_CLOSE'),
  /** The ad status of the fight button. */
  FIGHTBTN_STATUS: event<[status: number]>('MAIN_FIGHTBTN_STATUS'),
  /** A tab was selected; just before `ON_MENU_SELECT`. */
  CHECK_FRIEND: event<[id: MainMenuID]>('MAIN_CHECK_FRIEND'),
  SHOW_TEAM_DESC: event('MAIN_SHOW_TEAM_DESC'),
  /** The search for a match was cancelled. */
  MAIN_CANCELMATCH: event<[type: MatchType]>('MAIN_CANCELMATCH'),
  MAIN_STARTPVE: event('MAIN_STARTPVE'),
};
