/*
 * Cuts trophies back to the floor once when a new season begins, and mails the players concerned.
 * The work hangs on a value kept for the season: endSeason only asks for that value, and
 * cutTrophies does the rest for all accounts.
 */
import { accountTexts } from '../../../assets/data/lang/rows/account';
import { SEASON_FLOOR } from '../../../assets/data/road';
import { SC10302 } from '../../../src/proto/ProtoMessages';
import { isNeighbour } from '../../battle/neighbours';
import type { GameServer } from '../../GameServer';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { sendRecord, tierOf } from '../../profile';
import { sendMail } from '../main/email';

/** Tells the player where they finished the season and where they continue. */
function tellEnd(player: Player): void {
  const trophies = player.assets.score.toLocaleString('en');
  const floor = SEASON_FLOOR.toLocaleString('en');
  // The tier is taken from the trophies, so this must run before they are cut. Without a matching
  // text the name is left empty.
  const [ch = '', en = ''] = accountTexts[`level_${10_000 + tierOf(player)}s`] ?? [];
  sendMail(player, {
    subject: { ch: '赛季结束', en: 'The season is over' },
    content: {
      ch: `你在本赛季达到${ch}，共有${trophies}个奖杯。奖杯高于${floor}的玩家，新赛季都从${floor}重新出发。`,
      en: `You reached ${en} with ${trophies} trophies. Everyone with more than ${floor} starts from there again.`,
    },
  });
}

/** Reduces trophies above the floor to the floor. */
function cutTrophies(server: GameServer): void {
  for (const player of server.accounts.players()) {
    if (player.assets.score <= SEASON_FLOOR) continue;
    // Neighbours are cut like everybody else but get no mail.
    if (!isNeighbour(player)) tellEnd(player);
    player.assets.score = SEASON_FLOOR;
    player.changed();
    // Players who are offline are changed too; only the messages need a connection.
    if (!player.connection) continue;
    player.send(SC10302.of({ asset: player.assets }));
    sendRecord(player);
  }
}

const seasonOf = keptFor('season', 'seasons', (_: GameServer) => ({}), cutTrophies);

/** Ends the last season for everybody, unless that has already been done. */
export const endSeason = (server: GameServer): void => void seasonOf(server);
