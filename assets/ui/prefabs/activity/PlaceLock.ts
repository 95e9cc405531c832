import { ModLockCP } from '../../../../src/features/common/components/ModLockCP';
import { fill, node, sprite } from '../../kit';
import { need } from '../../locks';

/** Covers a place on the events' page that is still closed. */
export default node(
  { size: [300, 350], edges: fill, with: ModLockCP },
  { lock: sprite('ui/frame/lock', { size: [72, 72], at: [0, 14] }), need: need() },
);
