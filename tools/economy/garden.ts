import { ChestEData } from '../../assets/data/evolution';
import { ItemEData } from '../../assets/data/ItemEData';
import { PlantSubEData } from '../../assets/data/PlantSubEData';
import { gardenOf, groupOf, type OwnedPlant, SLOTS } from '../../server/garden';
import type { Player } from '../../server/Player';
import { type Client, isDone } from './Client';
import { strengthOf } from './strength';

const levels = PlantSubEData.PlantEData ?? {};
/**
 * The share of gold that the player may spend on other plants while one in the deck is waiting for
 * its price.
 */
const FOR_OTHERS = 0.35;

const byStrength = (plants: Iterable<OwnedPlant>) =>
  [...plants].sort((a, b) => strengthOf(b) - strengthOf(a));

export const bestPlants = (player: Player): OwnedPlant[] =>
  byStrength(gardenOf(player).plants.values()).slice(0, SLOTS);

/** Puts the best plants into the deck. */
export function chooseDeck(client: Client): void {
  const gids = bestPlants(client.player).map(({ bid }) => groupOf(bid) ?? 0);
  client.ask(10508, { gids });
}

const nextOf = ({ bid }: OwnedPlant) => levels[levels[bid]?.next_bid ?? 0];
const priceOf = (plant: OwnedPlant) => nextOf(plant)?.up_lev[0]?.[1] ?? Number.POSITIVE_INFINITY;
const hasCards = (plant: OwnedPlant) =>
  plant.num >= (nextOf(plant)?.up_lev_card ?? Number.POSITIVE_INFINITY);

/** Plants that lack only gold, cheapest first. */
const waiting = ({ player }: Client) =>
  [...gardenOf(player).plants.values()].filter(hasCards).sort((a, b) => priceOf(a) - priceOf(b));

export const canUpgrade = (client: Client): boolean =>
  waiting(client).some((plant) => priceOf(plant) <= client.player.assets.gold);

/** The deck comes first; the others get what is left. Returns how many levels were bought. */
export function upgrade(client: Client): number {
  const { player } = client;
  for (let count = 0; ; count++) {
    const deck = bestPlants(player);
    const ready = waiting(client);
    const first = ready.find((plant) => deck.includes(plant));
    const other = ready.find((plant) => !deck.includes(plant));
    const { gold } = player.assets;
    const rest = first ? FOR_OTHERS * gold : gold;
    const next = first && priceOf(first) <= gold ? first : other;
    if (!next || priceOf(next) > (next === first ? gold : rest)) return count;
    if (!isDone(client.ask(10501, { bid: next.bid }))) throw new Error('A plant was not upgraded');
  }
}

/** Whether the plant lacks only its stone. */
function canEvolve({ bid, evolved }: OwnedPlant): boolean {
  const row = levels[bid];
  return !evolved && !!row && row.evo_cond.every(([, level]) => row.lev >= level);
}

/** Opens evolution chests for plants that are ready, best ones first. */
export function evolve(client: Client): void {
  const ready = byStrength(gardenOf(client.player).plants.values()).filter(canEvolve);
  const hasEvolved = ({ bid }: OwnedPlant) => isDone(client.ask(15900, { bid }));
  const chests = Object.keys(ChestEData.ChestEData ?? {}).map(Number);
  for (const chest of chests.reverse()) {
    const { quality } = ItemEData.ItemEData?.[chest] ?? {};
    const left = ready.filter(
      (plant) => levels[plant.bid]?.quality === quality && !hasEvolved(plant),
    );
    // A stone may be for another plant, which will need it later.
    while (left.length > 0 && isDone(client.ask(15904, { evo_chest_id: chest }))) {
      const found = left.findIndex(hasEvolved);
      if (found >= 0) left.splice(found, 1);
    }
  }
}

export function raiseGems(client: Client): void {
  for (const { bid } of client.ask(12700)?.talent_info.list ?? []) {
    client.ask(12701, { id: bid });
  }
}
