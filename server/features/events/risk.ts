import { RiskEData } from '../../../assets/data/adventure';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { SC15801 } from '../../../src/proto/ProtoMessages';
import { lobbyOf } from '../../battle/Lobby';
import { adventure as battleOf } from '../../battle/modes';
import { passedOf } from '../../battle/progress';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';
import { isOpen } from '../../unlocks';

/** The code that keeps the player from a level. Those that are won can be fought again. */
function faultOf(player: Player, level: number): Code | undefined {
  const row = RiskEData.RiskMainEData?.[level];
  if (!row) return Code.NO_LEVEL;
  if (!isOpen(player, CliModIndex.RISK)) return Code.NOT_OPEN;
  if (player.assets.max_score < row.score_lock) return Code.LEVEL_LOCKED;
  const passed = passedOf(player).get(MatchType.BATTLE_TYPE_ADVENTURE) ?? 0;
  if (level > passed + 1) return Code.LEVEL_BEFORE_IT;
  return lobbyOf(player.server).faultOf(player);
}

/** Levels that a player fights alone, one after the other. */
export const risk: Feature = {
  opens: { [CliModIndex.RISK]: 120 },

  requests: {
    15801(player, { index }) {
      const lobby = lobbyOf(player.server);
      // An invitation that was lost with its line holds nobody up.
      lobby.cancel(player);
      const code = faultOf(player, index) ?? Code.DONE;
      player.send(SC15801.of({ code }));
      if (code === Code.DONE) lobby.search(player, battleOf(index));
    },
  },
};
