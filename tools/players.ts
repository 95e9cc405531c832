import { plantId, plants } from '../assets/data/plants';
import { gain } from '../server/assets';
import { gardenOf, setDeck } from '../server/garden';
import type { Player } from '../server/Player';

/** Players for viewing the game. Each function prepares a player before their first login. */

export const newcomer = (_player: Player): void => {};

/** Everything is open, and the player owns every plant, at various levels. */
export function rich(player: Player): void {
  gain(player, { gold: 1_234_567, diamond: 54_321, friend_value: 250, score: 3000 });
  const all = plants.map((_, i) => ({ bid: plantId(i + 1, 1 + (i % 12)), evolved: i % 2 }));
  setDeck(player, all);
  const garden = gardenOf(player);
  garden.decks = garden.decks.map((deck, i) => deck.slice(5 * i, 5 * i + 5));
}
