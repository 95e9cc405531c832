import { ItemEData } from '../assets/data/ItemEData';
import { plantsOf } from '../assets/data/plants';
import { SC10324 } from '../src/proto/ProtoMessages';
import { credit } from './assets';
import { addCards } from './features/plants';
import type { Player } from './Player';

/** So many kinds of one quality can lie in a box. */
const KINDS = 2;

const between = (from: number, to: number) => from + Math.floor(Math.random() * (to - from + 1));

/** An amount as the data writes it: "5", or "30-60". */
function draw(amount: string): number {
  const [from = 0, to = from] = amount.split('-').map(Number);
  return between(from, to);
}

/** Cards of some plants of a quality: how many of which. */
function drawPlants(quality: number, amount: number): Map<number, number> {
  const all = plantsOf(quality);
  const kinds = Array.from({ length: KINDS }, () => all[between(0, all.length - 1)] ?? 0);
  const cards = new Map<number, number>();
  for (let card = 0; card < amount; card++) {
    const plant = kinds[card % KINDS] ?? 0;
    cards.set(plant, (cards.get(plant) ?? 0) + 1);
  }
  return cards;
}

/** Opens a box for the player, who sees what was in it. */
export function openBox(player: Player, box: number): void {
  const bands = ItemEData.ItemBoxGroupByIDEData?.[box] ?? [];
  const band = bands.find(({ lev: [, highest] }) => player.level <= highest) ?? bands.at(-1);
  const totals = new Map<number, number>();
  for (const [id, amount, quality] of band?.items ?? []) {
    const count = draw(amount);
    if (typeof id === 'number') totals.set(id, credit(player, id, count));
    else {
      for (const [plant, cards] of drawPlants(quality, count)) {
        totals.set(plant, addCards(player, plant, cards));
      }
    }
  }
  const rewards = [...totals].map(([bid, num]) => ({ bid, bind: 0, num }));
  player.send(SC10324.of({ bid: box, rewards }));
}
