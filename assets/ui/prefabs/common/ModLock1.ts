import { use } from '../../../../engine';
import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, node, sprite } from '../../kit';
import { need } from '../../locks';

/** Covers a tab of the lower bar. */
export default node(
  {
    size: [132, 128],
    edges: fill,
    with: use(ModLockCP, { pale: ['icon', 'desc'], hidden: ['RedPoint', 'RedPoint4'] }),
  },
  {
    lock: sprite('ui/frame/lock', { size: [40, 40], at: [0, 28] }),
    need: need({ at: [0, -45] }),
  },
);
