import { event } from '../../engine';
// biome-ignore lint/style/noRestrictedImports: only a type
import type { MapType } from '../fight/enums';
// biome-ignore lint/style/noRestrictedImports: only a type
import type { MapBaseNode } from '../fight/map/MapBaseNode';
import type { SC10220 } from '../proto/ProtoMessages';
import type { SocketNotice } from '../proto/socket/SocketClient';

/** Events that don't belong to a single feature. The tutorial's data refers to them by these names. */
export const GameEvent = {
  SOCKET_CONN_OPEN: event<[notice?: SocketNotice]>('socket_conn_open'),
  SOCKET_CONN_FAIL: event<[notice?: SocketNotice]>('socket_conn_fail'),
  FIGHT_SOCKET_CONN_OPEN: event<[notice?: SocketNotice]>('fight_socket_conn_open'),
  FIGHT_SOCKET_CONN_FAIL: event<[notice?: SocketNotice]>('fight_socket_conn_fail'),
  REFRESH_FIGHT_SP: event<[energy: number]>('refresh_fight_sp'),
  NORMAL_WEB_SOCKET_CLOSED: event('normal_web_socket_closed'),
  BATTLE_WEB_SOCKET_CLOSED: event('battle_web_socket_closed'),
  BATTLE_WEB_SOCKET_RECONNECT_FAIL: event('battle_web_socket_reconnect_fail'),
  BATTLE_START: event('battle_start'),
  BATTLE_ITEM_CHAGNE: event<[putOld: boolean]>('battle_item_chagne'),
  /** The map is ready. */
  BATTLE_MAP_INIT: event<[map: MapBaseNode]>('battle_map_init'),
  GUIDE_TEAM_ROUND: event('guide_team_round'),
  GUIDE_IN_MAIN_FIGHT: event('guid_in_main_fight'),
  DUNG_COMPLIETE: event<[isWin: boolean, end: SC10220]>('dung_complete'),
  BATTLE_ITEM_COMPOSE: event<[side: MapType]>('battle_item_compose'),
  BATTLE_ITEM_RUN_STATUS: event<[side: MapType]>('battle_item_run_status'),
  BATTLE_ITEM_RUN_END: event<[side: MapType]>('battle_item_run_end'),
  BATTLE_HP_CHANGE: event<[side: MapType, lives: number]>('battle_hp_change'),
  BATTLE_MONSTER_BORN: event('battle_monster_born'),
  FIRST_ENTER_GAME: event('first_enter_game'),
  GUIDE_MAIN_FINISHED: event('guide_main_finished'),
  GAME_RESTART: event('game_restart'),
  BATTLE_VALID_DOING: event('battle_valid_doing'),
  NORMAL_SOCKET_CONN_ERR: event('normal_socket_conn_err'),
  FIGHT_SOCKET_CONN_ERR: event('fight_socket_conn_err'),
  /** One bit for each `SkillExtType` that has changed on the player's side. */
  FIGHT_DATA_CHANGE: event<[mask: number]>('fight_data_change'),
};
