/*
 * Builds a member's row for `UnionInfoItemCP`: a player card with an online mark, a text, then two
 * small buttons to add a friend and to open options.
 */
import { UnionInfoItemCP } from '../../../../src/features/people/union/UnionInfoItemCP';
import { button, label, node, press, row, sprite, title } from '../../kit';
import { playerCard } from '../../playerCard';
import { theme } from '../../theme';

/**
 * The friend button ends at 235 and the options button begins at 237, so neither can grow without
 * a shift. The text before them ends at 163.
 */
export default row(
  { size: [628, 120], with: UnionInfoItemCP },
  {
    player: playerCard({ at: [-256, 0] }, 200),
    here: sprite('ui/atlas/friend/here', { size: [18, 18], at: [-216, -40] }),
    onlineLab: label(20, { align: 'left', at: [-80, -20], width: 90, color: theme.secondText }),
    desc2: label(22, { at: [108, 0], width: 110 }),
    friendNode: node(
      { size: [66, 66], at: [202, 0], with: press('addFriend') },
      {
        ground: sprite('ui/atlas/friend/act', { size: [58, 58] }),
        icon: sprite('ui/atlas/friend/team', { size: [40, 40] }),
      },
    ),
    optionNode: button(
      'blue',
      { size: [66, 73], at: [270, -2], click: 'options' },
      { dots: title(34, { text: '…', at: [0, 8], width: 50 }) },
    ),
  },
);
