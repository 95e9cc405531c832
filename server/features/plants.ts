import { PlantEData } from '../../assets/data/PlantEData';
import { PlantSubEData } from '../../assets/data/PlantSubEData';
import { plantId } from '../../assets/data/plants';
import {
  SC10500,
  SC10501,
  SC10502,
  SC10503,
  SC10504,
  SC10505,
  SC10506,
  SC10507,
  SC10508,
  SC10509,
  SC10510,
  SC12900,
  SC12901,
  SC12902,
} from '../../src/proto/ProtoMessages';
import { AssetVOCodeType } from '../../src/proto/ProtoVO';
import { pay } from '../assets';
import { Code } from '../Code';
import type { Feature } from '../Feature';
import { kept } from '../kept';
import type { Player } from '../Player';
import { gainExp } from './role';

const SLOTS = 5;
const DECKS = 4;

/** Plants of a new account with their cards. The first ones are its deck, and one can level up. */
const STARTERS: readonly (readonly [number: number, cards: number])[] = [
  [1, 4],
  [2, 1],
  [3, 0],
  [4, 1],
  [5, 0],
  [10, 1],
  [13, 0],
  [6, 0],
];

const levels = PlantSubEData.PlantEData ?? {};
const skins = PlantEData.PlantSkinEData ?? {};
const groupOf = (plant: number) => levels[plant]?.group;

const gardenOf = kept('plants', () => {
  const deck = STARTERS.slice(0, SLOTS).map(([number]) => plantId(number));
  const [firstSkin = 0] = Object.keys(skins).map(Number);
  return {
    /** By group. */
    plants: new Map(
      STARTERS.map(([number, num]) => [plantId(number), { bid: plantId(number), num, evolved: 0 }]),
    ),
    decks: Array.from({ length: DECKS }, () => [...deck]),
    current: 1,
    skins: new Set([firstSkin]),
    skin: firstSkin,
  };
});

/**
 * Gives cards of a plant, whichever level is named, and returns how many there are now. The first card
 * of a plant is the plant itself.
 */
export function addCards(player: Player, plant: number, count: number): number {
  const { plants } = gardenOf(player);
  const group = groupOf(plant);
  if (group === undefined) return 0;
  const owned = plants.get(group) ?? { bid: group, num: -1, evolved: 0 };
  plants.set(group, owned);
  owned.num += count;
  return owned.num;
}

/** The same, and the client hears of it by itself. */
export function gainCards(player: Player, plant: number, count: number): void {
  const num = addCards(player, plant, count);
  const bid = gardenOf(player).plants.get(groupOf(plant) ?? 0)?.bid;
  if (bid) player.send(SC10510.of({ bid, num }));
}

const statusOf = (player: Player, id: number) => ({
  id,
  status: gardenOf(player).skin === id ? 2 : 1,
});

/** The code that refuses a deck, or nothing. */
function faultOf(player: Player, deck: readonly number[]): number | undefined {
  const { plants } = gardenOf(player);
  if (deck.length !== SLOTS) return Code.DECK_NOT_FULL;
  if (new Set(deck).size !== SLOTS) return Code.PLANT_TWICE_IN_DECK;
  return deck.every((group) => plants.has(group)) ? undefined : Code.PLANT_NOT_OWNED;
}

function upgrade(player: Player, plant: number): SC10501 {
  const refuse = (code: number) => SC10501.of({ code, bid: plant });
  const owned = gardenOf(player).plants.get(groupOf(plant) ?? 0);
  if (!owned) return refuse(Code.PLANT_NOT_OWNED);
  const next = levels[levels[owned.bid]?.next_bid ?? 0];
  if (!next) return refuse(Code.PLANT_AT_TOP_LEVEL);
  if (owned.num < next.up_lev_card) return refuse(Code.TOO_FEW_CARDS);
  if (!pay(player, { gold: next.up_lev[0]?.[1] ?? 0 })) return refuse(Code.TOO_LITTLE_GOLD);
  const { bid } = owned;
  owned.bid = next.bid;
  owned.num -= next.up_lev_card;
  gainExp(player, next.exp - (levels[bid]?.exp ?? 0));
  return SC10501.of({ code: Code.LEVEL_UP, bid, new_bid: owned.bid, num: owned.num });
}

