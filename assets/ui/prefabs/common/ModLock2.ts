import { use } from '../../../../engine';
import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, node, sprite } from '../../kit';
import { need } from '../../locks';

/** Covers something that fills by playing, on the main screen. The number replaces its bar. */
export default node(
  {
    size: [338, 74],
    edges: fill,
    with: use(ModLockCP, {
      pale: ['boxIcon', 'desc'],
      hidden: ['bar', 'progress', 'assetNodes', 'RedPoint'],
    }),
  },
  {
    lock: sprite('ui/frame/lock', { size: [34, 34], at: [0, -3], edges: { left: 19 } }),
    need: need({ at: [0, -13], edges: { left: 72 } }),
  },
);
