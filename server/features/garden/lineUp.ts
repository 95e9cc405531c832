import { type Item, SC12900, SC12901, SC12902 } from '../../../src/proto/ProtoMessages';
import type { Feature } from '../../Feature';
import type { GameServer } from '../../GameServer';
import { deckOf, groupOf, SLOTS } from '../../garden';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import type { Ranking } from '../../ranking';
import { bestPlayers } from '../people/rank';

/** The client shows the best one, and one for each kind of suggestion. */
const RANKS = 5;
/** So many players may fight with them. */
const BEST = 100;

const guideOf = kept('battleGuide', () => ({ isNew: true }));

type LineUps = Item<SC12900, 'info'>[];

/** Each line-up once; none until there are enough. */
function lineUpsOf(players: readonly Player[]): LineUps {
  const info: LineUps = [];
  const known = new Set<string>();
  for (const player of players) {
    const plant_bids = deckOf(player).map(({ bid }) => bid);
    const plants = String(plant_bids.map(groupOf).sort());
    if (plant_bids.length < SLOTS || known.has(plants)) continue;
    known.add(plants);
    info.push({ score: info.length + 1, plant_bids });
    if (info.length === RANKS) return info;
  }
  return [];
}

const found = new WeakMap<Ranking<Player>, LineUps>();

/** What the players with the most trophies fight with. */
function bestLineUps(server: GameServer): LineUps {
  const best = bestPlayers(server);
  const lineUps = found.get(best) ?? lineUpsOf(best.list.slice(0, BEST));
  found.set(best, lineUps);
  return lineUps;
}

/** What others fight with, and whether the battle guide was read. */
export const lineUp: Feature = {
  requests: {
    12900: ({ server }) => SC12900.of({ info: bestLineUps(server) }),
    12901: (player) => SC12901.of({ red: guideOf(player).isNew ? 1 : 0 }),
    12902(player) {
      guideOf(player).isNew = false;
      return SC12902.of({ red: 0 });
    },
  },
};
