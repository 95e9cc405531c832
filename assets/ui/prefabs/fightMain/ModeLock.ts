import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, node, plate, sprite, title } from '../../kit';
import { need } from '../../locks';

/** Replaces the button of a battle mode that is still closed. */
export default node(
  { size: [224, 134], edges: fill, with: ModLockCP },
  {
    bg: plate(
      'button/grey',
      { size: [224, 134] },
      {
        name: title(32, { width: 130, at: [34, 22] }),
        need: need({ at: [34, -22] }),
      },
    ),
    lock: sprite('ui/frame/lock', { size: [52, 52], at: [-66, 4] }),
  },
);
