import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, node, plate, sprite } from '../../kit';
import { theme } from '../../theme';

/** Over what is still closed in the upper row of the board: it turns pale, its picture has a lock. */
export default node(
  { size: [338, 74], edges: fill, with: ModLockCP },
  {
    bg: plate('plain', {
      size: [338, 74],
      color: theme.row.face,
      opacity: 150,
      edges: { left: 4, right: 4, top: 0, bottom: 0 },
    }),
    lock: sprite('ui/frame/lock', { size: [36, 36], at: [0, -1], edges: { left: 18 } }),
  },
);
