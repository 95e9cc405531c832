import { CliModIndex as Mod } from '../../../src/dataEnum/ModEDataEnum';
import { SC11350 } from '../../../src/proto/ProtoMessages';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';

/** The trophies that open a feature, for those that aren't open from the start. It stays open. */
const trophies: Partial<Record<Mod, number>> = {
  [Mod.DAILY]: 80,
  [Mod.MAIN_TASK]: 80,
  [Mod.TEAM]: 100,
  [Mod.RISK]: 120,
  [Mod.MAIN_SHOP]: 150,
  [Mod.SHOPDAILY]: 150,
  [Mod.SHOPBOX]: 200,
  [Mod.SHOPDIAMOND]: 200,
  [Mod.SHOPGOLD]: 200,
  [Mod.SHOP_FREE]: 200,
  [Mod.SHOP_LEGEND]: 200,
  [Mod.BOSS_MEDAL_SEASON]: 300,
  [Mod.DIAL]: 350,
  [Mod.FRIEND]: 400,
  [Mod.DAILY_EXPLORE]: 450,
  [Mod.UNION]: 500,
  [Mod.SHOPUNION]: 500,
  [Mod.ARENA]: 600,
  [Mod.EDU_EVOLVE]: 700,
  [Mod.EDU_FOSSIL]: 700,
  [Mod.EDU_EVO_GIFT]: 700,
  [Mod.STAR]: 800,
  [Mod.SHOP_EXCHANGE]: 900,
  [Mod.UNION_DUNG]: 1000,
};

/** Bits by feature number from 1 on; the last word holds the lowest numbers. */
function bitsOf(mods: readonly number[]): number[] {
  const words = new Array<number>(Math.ceil(Math.max(...mods, 1) / 32)).fill(0);
  for (const mod of mods) {
    const word = words.length - 1 - Math.floor((mod - 1) / 32);
    words[word] = (words[word] ?? 0) | (1 << ((mod - 1) % 32));
  }
  return words;
}

export const isOpen = ({ assets }: Player, mod: Mod): boolean =>
  assets.max_score >= (trophies[mod] ?? 0);

/** Tells the client which of its features are open: those that this server has, by best trophies. */
export function sendUnlocks(player: Player): void {
  const mods = player.server.features.flatMap(({ opens }) => opens ?? []);
  player.send(SC11350.of({ mod_bits: bitsOf(mods.filter((mod) => isOpen(player, mod))) }));
}

/** Features open as the player gets on. */
export const unlocks: Feature = {
  opens: [Mod.MAIN_FIGHT],
  enter: sendUnlocks,
};
