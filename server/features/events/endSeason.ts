import { SEASON_FLOOR } from '../../../assets/data/road';
import { SC10302 } from '../../../src/proto/ProtoMessages';
import type { GameServer } from '../../GameServer';
import { keptFor } from '../../periods';
import { sendRecord } from '../../profile';

/** Trophies above the floor fall to it. */
function cutTrophies(server: GameServer): void {
  for (const player of server.accounts.players()) {
    if (player.assets.score <= SEASON_FLOOR) continue;
    player.assets.score = SEASON_FLOOR;
    player.changed();
    if (!player.connection) continue;
    player.send(SC10302.of({ asset: player.assets }));
    sendRecord(player);
  }
}

const seasonOf = keptFor('season', 'seasons', (_: GameServer) => ({}), cutTrophies);

/** Ends the last season for everybody, unless that has been done. */
export const endSeason = (server: GameServer): void => void seasonOf(server);
