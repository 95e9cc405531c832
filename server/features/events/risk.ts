import { RiskEData } from '../../../assets/data/adventure';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { SC15800, SC15801, SC15802 } from '../../../src/proto/ProtoMessages';
import { lobbyOf } from '../../battle/Lobby';
import { adventure as battleOf } from '../../battle/modes';
import { passedOf } from '../../battle/progress';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { give } from '../../rewards';
import { isOpen } from '../../unlocks';

const passed = (player: Player): number =>
  passedOf(player).get(MatchType.BATTLE_TYPE_ADVENTURE) ?? 0;

/** The levels whose boxes have been claimed. */
const claimedOf = kept('adventureBoxes', () => ({ levels: new Set<number>() }));

const boxOf = (level: number) => RiskEData.RiskMainEData?.[level]?.drop_view ?? [];

function boxFault(player: Player, level: number): Code | undefined {
  if (boxOf(level).length === 0) return Code.NO_REWARD;
  if (level > passed(player)) return Code.REWARD_NOT_REACHED;
  return claimedOf(player).levels.has(level) ? Code.REWARD_CLAIMED : undefined;
}

/** The code that keeps the player from a level. Levels already won can be fought again. */
function faultOf(player: Player, level: number): Code | undefined {
  const row = RiskEData.RiskMainEData?.[level];
  if (!row) return Code.NO_LEVEL;
  if (!isOpen(player, CliModIndex.RISK)) return Code.NOT_OPEN;
  if (player.assets.max_score < row.score_lock) return Code.LEVEL_LOCKED;
  if (level > passed(player) + 1) return Code.LEVEL_BEFORE_IT;
  return lobbyOf(player.server).faultOf(player);
}

/**
 * Whether the player is asking a second time: their client may already be following the first
 * answer, which must still hold.
 */
function isInvitedTo(player: Player, level: number): boolean {
  const seat = lobbyOf(player.server).seatOf(player);
  const { type, level: sought } = seat?.mode ?? {};
  return !!seat && !seat.room && type === MatchType.BATTLE_TYPE_ADVENTURE && sought === level;
}

/** Levels that a player fights alone, one after the other. */
export const risk: Feature = {
  requests: {
    15800: (player) =>
      SC15800.of({
        list: Array.from({ length: passed(player) }, (_, i) => i + 1),
        box: [...claimedOf(player).levels],
      }),

    15801(player, { index }) {
      const lobby = lobbyOf(player.server);
      const isInvited = isInvitedTo(player, index);
      // An invitation lost with its connection must not block anything.
      if (!isInvited) lobby.cancel(player);
      const code = (isInvited ? undefined : faultOf(player, index)) ?? Code.DONE;
      player.send(SC15801.of({ code }));
      if (code === Code.DONE) lobby.search(player, battleOf(index));
    },

    15802(player, { index }) {
      const fault = boxFault(player, index);
      if (!fault) {
        claimedOf(player).levels.add(index);
        give(player, boxOf(index));
      }
      return SC15802.of({ code: fault ?? Code.DONE, index });
    },
  },
};
