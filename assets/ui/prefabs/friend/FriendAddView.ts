import { FriendAddView } from '../../../../src/features/people/friend/FriendAddView';
import { button, i18n, node, textField } from '../../kit';
import { peopleList } from '../../peopleList';

export default node(
  { size: [588, 900], with: FriendAddView },
  {
    editBox: textField({
      size: [420, 72],
      at: [-84, 404],
      placeholder: i18n('UI_FRIEND_IMPORT_ID'),
      maxLength: 20,
    }),
    findBtn: button('blue', {
      size: [150, 80],
      at: [216, 402],
      text: i18n('UI_FRIEND_FIND'),
      click: 'onFindBtn',
    }),
    listView: peopleList('friend/FriendAddItem', [600, 690], 4),
    refreshBtn: button('blue', {
      size: [270, 90],
      at: [-148, -400],
      text: i18n('UI_FRIEND_RECOMMEND_REF'),
      click: 'onRefresh',
    }),
    allRegBtn: button('green', {
      size: [270, 90],
      at: [148, -400],
      text: i18n('UI_REG_ALL_BTN'),
      click: 'onAllReg',
    }),
  },
);
