/*
 * Builds a row for `UnionApplyItemCP`: a player card, then a red button to refuse and a wider
 * green one to accept.
 */
import { UnionApplyItemCP } from '../../../../src/features/people/union/UnionApplyItemCP';
import { button, row, sprite } from '../../kit';
import { playerCard } from '../../playerCard';

/**
 * The red button ends at 178 and the green one begins at 186, so 8 remain between them.
 */
export default row(
  { size: [628, 120], with: UnionApplyItemCP },
  {
    player: playerCard({ at: [-256, 0] }),
    cancelNode: button(
      'red',
      { size: [84, 87], at: [136, -2], click: 'cancel' },
      { icon: sprite('ui/atlas/friend/remove', { size: [40, 40], at: [0, 4] }) },
    ),
    confirmNode: button(
      'green',
      { size: [116, 87], at: [244, -2], click: 'confirm' },
      { icon: sprite('ui/frame/check', { size: [52, 57], at: [0, 6] }) },
    ),
  },
);
