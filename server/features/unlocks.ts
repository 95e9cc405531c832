import { CliModIndex } from '../../src/dataEnum/ModEDataEnum';
import { SC11350 } from '../../src/proto/ProtoMessages';
import type { Feature } from '../Feature';

/** Bits by feature number from 1 on; the last word holds the lowest numbers. */
function bitsOf(mods: readonly number[]): number[] {
  const words = new Array<number>(Math.ceil(Math.max(...mods, 1) / 32)).fill(0);
  for (const mod of mods) {
    const word = words.length - 1 - Math.floor((mod - 1) / 32);
    words[word] = (words[word] ?? 0) | (1 << ((mod - 1) % 32));
  }
  return words;
}

/** Tells the client which of its features are open: those that this server has. */
export const unlocks: Feature = {
  opens: [CliModIndex.MAIN_FIGHT],

  enter(player) {
    const mods = player.server.features.flatMap(({ opens }) => opens ?? []);
    player.send(SC11350.of({ mod_bits: bitsOf(mods) }));
  },
};
