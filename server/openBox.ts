import { ItemEData } from '../assets/data/ItemEData';
import { plantsOf } from '../assets/data/plants';
import { SC10324 } from '../src/proto/ProtoMessages';
import { AssetVOCodeType } from '../src/proto/ProtoVO';
import { credit, isCurrency } from './assets';
import { did } from './deeds';
import { addCards, isComplete } from './garden';
import type { BoxContents, Player } from './Player';

/** How many kinds of one quality a box can hold. */
const KINDS = 2;
/** The gold for a card, by quality, when no plant needs it. */
const CARD_GOLD = [0, 2, 6, 24, 160];

const between = (from: number, to: number) => from + Math.floor(Math.random() * (to - from + 1));

/** An amount as written in the data: "5", or "30-60". */
function draw(amount: string): number {
  const [from = 0, to = from] = amount.split('-').map(Number);
  return between(from, to);
}

/** Cards of some plants of a quality that still need them, as amounts by plant. */
function drawPlants(player: Player, quality: number, amount: number): Map<number, number> {
  const open = plantsOf(quality).filter((plant) => !isComplete(player, plant));
  if (open.length === 0)
    return new Map([[AssetVOCodeType.GOLD, amount * (CARD_GOLD[quality] ?? 0)]]);
  const kinds = Array.from({ length: KINDS }, () => open[between(0, open.length - 1)] ?? 0);
  const cards = new Map<number, number>();
  for (let card = 0; card < amount; card++) {
    const plant = kinds[card % KINDS] ?? 0;
    cards.set(plant, (cards.get(plant) ?? 0) + 1);
  }
  return cards;
}

/** Opens boxes for the player and shows the contents. */
export function openBox(player: Player, box: number, count = 1): void {
  const bands = ItemEData.ItemBoxGroupByIDEData?.[box] ?? [];
  const band = bands.find(({ lev: [, highest] }) => player.level <= highest) ?? bands.at(-1);
  const totals = new Map<number, number>();
  const put = (item: number, amount: number) => {
    totals.set(item, (isCurrency(item) ? credit : addCards)(player, item, amount));
  };
  for (let opened = 0; opened < count; opened++) {
    for (const [id, amount, quality] of band?.items ?? []) {
      if (typeof id === 'number') put(id, draw(amount));
      else for (const [item, cards] of drawPlants(player, quality, draw(amount))) put(item, cards);
    }
  }
  const rewards = [...totals].map(([bid, num]) => ({ bid, bind: 0, num }));
  showBox(player, { bid: box, rewards }, count);
}

/** Shows the client the contents of a box, and again if the connection breaks right now. */
export function showBox(player: Player, contents: BoxContents, count = 1): void {
  player.unseen = [...player.unseen, { ...contents, time: player.server.time.now() }];
  player.send(SC10324.of(contents));
  for (let i = 0; i < count; i++) did(player, { kind: 'chest', chest: contents.bid });
}
