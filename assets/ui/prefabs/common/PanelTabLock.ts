import { use } from '../../../../engine';
import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, label, node, sprite } from '../../kit';
import { need } from '../../locks';

/** In place of what a quiet control says: its name in grey, and below it the trophies that open it. */
export default node(
  { size: [192, 66], edges: fill, with: use(ModLockCP, { hidden: ['label', 'words'] }) },
  {
    lock: sprite('ui/frame/lock', { size: [34, 34], edges: { left: 14 } }),
    name: label(22, {
      at: [0, 16],
      align: 'left',
      width: 130,
      color: '#8f8370',
      edges: { left: 56 },
    }),
    need: need({ at: [0, -14], edges: { left: 54 } }),
  },
);
