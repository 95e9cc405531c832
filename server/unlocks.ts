import type { CliModIndex } from '../src/dataEnum/ModEDataEnum';
import { SC11350 } from '../src/proto/ProtoMessages';
import { openFrom } from '../src/rules/openFrom';
import type { Player } from './Player';

/** Bits by feature number, starting from 1; the last word holds the lowest numbers. */
function bitsOf(mods: readonly number[]): number[] {
  const words = new Array<number>(Math.ceil(Math.max(...mods, 1) / 32)).fill(0);
  for (const mod of mods) {
    const word = words.length - 1 - Math.floor((mod - 1) / 32);
    words[word] = (words[word] ?? 0) | (1 << ((mod - 1) % 32));
  }
  return words;
}

export const isOpen = ({ assets }: Player, mod: CliModIndex): boolean =>
  assets.max_score >= (openFrom[mod] ?? Number.POSITIVE_INFINITY);

/** Tells the client which of its features are open. */
export function sendUnlocks(player: Player): void {
  const mods = Object.keys(openFrom).map(Number);
  player.send(SC11350.of({ mod_bits: bitsOf(mods.filter((mod) => isOpen(player, mod))) }));
}
