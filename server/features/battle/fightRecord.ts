import { SC10900, SC10901 } from '../../../src/proto/ProtoMessages';
import { recordsOf } from '../../battle/records';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';

/** The last battles, with the plants of whoever was there. */
export const fightRecords: Feature = {
  requests: {
    10900: (player) => SC10900.of({ role: recordsOf(player) }),

    /** The player suspects another one of cheating. */
    10901(player, { id }) {
      const suspect = player.server.accounts.player(id);
      if (suspect) console.warn(`Player ${player.id} reports player ${suspect.id} for cheating.`);
      return SC10901.of({ code: Code.DONE });
    },
  },
};
