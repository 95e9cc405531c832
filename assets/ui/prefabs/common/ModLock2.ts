import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, node, sprite } from '../../kit';

/** Over buttons and rows: the lock sits on the upper right corner. */
export default node(
  { size: [200, 130], edges: fill, with: ModLockCP },
  {
    bg: sprite('ui/frame/light', {
      size: [84, 84],
      color: '#000000',
      opacity: 110,
      edges: { top: -20, right: -14 },
    }),
    lock: sprite('ui/frame/lock', { size: [56, 56], edges: { top: -6, right: 0 } }),
  },
);
