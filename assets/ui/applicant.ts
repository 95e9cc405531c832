import { call } from '../../engine';
import { button, type Children, node, sprite } from './kit';
import { playerCard } from './playerCard';

/** A friend request with its two answers. `on` is the path of the row they belong to. */
export function applicant(on = '') {
  const answer = (method: string) => call(method, { on, component: 'FriendApplyItem' });
  return {
    player: playerCard({ at: [-258, 0] }),
    answers: node(
      {},
      {
        refuseBtn: button(
          'red',
          { size: [84, 87], at: [138, -2], click: answer('refuse') },
          { icon: sprite('ui/atlas/friend/remove', { size: [40, 40], at: [0, 4] }) },
        ),
        agreeBtn: button(
          'green',
          { size: [116, 87], at: [246, -2], click: answer('agree') },
          { icon: sprite('ui/frame/check', { size: [52, 57], at: [0, 6] }) },
        ),
      },
    ),
  } satisfies Children;
}
