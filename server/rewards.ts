import { ItemEData } from '../assets/data/ItemEData';
import { PlantSubEData } from '../assets/data/PlantSubEData';
import { ItemType } from '../src/dataEnum/ItemType';
import { AssetVO } from '../src/proto/ProtoVO';
import { type Amounts, gain } from './assets';
import type { Player } from './Player';

export type Rewards = readonly (readonly [item: number, count: number])[];
type Give = (player: Player, item: number, count: number) => void;

const ways = new Map<ItemType, Give>();

/** For the feature that owns a kind of items: adds them to what the player has, and tells the client. */
export function setGive(type: ItemType, give: Give): void {
  ways.set(type, give);
}

function typeOf(item: number): ItemType | undefined {
  return PlantSubEData.PlantEData?.[item] ? ItemType.Plant : ItemEData.ItemEData?.[item]?.type;
}

/** Gives items of any kind. Currencies come together, in one message. */
export function give(player: Player, rewards: Rewards): void {
  const amounts: Record<string, number> = {};
  const things: (() => void)[] = [];
  for (const [item, count] of rewards) {
    const type = typeOf(item);
    const way = type && ways.get(type);
    const currency = type === ItemType.Asset && AssetVO.code2Name(item);
    if (currency) amounts[currency] = (amounts[currency] ?? 0) + count;
    else if (way) things.push(() => way(player, item, count));
    else throw new Error(`Nobody can give item ${item}`);
  }
  if (Object.keys(amounts).length > 0) gain(player, amounts as Amounts);
  for (const add of things) add();
}
