/*
 * Lays out one suggested player with a button that calls add.
 */
import { FriendAddItem } from '../../../../src/features/people/friend/FriendAddItem';
import { button, i18n, label, row } from '../../kit';
import { playerCard } from '../../playerCard';
import { theme } from '../../theme';

/**
 * The applied text starts hidden in the button's place, so the row keeps its layout when one
 * replaces the other.
 */
export default row(
  { size: [628, 120], with: FriendAddItem },
  {
    player: playerCard({ at: [-256, 0] }, 230, 0),
    addFriendBtn: button('green', {
      size: [150, 80],
      at: [224, -2],
      text: i18n('UI_APPLY_BTN'),
      click: 'add',
    }),
    applied: label(22, {
      text: i18n('UI_ARD_SEND'),
      at: [224, 0],
      width: 150,
      color: theme.secondText,
      active: false,
    }),
  },
);
