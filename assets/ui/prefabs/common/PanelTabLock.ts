import { use } from '../../../../engine';
import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, label, node, sprite } from '../../kit';
import { need } from '../../locks';

/** Replaces the text of a quiet control: its name in grey, with the trophies that open it below. */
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
