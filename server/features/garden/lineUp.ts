import { type Item, SC12900, SC12901, SC12902 } from '../../../src/proto/ProtoMessages';
import type { Feature } from '../../Feature';
import type { GameServer } from '../../GameServer';
import { deckOf, SLOTS } from '../../garden';
import { kept } from '../../kept';
import { bestPlayers } from '../people/rank';

const guideOf = kept('battleGuide', () => ({ isNew: true }));

type LineUps = Item<SC12900, 'info'>[];

/** The deck of the player with the most trophies. The client shows its own suggestions below. */
function bestLineUp(server: GameServer): LineUps {
  const best = bestPlayers(server).list.find((player) => deckOf(player).length === SLOTS);
  return best ? [{ score: 1, plant_bids: deckOf(best).map(({ bid }) => bid) }] : [];
}

/** The line-ups of others, and whether the battle guide was read. */
export const lineUp: Feature = {
  requests: {
    12900: ({ server }) => SC12900.of({ info: bestLineUp(server) }),
    12901: (player) => SC12901.of({ red: guideOf(player).isNew ? 1 : 0 }),
    12902(player) {
      guideOf(player).isNew = false;
      return SC12902.of({ red: 0 });
    },
  },
};
