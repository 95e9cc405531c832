import { MatchType } from '../../proto/codes';

/** What is known of the one battle that can run at a time. */
export class BattleState {
  /** The account is lost to this client: it tries no reconnection until the game starts anew. */
  isSwitchAccount = false;
  dungType: MatchType = MatchType.BATTLE_TYPE_AGAINST;
  /** The dungeon whose map is loaded, 0 outside battles. */
  dungId = 0;
  /** The server has announced a battle to come back to. */
  readyInFight = false;
  _roleReported = false;
}
