import { ChestEData } from '../../../assets/data/evolution';
import { ItemEData } from '../../../assets/data/ItemEData';
import { PlantSubEData } from '../../../assets/data/PlantSubEData';
import { stonesOf } from '../../../assets/data/plants';
import { EVOLUTION_KEY, FossilBoxStatus, FossilCondition } from '../../../src/dataEnum/FossilEnum';
import { ItemType } from '../../../src/dataEnum/ItemType';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { SC15900, SC15901, SC15902, SC15903, SC15904 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Charge } from '../../charges';
import { did } from '../../deeds';
import type { Feature } from '../../Feature';
import { findPlant, gardenOf } from '../../garden';
import { kept } from '../../kept';
import { showBox } from '../../openBox';
import type { Player } from '../../Player';

const chests = ChestEData.ChestEData ?? {};

const bagOf = kept('evolution', () => ({
  keys: 0,
  /** Stones waiting for their plant. */
  stones: new Map<number, number>(),
  /** Every stone the player has ever had: no chest gives it again. */
  found: new Set<number>(),
}));

const tellStone = (player: Player, stone: number) =>
  player.send(SC15901.of({ stones: [{ key: stone, val: bagOf(player).stones.get(stone) ?? 0 }] }));

const tellKeys = (player: Player) =>
  player.send(SC15903.of({ evo_chest_keys: [{ key: EVOLUTION_KEY, val: bagOf(player).keys }] }));

function addStone(player: Player, stone: number, count: number): number {
  const { stones, found } = bagOf(player);
  const total = (stones.get(stone) ?? 0) + count;
  stones.set(stone, total);
  found.add(stone);
  return total;
}

function gainStones(player: Player, stone: number, count: number): void {
  addStone(player, stone, count);
  tellStone(player, stone);
}

function gainEvolutionKeys(player: Player, count: number): void {
  bagOf(player).keys += count;
  tellKeys(player);
}

export const evolutionKeysOf = (player: Player): number => bagOf(player).keys;

/** Takes all the keys, or returns false and takes none if the player has too few. */
export function payEvolutionKeys(player: Player, count: number): boolean {
  const bag = bagOf(player);
  if (bag.keys < count) return false;
  bag.keys -= count;
  tellKeys(player);
  return true;
}

/** The player's progress in the conditions that open chests. */
const progress: Record<FossilCondition, (player: Player) => number> = {
  [FossilCondition.TROPHIES]: ({ assets }) => assets.max_score,
  [FossilCondition.EVOLVED]: (player) =>
    [...gardenOf(player).plants.values()].filter(({ evolved }) => evolved > 0).length,
};

function missing(player: Player, chest: number): number[] {
  const { found } = bagOf(player);
  return stonesOf(ItemEData.ItemEData?.[chest]?.quality ?? 0).filter((stone) => !found.has(stone));
}

function statusOf(player: Player, chest: number) {
  const cond = (chests[chest]?.unlock_cond ?? []).map(([cond_id, value]) => ({
    cond_id,
    finish: progress[cond_id as FossilCondition](player) >= value ? 1 : 0,
  }));
  const isOpen = cond.every(({ finish }) => finish === 1);
  const { Over, Unlock, Lock } = FossilBoxStatus;
  const unlock = missing(player, chest).length === 0 ? Over : isOpen ? Unlock : Lock;
  return { chest_id: chest, unlock, cond };
}

/** Whether the chest with stones of this quality is open and not empty. */
function isChestOpen(player: Player, quality: number): boolean {
  const chest = Object.keys(chests).find((id) => ItemEData.ItemEData?.[id]?.quality === quality);
  return statusOf(player, Number(chest)).unlock === FossilBoxStatus.Unlock;
}

const allChests = (player: Player) =>
  SC15902.of({ unlock_status: Object.keys(chests).map((id) => statusOf(player, Number(id))) });

/** A chest holds a stone that the player has never had. */
function open(player: Player, chest: number): SC15904 {
  const refuse = (code: number) => SC15904.of({ code, evo_chest_id: chest });
  const row = chests[chest];
  if (!row) return refuse(Code.NO_EVOLUTION_CHEST);
  const { unlock } = statusOf(player, chest);
  if (unlock === FossilBoxStatus.Over) return refuse(Code.ALL_STONES_FOUND);
  if (unlock === FossilBoxStatus.Lock) return refuse(Code.EVOLUTION_CHEST_LOCKED);
  const bag = bagOf(player);
  const price = row.cost_key[0]?.[1] ?? 0;
  if (bag.keys < price) return refuse(Code.TOO_FEW_EVOLUTION_KEYS);
  bag.keys -= price;
  const choice = missing(player, chest);
  const stone = choice[Math.floor(Math.random() * choice.length)] ?? 0;
  const num = addStone(player, stone, 1);
  showBox(player, { bid: chest, rewards: [{ bid: stone, bind: 0, num }] });
  tellKeys(player);
  player.send(allChests(player));
  return SC15904.of({ code: Code.DONE, evo_chest_id: chest, stones: [{ key: stone, val: num }] });
}

function evolve(player: Player, plant: number): SC15900 {
  const refuse = (code: number) => SC15900.of({ code, bid: plant });
  const owned = findPlant(player, plant);
  const row = PlantSubEData.PlantEData?.[owned?.bid ?? 0];
  const [stone, price] = row?.evo_stone[0] ?? [];
  if (!owned || !row || !stone || !price) return refuse(Code.PLANT_NOT_OWNED);
  if (owned.evolved) return refuse(Code.PLANT_EVOLVED);
  if (row.evo_cond.some(([, level]) => row.lev < level)) return refuse(Code.PLANT_LEVEL_TOO_LOW);
  const { stones } = bagOf(player);
  const held = stones.get(stone) ?? 0;
  if (held < price) return refuse(Code.TOO_FEW_STONES);
  stones.set(stone, held - price);
  owned.evolved = 1;
  tellStone(player, stone);
  player.send(allChests(player));
  did(player, { kind: 'evolve', plant: owned.bid });
  return SC15900.of({ code: Code.DONE, bid: owned.bid });
}

/** Keys for the chests, with one pack per quality. */
const packs = [
  [12, 10],
  [18, 15],
  [30, 25],
  [45, 40],
].map(
  ([price = 0, keys = 0], i): Charge => ({
    id: `evolution${i + 1}`,
    feature: CliModIndex.EDU_EVO_GIFT,
    pos: i + 1,
    price,
    name: `charge_name_${31 + i}`,
    desc: 'item6000_desc',
    gives: [[EVOLUTION_KEY, keys]],
    limit: [1, 'week'],
    isSold: (player) => isChestOpen(player, i + 1),
  }),
);

/** Trophies and evolved plants open chests. */
export const tellEvolutionChests = (player: Player): void => player.send(allChests(player));

/** Plants evolve with stones, which come from chests of their own. */
export const fossil: Feature = {
  gives: [
    {
      has: (item) => ItemEData.ItemEData?.[item]?.type === ItemType.Fossil,
      give: gainStones,
    },
    {
      has: (item) => item === EVOLUTION_KEY,
      give: (player, _, count) => gainEvolutionKeys(player, count),
    },
  ],
  charges: packs,

  enter(player) {
    const stones = [...bagOf(player).stones].map(([key, val]) => ({ key, val }));
    player.send(SC15901.of({ stones }));
    tellKeys(player);
    tellEvolutionChests(player);
  },

  requests: {
    15900: (player, { bid }) => evolve(player, bid),
    15902: allChests,
    15904: (player, { evo_chest_id }) => open(player, evo_chest_id),
  },
};
