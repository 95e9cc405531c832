import { PlantEData } from '../assets/data/PlantEData';
import { PlantSubEData } from '../assets/data/PlantSubEData';
import { plantId, plantsOf } from '../assets/data/plants';
import { SC10510 } from '../src/proto/ProtoMessages';
import { pick } from '../src/rules/chance';
import { kept } from './kept';
import type { Player } from './Player';

export interface OwnedPlant {
  /** The id of its current level. */
  bid: number;
  /** Cards towards the next level. */
  num: number;
  /** 1 once it has evolved. */
  evolved: number;
}

/** The number of plants in a deck. */
export const SLOTS = 5;
const DECKS = 4;

/** A new account's plants with their cards. The first ones form its deck, and one can level up. */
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

export const groupOf = (plant: number): number | undefined => levels[plant]?.group;

/** A player's plants, decks and battlefields. */
export const gardenOf = kept('plants', () => {
  const deck = STARTERS.slice(0, SLOTS).map(([number]) => plantId(number));
  const [firstSkin = 0] = Object.keys(PlantEData.PlantSkinEData ?? {}).map(Number);
  return {
    /** By group. */
    plants: new Map(
      STARTERS.map(([number, num]): [number, OwnedPlant] => [
        plantId(number),
        { bid: plantId(number), num, evolved: 0 },
      ]),
    ),
    decks: Array.from({ length: DECKS }, () => [...deck]),
    current: 1,
    skins: new Set([firstSkin]),
    skin: firstSkin,
  };
});

/** Accepts the id of any level. */
export const findPlant = (player: Player, plant: number): OwnedPlant | undefined =>
  gardenOf(player).plants.get(groupOf(plant) ?? 0);

export const ownsPlant = (player: Player, plant: number): boolean => !!findPlant(player, plant);

/** All cards needed for the levels after this one. */
function cardsAfter(bid: number): number {
  const next = levels[levels[bid]?.next_bid ?? 0];
  return next ? next.up_lev_card + cardsAfter(next.bid) : 0;
}

/** Whether the plant has enough cards for its last level. */
export function isComplete(player: Player, plant: number): boolean {
  const owned = findPlant(player, plant);
  return !!owned && owned.num >= cardsAfter(owned.bid);
}

/** A plant of this quality that still needs cards, if there is one, preferably a liked one. */
export function choosePlant(
  player: Player,
  quality: number,
  isLiked: (plant: number) => boolean = () => true,
): number {
  const all = plantsOf(quality);
  const open = all.filter((plant) => !isComplete(player, plant));
  const choice = [open.filter(isLiked), open, all].find(({ length }) => length > 0) ?? [];
  return pick(choice, Math.random) ?? 0;
}

/**
 * Adds cards of a plant, given by the id of any level, and returns their new number. The first card
 * is the plant itself.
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

/** The same, and informs the client. */
export function gainCards(player: Player, plant: number, count: number): void {
  const num = addCards(player, plant, count);
  const bid = findPlant(player, plant)?.bid;
  if (bid) player.send(SC10510.of({ bid, num }));
}

/** The plants that the player takes into battle, in slot order. */
export function deckOf(player: Player): OwnedPlant[] {
  const { decks, current, plants } = gardenOf(player);
  return (decks[current - 1] ?? []).flatMap((group) => plants.get(group) ?? []);
}

/** Replaces the player's deck with these plants. */
export function setDeck(player: Player, deck: readonly Omit<OwnedPlant, 'num'>[]): void {
  const garden = gardenOf(player);
  const owned = deck.flatMap((plant) => {
    const group = groupOf(plant.bid);
    return group === undefined ? [] : [[group, { ...plant, num: 0 }] as const];
  });
  garden.plants = new Map(owned);
  garden.decks = Array.from({ length: DECKS }, () => owned.map(([group]) => group));
}

export const skinOf = (player: Player): number => gardenOf(player).skin;
