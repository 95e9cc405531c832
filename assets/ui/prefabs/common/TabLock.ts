import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, label, plate, sprite } from '../../kit';
import { need } from '../../locks';

/** Replaces a tab or a row: its name in grey, and the trophies that open it. */
export default plate(
  'row',
  { size: [284, 76], edges: fill, color: '#e9e0ca', with: ModLockCP },
  {
    lock: sprite('ui/frame/lock', { size: [34, 34], edges: { left: 14 } }),
    name: label(24, {
      align: 'left',
      width: 118,
      color: '#8f8370',
      edges: { left: 54 },
    }),
    need: need({ edges: { right: 12 } }),
  },
);
