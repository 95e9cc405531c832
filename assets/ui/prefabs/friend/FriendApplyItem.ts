import { FriendApplyItem } from '../../../../src/features/people/friend/FriendApplyItem';
import { button, type Children, row, sprite } from '../../kit';
import { playerCard } from '../../playerCard';

/** Who asks, and the two answers. */
export const applicant = {
  player: playerCard({ at: [-258, 0] }),
  refuseBtn: button(
    'red',
    { size: [84, 87], at: [138, -2], click: 'refuse' },
    {
      icon: sprite('ui/atlas/friend/remove', { size: [40, 40], at: [0, 4] }),
    },
  ),
  agreeBtn: button(
    'green',
    { size: [116, 87], at: [246, -2], click: 'agree' },
    {
      icon: sprite('ui/frame/check', { size: [52, 57], at: [0, 6] }),
    },
  ),
} satisfies Children;

export default row({ size: [632, 120], with: FriendApplyItem }, applicant);
