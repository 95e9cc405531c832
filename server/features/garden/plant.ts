/*
 * Answers requests about plants: listing them with the decks, raising a level, arranging and
 * choosing decks, and buying a plant for diamonds. All of it works on the one garden that gardenOf
 * returns for the player. Decks hold plant groups while a level has its own bid, so an upgrade
 * leaves the decks alone. Deck ids count from 1, positions in a deck from 0. Payment comes after
 * the other checks, so a refused request takes nothing.
 */
import { PlantsugEData } from '../../../assets/data/lineUps';
import { PlantSubEData } from '../../../assets/data/PlantSubEData';
import {
  SC10500,
  SC10501,
  SC10502,
  SC10503,
  SC10508,
  SC10509,
} from '../../../src/proto/ProtoMessages';
import { AssetVOCodeType } from '../../../src/proto/ProtoVO';
import { pay } from '../../assets';
import { bonusList } from '../../bonuses';
import { Code } from '../../Code';
import { did } from '../../deeds';
import type { Feature } from '../../Feature';
import { findPlant, gainCards, gardenOf, groupOf, ownsPlant, SLOTS } from '../../garden';
import type { Player } from '../../Player';
import { gainExp } from '../account/role';

/**
 * Rows by bid, one for each level of a plant; next_bid links a row to the next level.
 */
const levels = PlantSubEData.PlantEData ?? {};

/** The code that refuses a deck, or undefined. */
function faultOf(player: Player, deck: readonly number[]): number | undefined {
  const { plants } = gardenOf(player);
  if (deck.length !== SLOTS) return Code.DECK_NOT_FULL;
  // The length is right by now, so a smaller set means that a group occurs twice.
  if (new Set(deck).size !== SLOTS) return Code.PLANT_TWICE_IN_DECK;
  return deck.every((group) => plants.has(group)) ? undefined : Code.PLANT_NOT_OWNED;
}

function upgrade(player: Player, plant: number): SC10501 {
  const refuse = (code: number) => SC10501.of({ code, bid: plant });
  const owned = findPlant(player, plant);
  if (!owned) return refuse(Code.PLANT_NOT_OWNED);
  // Starts from the level that the player has, which can differ from the one in the request.
  const next = levels[levels[owned.bid]?.next_bid ?? 0];
  if (!next) return refuse(Code.PLANT_AT_TOP_LEVEL);
  // The plant is already beyond the level that the client asks for.
  if (owned.bid !== plant) return refuse(Code.REPEATED);
  if (owned.num < next.up_lev_card) return refuse(Code.TOO_FEW_CARDS);
  // Has to be the last check, because pay takes the gold when it succeeds.
  if (!pay(player, { gold: next.up_lev[0]?.[1] ?? 0 })) return refuse(Code.TOO_LITTLE_GOLD);
  owned.bid = next.bid;
  owned.num -= next.up_lev_card;
  // Only the difference between the rows is gained: from exp 40 to 100 that is 60. Since owned.bid
  // has already moved on, the old row is found by the requested bid.
  gainExp(player, next.exp - (levels[plant]?.exp ?? 0));
  did(player, { kind: 'plantLevel', plant: next.bid, level: next.lev });
  const { bid: new_bid, num } = owned;
  return SC10501.of({ code: Code.DONE, bid: plant, new_bid, num, attr: bonusList(player) });
}

/** A plant that is already in the deck swaps places. */
function deploy(player: Player, id: number, index: number, group: number): number {
  const garden = gardenOf(player);
  const deck = garden.decks[id - 1];
  const former = deck?.[index];
  if (!deck || former === undefined) return Code.NO_DECK;
  if (!garden.plants.has(group)) return Code.PLANT_NOT_OWNED;
  const from = deck.indexOf(group);
  // In a deck that begins 5, 6, 7, putting 7 at index 0 first writes 5 to index 2, then 7 to index
  // 0, which gives 7, 6, 5. Without this step 7 would be there twice.
  if (from >= 0) deck[from] = former;
  deck[index] = group;
  return Code.DONE;
}

/** Buys a plant that the player hasn't found yet. */
function buy(player: Player, plant: number): number {
  const group = groupOf(plant);
  const [code, price] = PlantsugEData.PlantsugPlantEData?.[group ?? 0]?.buy?.[0] ?? [];
  if (!group || code !== AssetVOCodeType.DIAMOND || !price) return Code.NOT_FOR_SALE;
  if (ownsPlant(player, plant)) return Code.BOUGHT_ALL;
  if (!pay(player, { diamond: price })) return Code.TOO_FEW_DIAMONDS;
  gainCards(player, group, 1);
  return Code.BOUGHT;
}

/** Plants with their levels and cards, and the decks. */
export const plant: Feature = {
  gives: [{ has: (item) => groupOf(item) !== undefined, give: gainCards }],

  requests: {
    10500(player) {
      const { decks, current, plants: owned } = gardenOf(player);
      const list = decks.map((groups) => ({ groups }));
      return SC10500.of({
        fight: { cur_id: current, list },
        plants: [...owned.values()],
        attr: bonusList(player),
      });
    },

    10501: (player, { bid }) => upgrade(player, bid),

    10502(player, { group, id, index }) {
      return SC10502.of({ code: deploy(player, id, index, group), group, id, index });
    },

    10503(player, { id }) {
      const garden = gardenOf(player);
      const exists = garden.decks[id - 1] !== undefined;
      if (exists) garden.current = id;
      return SC10503.of({ code: exists ? Code.DONE : Code.NO_DECK, id });
    },

    10508(player, { gids }) {
      const fault = faultOf(player, gids);
      const garden = gardenOf(player);
      // A copy, because deploy later changes the deck in place. A refused list leaves the old deck
      // as it was.
      if (!fault) garden.decks[garden.current - 1] = [...gids];
      return SC10508.of({ code: fault ?? Code.DONE, gids });
    },

    10509: (player, { gid }) => SC10509.of({ code: buy(player, gid) }),
  },
};
