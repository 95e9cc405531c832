import { use } from '../../../../engine';
import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, label, node, sprite } from '../../kit';
import { need } from '../../locks';

/** Covers a small tab: its name in grey above the trophies that open it, and a lock. */
export default node(
  { size: [138, 66], edges: fill, with: use(ModLockCP, { hidden: ['label'] }) },
  {
    name: label(20, { at: [0, 17], width: 76, color: '#8f8370' }),
    need: need({ at: [0, -13], scale: 0.86 }),
    lock: sprite('ui/frame/lock', { size: [30, 30], edges: { right: -8, top: -8 } }),
  },
);
