import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { SC12900, SC12901, SC12902 } from '../../../src/proto/ProtoMessages';
import type { Feature } from '../../Feature';
import type { GameServer } from '../../GameServer';
import { deckOf, groupOf, SLOTS } from '../../garden';
import { kept } from '../../kept';

/** The client shows the best one, and one for each kind of suggestion. */
const RANKS = 5;

const guideOf = kept('battleGuide', () => ({ isNew: true }));

/** What the players with the most trophies fight with, each line-up once; none until there are enough. */
function bestLineUps({ accounts }: GameServer) {
  const all = [...accounts.players()].sort((a, b) => b.assets.score - a.assets.score);
  const info = [];
  const known = new Set<string>();
  for (const player of all) {
    const plant_bids = deckOf(player).map(({ bid }) => bid);
    const plants = String(plant_bids.map(groupOf).sort());
    if (plant_bids.length < SLOTS || known.has(plants)) continue;
    known.add(plants);
    info.push({ score: info.length + 1, plant_bids });
    if (info.length === RANKS) return info;
  }
  return [];
}

/** What others fight with, and whether the battle guide was read. */
export const lineUps: Feature = {
  opens: { [Mod.EDU_COMB]: 0 },
  requests: {
    12900: ({ server }) => SC12900.of({ info: bestLineUps(server) }),
    12901: (player) => SC12901.of({ red: guideOf(player).isNew ? 1 : 0 }),
    12902(player) {
      guideOf(player).isNew = false;
      return SC12902.of({ red: 0 });
    },
  },
};
