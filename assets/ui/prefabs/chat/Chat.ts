/*
 * Builds the chat window around ChatView: channel controls on top, the message list in the middle,
 * a strip for actions or waiting, and the input row at the bottom. Presses go to handlers named by
 * strings, such as openMenu or sendMsg, so renaming a handler means changing it here too. The list
 * creates its entries from the ChatItem prefab through renderHandler. Several parts start inactive
 * because they apply in just some states of the chat.
 */
import { call, use } from '../../../../engine';
import { ChatView } from '../../../../src/features/people/chat/ChatView';
import { ChatWait } from '../../../../src/features/people/chat/ChatWait';
import { button, i18n, label, light, list, node, plate, press, sprite, textField } from '../../kit';
import { theme } from '../../theme';

/**
 * Taken from the signature of i18n, so a key that i18n doesn't accept fails to compile.
 */
type Name = Parameters<typeof i18n>[0];

/**
 * Builds one button of the action strip. Without a text key the label gets a placeholder for code
 * to fill. The refuse button alone gets refuseMark, at the same spot as its icon; for other clicks
 * the spread condition is false and adds nothing.
 */
const act = (text: Name | undefined, icon: string, x: number, click: string) =>
  plate(
    'chat/act',
    { size: [202, 66], at: [x, 0], with: press(click) },
    {
      icon: sprite(icon, { size: [34, 34], at: [-74, 2] }),
      label: label(20, { text: text ? i18n(text) : '', at: [20, 2], width: 144 }),
      ...(click === 'refuse' && {
        refuseMark: sprite('ui/atlas/chat/off', { size: [34, 34], at: [-74, 2], active: false }),
      }),
    },
  );

/**
 * Both type icons have the same position, so they cover each other unless one is hidden. The
 * cancel call names its target as 'wait', which is the key this plate has in the tree below; keep
 * the two equal.
 */
const wait = plate(
  'chat/waiting',
  { size: [628, 76], at: [0, -414], with: ChatWait, active: false },
  {
    pveType: sprite('ui/atlas/friend/team', { size: [44, 44], at: [-280, 2] }),
    pvpType: sprite('ui/atlas/friend/fight', { size: [44, 44], at: [-280, 2] }),
    battleTitle: label(24, { align: 'left', at: [-246, 14], width: 320 }),
    waitTips: label(20, {
      text: i18n('UI_CHAT_WAIT_PLAYER'),
      ...{ align: 'left', at: [-246, -14], width: 320 },
    }),
    cancelBtn: button('red', {
      size: [150, 70],
      at: [230, 0],
      text: i18n('UI_CANCEL'),
      weighty: true,
      click: call('cancleRoom', { on: 'wait' }),
    }),
  },
);

/**
 * The heights depend on each other. The list is 796 high around y 30, so it ends at -368, and
 * chatNumNode at -326 floats over its lower end. Below the list, btns and wait share y -414, so at
 * most one of them should be active.
 */
export default node(
  { size: [628, 1040], with: use(ChatView, { cache: true }) },
  {
    menu: plate(
      'chat/act',
      { size: [72, 66], at: [-278, 478], with: press('openMenu') },
      { icon: sprite('ui/atlas/main/chat', { size: [46, 46], at: [0, 2] }) },
    ),
    channelIcon: sprite('', { size: [44, 44], at: [-208, 478] }),
    channel: label(28, { align: 'left', at: [-176, 478], width: 240 }),
    subChanelNode: plate(
      'chat/act',
      { size: [226, 66], at: [201, 478], with: press('switchSubChannel'), active: false },
      {
        label: label(22, { at: [-14, 14], width: 170 }),
        note: label(18, {
          text: i18n('UI_CHAT_LINES'),
          at: [-14, -12],
          width: 170,
          color: theme.secondText,
        }),
        arrow: sprite('ui/atlas/union/arrow', { size: [26, 18], at: [90, 1], angle: 180 }),
      },
    ),
    ground: plate('chat/ground', { size: [644, 812], at: [0, 30] }),
    listView: list({
      size: [628, 796],
      at: [0, 30],
      item: 'ui/prefabs/chat/ChatItem',
      render: 'renderHandler',
      gap: -26,
    }),
    hello: node(
      { at: [0, 30], active: false },
      {
        icon: sprite('ui/atlas/main/chat', { size: [120, 120], at: [0, 50] }),
        label: label(24, { at: [0, -50], width: 500, color: theme.secondText }),
      },
    ),
    chatNumNode: plate(
      'chat/news',
      { size: [250, 66], at: [0, -326], with: press('showNewest'), active: false },
      { label: light(22, { at: [0, 2], width: 220 }) },
    ),
    btns: node(
      { size: [628, 66], at: [0, -414], active: false },
      {
        gameBtn: act('UI_CHAT_CREATE_GAME_TITLE', 'ui/atlas/friend/fight', -213, 'createGame'),
        shareBtn: act('UI_CHAT_SHARE_PLANT', 'ui/atlas/main/plant', 0, 'share'),
        refuseBtn: act(undefined, 'ui/atlas/chat/on', 213, 'refuse'),
      },
    ),
    wait,
    emoji: node(
      { size: [74, 74], at: [-277, -488], with: press('openEmoji') },
      { icon: sprite('ui/icons/emoji/emoji/1', { size: [54, 54] }) },
    ),
    editBox: textField({
      size: [396, 70],
      at: [-36, -488],
      placeholder: i18n('UI_CHAT_INPUT_DESC'),
    }),
    sendNode: button('green', {
      size: [140, 80],
      at: [243, -489],
      text: i18n('UI_CHAT_SEND_DESC'),
      click: 'sendMsg',
    }),
  },
);