/** A plant that is in the deck already trades places. */
function deploy(player: Player, id: number, index: number, group: number): number {
  const garden = gardenOf(player);
  const deck = garden.decks[id - 1];
  const former = deck?.[index];
  if (!deck || former === undefined) return Code.NO_DECK;
  if (!garden.plants.has(group)) return Code.PLANT_NOT_OWNED;
  const from = deck.indexOf(group);
  if (from >= 0) deck[from] = former;
  deck[index] = group;
  return Code.DONE;
}

function buySkin(player: Player, id: number): number {
  const garden = gardenOf(player);
  const [code, amount] = skins[id]?.val ?? [0, 0];
  if (!skins[id]) return Code.NO_SKIN;
  if (garden.skins.has(id)) return Code.SKIN_OWNED;
  if (code !== AssetVOCodeType.DIAMOND) return Code.NOT_OPEN;
  if (!pay(player, { diamond: Number(amount) })) return Code.TOO_FEW_DIAMONDS;
  garden.skins.add(id);
  player.send(SC10507.of({ skin: [statusOf(player, id)] }));
  return Code.BOUGHT;
}

function useSkin(player: Player, id: number): number {
  const garden = gardenOf(player);
  if (!garden.skins.has(id)) return Code.SKIN_NOT_OWNED;
  const former = garden.skin;
  garden.skin = id;
  player.send(SC10507.of({ skin: [statusOf(player, former), statusOf(player, id)] }));
  return Code.SETTING_DONE;
}

/** The plants with which the player goes into battles, in slot order. */
export function deckOf(player: Player): { bid: number; evolved: number }[] {
  const { decks, current, plants } = gardenOf(player);
  return (decks[current - 1] ?? []).flatMap((group) => plants.get(group) ?? []);
}

/** Gives the player these plants as his deck, in place of what he had. */
export function setDeck(player: Player, deck: readonly { bid: number; evolved: number }[]): void {
  const garden = gardenOf(player);
  const owned = deck.flatMap((plant) => {
    const group = groupOf(plant.bid);
    return group === undefined ? [] : [[group, { ...plant, num: 0 }] as const];
  });
  garden.plants = new Map(owned);
  garden.decks = Array.from({ length: DECKS }, () => owned.map(([group]) => group));
}

export const skinOf = (player: Player): number => gardenOf(player).skin;

export const ownsPlant = (player: Player, plant: number): boolean =>
  gardenOf(player).plants.has(groupOf(plant) ?? 0);

/** Plants with their levels and cards, decks, battlefield skins. */
export const plants: Feature = {
  requests: {
    10500(player) {
      const { decks, current, plants: owned } = gardenOf(player);
      const list = decks.map((groups) => ({ groups }));
      return SC10500.of({ fight: { cur_id: current, list }, plants: [...owned.values()] });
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

    10504(player) {
      const owned = [...gardenOf(player).skins].map((id) => statusOf(player, id));
      const total = Object.keys(skins).length;
      return SC10504.of({ total, now: owned.length, skin: owned });
    },

    10505: (player, { id }) => SC10505.of({ id, code: buySkin(player, id) }),
    10506: (player, { id }) => SC10506.of({ id, code: useSkin(player, id) }),

    10508(player, { gids }) {
      const fault = faultOf(player, gids);
      const garden = gardenOf(player);
      if (!fault) garden.decks[garden.current - 1] = [...gids];
      return SC10508.of({ code: fault ?? Code.DONE, gids });
    },

    /** No plant is for sale by itself. */
    10509: () => SC10509.of({ code: Code.NOT_OPEN }),

    12900: () => new SC12900(),
    12901: () => new SC12901(),
    12902: () => new SC12902(),
  },
};
