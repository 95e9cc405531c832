/*
 * Builds the union chat as one constant tree: a drawer with a heading, a list, an empty-list tip
 * and an input row, over a mask that starts inactive. Touches and list rendering go by name to
 * methods of the `UnionChat` component, which sits on the root.
 */
import { call, InputBlocker } from '../../engine';
import { UnionChat } from '../../src/features/people/union/UnionChat';
import { button, i18n, label, list, node, press, sprite, stretched, textField } from './kit';
import { theme } from './theme';

/**
 * The path isn't part of this tree, so the handlers depend on the chat being mounted as `chat`
 * under `panel2`.
 */
const act = (method: string) => call(method, { on: 'panel2/chat', component: 'UnionChat' });

/** The height of the page's menu, which it has to stay above. */
const MENU = 150;

/**
 * The vertical offsets build on `MENU`. The input row starts at 150 + 4 = 154 and is 84 high, so
 * it ends at 238; the list stops at 150 + 92 = 242, which leaves 4 between them. Change the row's
 * height and the list's bottom edge together, or they overlap.
 */
const drawer = node(
  { size: [720, 400], edges: { left: 0, right: 0, top: 516, bottom: 0 }, with: InputBlocker },
  {
    ground: stretched('ui/atlas/union/drawer', {
      size: [720, 400],
      edges: { left: 0, right: 0, top: 0, bottom: -40 },
    }),
    chatTop: node(
      { size: [720, 66], edges: { left: 0, right: 0, top: 0 }, with: press(act('turn')) },
      {
        heading: label(24, {
          text: i18n('UI_UNION_CHAT'),
          align: 'left',
          at: [-316, -2],
          width: 400,
        }),
        chatArrow: sprite('ui/atlas/union/arrow', { size: [44, 30], at: [296, -2] }),
      },
    ),
    chatList: list({
      size: [628, 160],
      edges: { top: 62, bottom: MENU + 92 },
      item: 'ui/prefabs/chat/ChatItem',
      render: act('renderHandler'),
      gap: -26,
    }),
    tip: label(24, {
      text: i18n('UI_UNION_CHAT_EMPTY'),
      edges: { top: 86 },
      width: 600,
      color: theme.secondText,
    }),
    input: node(
      { size: [720, 84], edges: { bottom: MENU + 4 } },
      {
        emojiNode: node(
          { size: [74, 74], at: [-304, 0], with: press(act('emoji')) },
          { icon: sprite('ui/icons/emoji/emoji/1', { size: [54, 54] }) },
        ),
        editBox: textField({
          size: [440, 70],
          at: [-40, 0],
          placeholder: i18n('UI_UNION_CHAT_PLACEHOLDER'),
        }),
        sendNode: button('green', {
          size: [140, 80],
          at: [264, -1],
          text: i18n('UI_CHAT_SEND_DESC'),
          click: act('sendMsg'),
        }),
      },
    ),
  },
);

/** The union's chat, which opens over its garden and leaves the union's name visible. */
export const unionChat = node(
  { size: [720, 918], edges: { left: 0, right: 0, top: 362, bottom: 0 }, with: UnionChat },
  {
    chatMask: node({
      size: [720, 1600],
      edges: { left: 0, right: 0, top: -600, bottom: 0 },
      active: false,
      with: InputBlocker,
    }),
    drawer,
  },
);
