/*
 * Lays out one row of the dungeon's reward list: a title on the left, and on the right its
 * rewards, with cells scaled to 0.85.
 */
import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { UnionDungeonAwardItemCP } from '../../../../src/features/events/unionDungeon/UnionDungeonAwardItemCP';
import { label, line, row } from '../../kit';

export default row(
  { size: [580, 126], with: UnionDungeonAwardItemCP },
  {
    title: label(28, { align: 'left', at: [-262, 0], width: 340 }),
    items: line({
      gap: 10,
      height: 110,
      at: [204, 0],
      with: use(RewardRow, { cellScale: 0.85 }),
    }),
  },
);
