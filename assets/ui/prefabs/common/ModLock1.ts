import { ModLockCP } from '../../../../src/mod/common/ModLockCP';
import { node, sprite } from '../../kit';

/** Over tabs and entries. */
export default node(
  { size: [132, 128], edges: { left: 0, right: 0, top: 0, bottom: 0 }, with: ModLockCP },
  {
    bg: sprite('ui/frame/light', { size: [110, 110], color: '#000000', opacity: 110, at: [0, 14] }),
    lock: sprite('ui/frame/lock', { size: [50, 50], at: [0, 14] }),
  },
);
