import { ChatAdornEData } from '../assets/data/ChatAdornEData';
import { FRAGMENT } from '../assets/data/gems';
import { ItemEData } from '../assets/data/ItemEData';
import { PlantEData } from '../assets/data/PlantEData';
import { EVOLUTION_KEY } from '../src/dataEnum/FossilEnum';
import { ItemType } from '../src/dataEnum/ItemType';
import { SC10304 } from '../src/proto/ProtoMessages';
import { AssetVO } from '../src/proto/ProtoVO';
import { credit } from './assets';
import { gainAdornment } from './features/account/headAdorn';
import { gainSkin } from './features/garden/battlefield';
import { gainEvolutionKeys, gainStones } from './features/garden/fossil';
import { gainFragments } from './features/garden/gem';
import { gainCards, groupOf } from './garden';
import { openBox } from './openBox';
import type { Player } from './Player';

/** Pairs of item id and count, as the data tables write them. */
export type Rewards = readonly (readonly [item: number, count: number])[];

interface Way {
  has(item: number): boolean;
  give(player: Player, item: number, count: number): void;
}

const typeOf = (item: number) => ItemEData.ItemEData?.[item]?.type;

/** How each kind of thing reaches the player, who sees it. */
const ways: readonly Way[] = [
  { has: (item) => groupOf(item) !== undefined, give: gainCards },
  { has: (item) => !!ItemEData.ItemBoxGroupByIDEData?.[item], give: openBox },
  { has: (item) => !!PlantEData.PlantSkinEData?.[item], give: gainSkin },
  { has: (item) => !!ChatAdornEData.ChatAdornChatBoxEData?.[item], give: gainAdornment },
  { has: (item) => typeOf(item) === ItemType.Fossil, give: gainStones },
  {
    has: (item) => item === EVOLUTION_KEY,
    give: (player, _, count) => gainEvolutionKeys(player, count),
  },
  {
    has: (item) => typeOf(item) === ItemType.debris,
    give: (player, item, count) => gainFragments(player, count, item - FRAGMENT),
  },
];

/** Gives anything that the data tables name as a reward, and tells the client the new totals. */
export function give(player: Player, rewards: Rewards): void {
  const currencies = rewards.filter(([item]) => AssetVO.code2Name(item));
  const things = rewards
    .filter(([item]) => !AssetVO.code2Name(item))
    .map(([item, count]) => {
      const way = ways.find(({ has }) => has(item));
      if (!way) throw new Error(`Item ${item} can't be given`);
      return () => way.give(player, item, count);
    });
  const args = currencies.map(([code, count]) => ({ code, value: credit(player, code, count) }));
  if (args.length > 0) player.send(SC10304.of({ args }));
  for (const giveIt of things) giveIt();
}
