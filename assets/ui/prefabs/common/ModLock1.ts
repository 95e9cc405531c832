import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, node, plate, sprite } from '../../kit';

/** Over tabs and entries. */
export default node(
  { size: [132, 128], edges: fill, with: ModLockCP },
  {
    bg: plate('plain', {
      size: [132, 122],
      color: '#2a1405',
      opacity: 45,
      edges: { left: 0, right: 0, top: 6, bottom: 0 },
    }),
    lock: sprite('ui/frame/lock', { size: [44, 44], at: [26, -4] }),
  },
);
