/*
 * Lays out the player's friends: counters above a list of FriendItem rows, a bar of actions below,
 * and a single request that can appear on top. The request carries the same component as the rows
 * of FriendApplyItem and starts hidden. The list and its counters share one node with a top edge
 * of its own, so moving that edge makes room for the request.
 */
import { FriendApplyItem } from '../../../../src/features/people/friend/FriendApplyItem';
import { FriendSelf } from '../../../../src/features/people/friend/FriendSelf';
import { applicant } from '../../applicant';
import { button, fill, i18n, label, node, plate, press, sprite, stretched } from '../../kit';
import { emptyList, peopleList } from '../../peopleList';
import { theme } from '../../theme';

/**
 * Spread into both counters, so that they keep the same colour.
 */
const second = { color: theme.secondText };

/**
 * The text wraps within 120 by 50 instead of running on into its neighbour. The two uses have
 * their centres at -90 and 28, 118 apart, so their press areas of 110 stay 8 apart.
 */
const quiet = (picture: string, x: number, click: string, text: Parameters<typeof i18n>[0]) =>
  node(
    { size: [110, 96], at: [x, 0], with: press(click) },
    {
      icon: sprite(picture, { size: [46, 46], at: [0, 24] }),
      label: label(20, { text: i18n(text), at: [0, -24], size: [120, 50], wrap: true }),
    },
  );

/**
 * The request needs z 1 because the node declared after it fills the page and would otherwise be
 * drawn over it. The list gets 890 - 46 - 114 = 730, and the bar reaches up to 5 + 96 = 101, just
 * below the list's end. Adding a friend is offered twice, in the bar and in the tip for an empty
 * list, and both call addFriend.
 */
export default node(
  { size: [648, 890], edges: fill, with: FriendSelf },
  {
    request: node(
      { size: [632, 120], edges: { top: 4 }, with: FriendApplyItem, active: false, z: 1 },
      {
        friend: plate('row', { size: [632, 120] }),
        ground: stretched('ui/atlas/friend/asks', { size: [632, 120] }),
        ...applicant('request'),
        words: label(20, {
          text: i18n('UI_FRIEND_ASKS'),
          align: 'left',
          at: [-96, -20],
          width: 180,
          color: '#3f7a1f',
        }),
      },
    ),
    all: node(
      { size: [648, 890], edges: { top: 0, bottom: 0 } },
      {
        num: label(22, { align: 'left', at: [-308, 0], edges: { top: 16 }, width: 300, ...second }),
        times: label(22, {
          align: 'right',
          at: [308, 0],
          edges: { top: 16 },
          width: 300,
          ...second,
        }),
        listView: peopleList('friend/FriendItem', [640, 730], 34, 'listView', {
          top: 46,
          bottom: 114,
        }),
        tip: emptyList('ui/atlas/main/friend', 'UI_NOW_NO_FRIEND', 40, {
          addNode: button('blue', {
            size: [260, 90],
            at: [0, -130],
            text: i18n('UI_ADD_BTN'),
            click: 'addFriend',
          }),
        }),
      },
    ),
    bar: node(
      { size: [648, 96], edges: { bottom: 5 } },
      {
        addNode: button('blue', {
          size: [160, 90],
          at: [-236, 0],
          text: i18n('UI_ADD_BTN'),
          click: 'addFriend',
        }),
        deleSprite: quiet('ui/atlas/friend/bin', -90, 'switchDelete', 'UI_DEL_BTN'),
        deleOfflineNode: quiet('ui/atlas/friend/asleep', 28, 'deleOffline', 'UI_DEL_NOT_ONLINE'),
        giveNode: button('pink', {
          size: [220, 90],
          at: [206, 0],
          text: i18n('UI_FRIEND_GIVE_LOVE'),
          icon: 'ui/atlas/friend/heart',
          click: 'give',
        }),
      },
    ),
  },
);
