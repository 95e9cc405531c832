/*
 * Lays out the page of gifts: a list of FriendAwardItem rows, a tip with its own button for an
 * empty list, and a button below that takes everything. The text about tomorrow starts hidden and
 * lies in the same strip as the take button, so showing both would overlap them.
 */
import { FriendGift } from '../../../../src/features/people/friend/FriendGift';
import { button, fill, i18n, label, node } from '../../kit';
import { emptyList, peopleList } from '../../peopleList';
import { theme } from '../../theme';

/**
 * The list gets 890 - 6 - 114 = 770. The take button covers 8 to 98 above the lower edge, so 16
 * stay free below the list.
 */
export default node(
  { size: [648, 890], edges: fill, with: FriendGift },
  {
    listView: peopleList('friend/FriendAwardItem', [640, 770], 54, 'listView', {
      top: 6,
      bottom: 114,
    }),
    tip: emptyList('ui/atlas/friend/heart', 'UI_FRIEND_NO_GIFTS', 60, {
      giveNode: button('pink', {
        size: [260, 90],
        at: [0, -130],
        text: i18n('UI_FRIEND_GIVE_LOVE'),
        click: 'give',
      }),
    }),
    tomorrow: label(24, {
      text: i18n('UI_FRIEND_GIFTS_TOMORROW'),
      edges: { bottom: 40 },
      width: 560,
      color: theme.secondText,
      active: false,
    }),
    takeNode: button('green', {
      size: [300, 90],
      at: [0, 0],
      edges: { bottom: 8 },
      text: i18n('UI_GET_ALL_BTN'),
      click: 'take',
    }),
  },
);
