import { FRAGMENT } from '../../../assets/data/gems';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import type { Charge } from '../../charges';
import { needsFragments } from '../garden/gem';

/** Fragments of the gems that need them most. */
export const gemPacks: readonly Charge[] = [
  [6, 60],
  [18, 200],
  [30, 350],
].map(([price = 0, count = 0], i) => ({
  id: `gemPack${i + 1}`,
  feature: CliModIndex.STAR_GIFT,
  pos: i + 1,
  price,
  name: `charge_name_${21 + i}`,
  desc: 'gem_pack_desc',
  gives: [[FRAGMENT, count]],
  limit: [1, 'day'],
  isSold: needsFragments,
}));
