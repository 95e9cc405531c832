import type { CliModIndex } from '../src/dataEnum/ModEDataEnum';
import { SC11350 } from '../src/proto/ProtoMessages';
import type { Player } from './Player';

/** Bits by feature number from 1 on; the last word holds the lowest numbers. */
function bitsOf(mods: readonly number[]): number[] {
  const words = new Array<number>(Math.ceil(Math.max(...mods, 1) / 32)).fill(0);
  for (const mod of mods) {
    const word = words.length - 1 - Math.floor((mod - 1) / 32);
    words[word] = (words[word] ?? 0) | (1 << ((mod - 1) % 32));
  }
  return words;
}

/** What this server has is open from some number of trophies on, and stays so; nothing else is. */
export const isOpen = ({ assets, server }: Player, mod: CliModIndex): boolean =>
  server.features.some(
    ({ opens }) => assets.max_score >= (opens?.[mod] ?? Number.POSITIVE_INFINITY),
  );

/** Tells the client which of its features are open. */
export function sendUnlocks(player: Player): void {
  const mods = player.server.features.flatMap(({ opens }) => Object.keys(opens ?? {}).map(Number));
  player.send(SC11350.of({ mod_bits: bitsOf(mods.filter((mod) => isOpen(player, mod))) }));
}
