import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { SC10250, SC10251, SC16401 } from '../../../src/proto/ProtoMessages';
import { careerOf } from '../../battle/career';
import { fightOf } from '../../battle/fights';
import { lobbyOf } from '../../battle/Lobby';
import { searched } from '../../battle/modes';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';
import { gainSkinsByTrophies } from '../../skins';
import { isOpen } from '../../unlocks';
import { tellEvolutionChests } from '../garden/fossil';
import { winChest } from './fightBox';

/** The chest flies in once the main view is ready. */
const CHEST_DELAY_MS = 500;
/** How many of the latest opponents aren't chosen again. */
const REMEMBERED = 5;

/**
 * Gives the chest of the last win, or says that there is no room for it, and unlocks what new
 * trophies open.
 */
function giveSpoils(player: Player): void {
  const career = careerOf(player);
  const kind = career.owedChest;
  career.owedChest = 0;
  if (kind > 0) {
    if (winChest(player, kind)) career.chests++;
    else player.send(SC16401.of({ code: Code.CHEST_SLOTS_FULL }));
  }
  gainSkinsByTrophies(player);
}

/** The result has been read, so its offers end. */
function forgetResult(player: Player): void {
  const career = careerOf(player);
  career.wonTier = 0;
  career.coopBonus = career.coopAdded = {};
}

/** The code that keeps the player from searching for a battle of this kind. */
function faultOf(player: Player, type: MatchType): Code | undefined {
  const fight = fightOf(player.server, type);
  if (!fight) return Code.NOT_OPEN;
  return fight.faultOf(player) ?? lobbyOf(player.server).faultOf(player);
}

/** A battle that the lobby doesn't know was lost when its server stopped. */
function giveBackLost(player: Player): void {
  const career = careerOf(player);
  if (career.begun === 0 || lobbyOf(player.server).seatOf(player)) return;
  fightOf(player.server, career.begun)?.giveBack?.(player);
  career.begun = 0;
}

/** The way into battles, and out of them. */
export const battles: Feature = {
  hears(player, deed) {
    if (deed.kind !== 'battle') return;
    const career = careerOf(player);
    career.begun = 0;
    const others = deed.others.map((other) => other.player.id);
    career.met = [...others, ...career.met].slice(0, REMEMBERED);
  },

  enter(player, isBack) {
    const lobby = lobbyOf(player.server);
    lobby.enter(player, isBack);
    giveBackLost(player);
    if (isBack) return;
    forgetResult(player);
    giveSpoils(player);
  },

  fights: {
    [MatchType.BATTLE_TYPE_AGAINST]: {
      faultOf: (player) => (isOpen(player, CliModIndex.PVP) ? undefined : Code.NOT_OPEN),
    },
  },

  requests: {
    10250(player, { type }) {
      const mode = searched.get(type);
      const code = faultOf(player, type) ?? Code.DONE;
      player.send(SC10250.of({ code }));
      if (!mode || code !== Code.DONE) return;
      lobbyOf(player.server).search(player, mode, { fight: fightOf(player.server, type) });
    },

    10251(player) {
      const isDone = lobbyOf(player.server).cancel(player);
      return SC10251.of({ code: isDone ? Code.DONE : Code.IN_BATTLE });
    },

    10252(player, { is_in_main }) {
      if (is_in_main !== 1 || !lobbyOf(player.server).leave(player)) return;
      forgetResult(player);
      player.server.time.after(CHEST_DELAY_MS, () => {
        giveSpoils(player);
        tellEvolutionChests(player);
      });
    },
  },
};
