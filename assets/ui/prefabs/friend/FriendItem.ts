/*
 * Lays out one friend row: the player card, the online mark or offline text, three quiet buttons
 * and a slot at the right end. The slot around x 264 holds alternatives on top of each other: the
 * love button, the thanks button with its light, the tick and the delete button. The love button
 * is the one that starts active, so code that shows another has to hide it.
 */
import { FriendItem } from '../../../../src/features/people/friend/FriendItem';
import { HEARTS } from '../../../../src/rules/hearts';
import { button, label, node, press, row, sprite, title } from '../../kit';
import { playerCard } from '../../playerCard';
import { theme } from '../../theme';

/** A quiet picture with enough room for a finger. */
const act = (picture: string, x: number, click: string) =>
  node(
    { size: [66, 66], at: [x, 0], with: press(click) },
    {
      ground: sprite('ui/atlas/friend/act', { size: [58, 58] }),
      icon: sprite(picture, { size: [40, 40] }),
    },
  );

/**
 * The quiet buttons are 66 wide with centres 66 apart, so they touch without overlapping; the last
 * one ends at 221 and the love button begins at 222. A wider button would take presses from its
 * neighbour. The number on the thanks button is built from HEARTS, so it follows the rule.
 */
export default row(
  { size: [632, 120], with: FriendItem },
  {
    player: playerCard({ at: [-258, 0] }, 200),
    online: sprite('ui/atlas/friend/here', { size: [18, 18], at: [-218, -40] }),
    offline: label(20, { align: 'right', at: [20, -20], width: 120, color: theme.secondText }),
    fightBtn: act('ui/atlas/friend/fight', 56, 'onFightBtn'),
    teamBtn: act('ui/atlas/friend/team', 122, 'onTeamBtn'),
    chatBtn: act('ui/atlas/main/chat', 188, 'onChatBtn'),
    loveBtn: node(
      { size: [84, 80], at: [264, 0], with: press('onLoveBtn') },
      {
        ground: sprite('ui/atlas/friend/heartBack', { size: [84, 80] }),
        icon: sprite('ui/atlas/friend/heart', { size: [46, 46], at: [0, 3] }),
      },
    ),
    light: sprite('ui/frame/light', {
      size: [200, 200],
      at: [264, 0],
      color: '#ffcf1f',
      active: false,
    }),
    thanksBtn: button(
      'gold',
      { size: [84, 87], at: [264, -2], click: 'onThanksBtn', active: false },
      {
        icon: sprite('ui/atlas/friend/heart', { size: [46, 46], at: [0, 10] }),
        num: title(22, { text: `+${HEARTS}`, at: [0, -20] }),
      },
    ),
    given: sprite('ui/atlas/season/tick', { size: [50, 50], at: [264, 0], active: false }),
    delBtn: button(
      'red',
      { size: [84, 87], at: [264, -2], weighty: true, click: 'onDelBtn', active: false },
      {
        icon: sprite('ui/atlas/friend/remove', { size: [40, 40], at: [0, 4] }),
      },
    ),
    heart: sprite('ui/atlas/friend/heart', { size: [46, 46], active: false }),
  },
);
