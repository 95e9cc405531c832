import { PlantSubEData } from '../assets/data/PlantSubEData';
import { SC10304 } from '../src/proto/ProtoMessages';
import { AssetVO } from '../src/proto/ProtoVO';
import { credit } from './assets';
import { gainCards } from './features/plants';
import type { Player } from './Player';

/** Pairs of item id and count, as the data tables write them. */
export type Rewards = readonly (readonly [item: number, count: number])[];

const isPlant = (item: number) => PlantSubEData.PlantEData?.[item] !== undefined;

/** Gives currencies and cards of plants, and tells the client the new totals. */
export function give(player: Player, rewards: Rewards): void {
  const plants = rewards.filter(([item]) => isPlant(item));
  const currencies = rewards.filter(([item]) => !isPlant(item));
  const unknown = currencies.find(([item]) => !AssetVO.code2Name(item));
  if (unknown) throw new Error(`Item ${unknown[0]} can't be given`);
  const args = currencies.map(([code, count]) => ({ code, value: credit(player, code, count) }));
  if (args.length > 0) player.send(SC10304.of({ args }));
  for (const [plant, count] of plants) gainCards(player, plant, count);
}
