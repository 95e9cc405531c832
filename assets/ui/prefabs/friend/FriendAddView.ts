/*
 * Lays out the page for finding friends: a search field with its button, a list of players, and
 * buttons to refresh the list or apply to all.
 */
import { FriendAddView } from '../../../../src/features/people/friend/FriendAddView';
import { button, i18n, node, textField } from '../../kit';
import { emptyList, peopleList } from '../../peopleList';

/**
 * The field ends at -86 + 228 = 142 and the find button begins at 238 - 75 = 163. The field
 * accepts at most 20 characters.
 */
export default node(
  { size: [628, 900], with: FriendAddView },
  {
    editBox: textField({
      size: [456, 72],
      at: [-86, 404],
      placeholder: i18n('UI_FRIEND_IMPORT_ID'),
      maxLength: 20,
    }),
    findBtn: button('blue', {
      size: [150, 80],
      at: [238, 402],
      text: i18n('UI_FRIEND_FIND'),
      click: 'onFindBtn',
    }),
    listView: peopleList('friend/FriendAddItem', [636, 690], 4),
    tip: emptyList('ui/atlas/mail/mail2', 'UI_FRIEND_ALL_ASKED', 40),
    refreshBtn: button('blue', {
      size: [290, 90],
      at: [-158, -400],
      text: i18n('UI_FRIEND_RECOMMEND_REF'),
      click: 'onRefresh',
    }),
    allRegBtn: button('green', {
      size: [290, 90],
      at: [158, -400],
      text: i18n('UI_REG_ALL_BTN'),
      click: 'onAllReg',
    }),
  },
);
