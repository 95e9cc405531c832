/*
 * Builds a logo choice for `UnionLogoItemCP`; the plate behind it and the tick at its lower right
 * corner start inactive.
 */
import { UnionLogoItemCP } from '../../../../src/features/people/union/UnionLogoItemCP';
import { node, plate, sprite } from '../../kit';

export default node(
  { size: [104, 104], with: UnionLogoItemCP },
  {
    bg: plate('cell', { size: [104, 109], active: false }),
    icon: sprite('', { size: [92, 92] }),
    mark: sprite('ui/atlas/season/tick', { size: [44, 44], at: [32, -32], active: false }),
  },
);
