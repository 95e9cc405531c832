import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, node, plate, sprite } from '../../kit';

/** Over the button of a battle mode that is still closed. */
export default node(
  { size: [206, 135], edges: fill, with: ModLockCP },
  {
    bg: plate('button/grey', { size: [206, 135], opacity: 170, edges: { left: 0, right: 0 } }),
    lock: sprite('ui/frame/lock', { size: [64, 64], edges: { right: -10, top: -14 } }),
  },
);
