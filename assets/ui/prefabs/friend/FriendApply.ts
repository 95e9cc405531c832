/*
 * Lays out the friend requests: a list, a notice with a chat button for when it is empty, and
 * buttons to refuse or accept all.
 */
import { FriendApply } from '../../../../src/features/people/friend/FriendApply';
import { button, fill, i18n, node } from '../../kit';
import { emptyList, peopleList } from '../../peopleList';

/**
 * The list's margins match its designed place: 890 - 6 - 114 = 770 high, centred at 54. The
 * answers end at 8 + 90 = 98 from the bottom, 16 below the list.
 */
export default node(
  { size: [648, 890], edges: fill, with: FriendApply },
  {
    listView: peopleList('friend/FriendApplyItem', [640, 770], 54, 'listView', {
      top: 6,
      bottom: 114,
    }),
    tip: emptyList('ui/atlas/mail/mail2', 'UI_NOW_NO_INFO', 60, {
      chatNode: button('blue', {
        size: [260, 90],
        at: [0, -130],
        text: i18n('UI_CHAT_TITLE'),
        click: 'openChat',
      }),
    }),
    answers: node(
      { size: [648, 90], edges: { bottom: 8 } },
      {
        cancelNode: button('red', {
          size: [280, 90],
          at: [-154, 0],
          text: i18n('UI_REF_ALL_BTN'),
          click: 'refuseAll',
        }),
        confirmNode: button('green', {
          size: [280, 90],
          at: [154, 0],
          text: i18n('UI_ACE_ALL_BTN'),
          click: 'acceptAll',
        }),
      },
    ),
  },
);
