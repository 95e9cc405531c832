import { FriendSelf } from '../../../../src/features/people/friend/FriendSelf';
import { button, i18n, label, node, press, sprite, title } from '../../kit';
import { emptyList, peopleList } from '../../peopleList';
import { theme } from '../../theme';

const second = { color: theme.secondText };

const quiet = (picture: string, x: number, click: string, text: Parameters<typeof i18n>[0]) =>
  node(
    { size: [110, 96], at: [x, -392], with: press(click) },
    {
      icon: sprite(picture, { size: [56, 56], at: [0, 14] }),
      label: title(18, { text: i18n(text), at: [0, -32], width: 116 }),
    },
  );

export default node(
  { size: [648, 890], with: FriendSelf },
  {
    num: label(22, { align: 'left', at: [-308, 418], width: 300, ...second }),
    times: label(22, { align: 'right', at: [308, 418], width: 300, ...second }),
    listView: peopleList('friend/FriendItem', [648, 730], 34),
    tip: emptyList('ui/atlas/main/friend', 'UI_NOW_NO_FRIEND', 40),
    addNode: button('blue', {
      size: [160, 90],
      at: [-236, -392],
      text: i18n('UI_ADD_BTN'),
      click: 'addFriend',
    }),
    deleSprite: quiet('ui/atlas/friend/bin', -90, 'switchDelete', 'UI_DEL_BTN'),
    deleOfflineNode: quiet('ui/atlas/friend/asleep', 28, 'deleOffline', 'UI_DEL_NOT_ONLINE'),
    giveNode: button('red', {
      size: [220, 90],
      at: [206, -392],
      text: i18n('UI_FRIEND_GIVE_LOVE'),
      icon: 'ui/atlas/friend/heart',
      click: 'give',
    }),
  },
);
