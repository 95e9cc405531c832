/*
 * Composes sample content, such as a player bar, buttons, a mail row and cards, into one screen
 * for looking at the shared parts together. The pieces are built as constants and then nested, so
 * their positions count from the parent they end up in. No game component is attached, so the
 * values shown are fixed samples.
 */
import * as kit from '../kit';
import { type ButtonColour, type Quality, theme } from '../theme';

/**
 * Made to be spread into options. `as const` keeps the pair a tuple, where a plain array type
 * would not fit a position.
 */
const at = (x: number, y: number) => ({ at: [x, y] as const });
const gem = 'ui/icons/item/1';
const coin = 'ui/icons/item/2';
const plants = ['fight/model/1001', 'fight/model/1002', 'fight/model/1003', 'fight/model/1004'];
/**
 * Five buttons of 132 with gaps of 8 take 692, which just fits the 720 wide screen; a sixth would
 * not.
 */
const colours: ButtonColour[] = ['green', 'gold', 'blue', 'red', 'grey'];
const { i18n } = kit;

/**
 * The right and left edges are both 0, so the bar follows the screen's width, while its children
 * keep their distance from the centre.
 */
const top = kit.node(
  { edges: { top: 0, left: 0, right: 0 }, size: [720, 130] },
  {
    head: kit.plate(
      'box',
      { size: [96, 104], ...at(-298, 0) },
      { face: kit.sprite('ui/icons/face/0', { size: [72, 72] }) },
    ),
    name: kit.title(26, { text: 'Rosemary', align: 'left', ...at(-238, 30) }),
    level: kit.progress({ value: 0.62, size: [170, 28], ...at(-153, -10) }),
    coins: kit.pill(coin, { text: '12,480', ...at(96, 20) }),
    gems: kit.pill(gem, { text: '860', more: true, ...at(272, 20) }),
  },
);

/**
 * The two large buttons stand above the row of colours, and the whole group moves through the one
 * position given here.
 */
const buttons = kit.node(
  { ...at(0, 432) },
  {
    battle: kit.button('gold', {
      size: [310, 134],
      icon: 'ui/atlas/main/battle',
      text: i18n('UI_FIGHT'),
      ...at(-115, 20),
    }),
    team: kit.button('blue', { size: [206, 134], text: 'Co-op', note: '3 / 5', ...at(163, 20) }),
    colours: kit.line(
      { gap: 8, ...at(0, -96) },
      colours.map((colour) => kit.button(colour, { size: [132, 73], text: i18n('UI_CLAIM') })),
    ),
  },
);

const pictures = kit.line(
  { gap: 30, ...at(0, 236) },
  {
    tasks: kit.iconButton('ui/atlas/main/task', { text: i18n('UI_TASK_TITLE'), badge: 3 }),
    mail: kit.iconButton('ui/atlas/main/mail', { text: i18n('UI_E_MAIL'), badge: 12 }),
    pass: kit.iconButton('ui/atlas/main/pass', { text: i18n('UI_VIP'), badge: '!' }),
    back: kit.signButton('back'),
    free: kit.slot({ size: [92, 92], text: '+' }),
  },
);

/**
 * Its y of 102 counts from the window's centre. The window lies at -192, so the row appears at -90
 * on the screen.
 */
const mail = kit.row(at(0, 102), {
  box: kit.reward('ui/atlas/mail/box1', at(-230, 0)),
  name: kit.label(28, { text: i18n('UI_TAKE_REWARD'), align: 'left', width: 290, ...at(-172, 15) }),
  time: kit.label(20, {
    text: i18n('UI_MAIL_TIME', 3),
    align: 'left',
    color: theme.secondText,
    ...at(-172, -18),
  }),
  claim: kit.button('green', { size: [140, 73], text: i18n('UI_CLAIM'), ...at(202, 0) }),
  unread: kit.badge(1, at(282, 52)),
});

/**
 * Index 0 gives quality 1 and `Lv.2`, index 3 gives quality 4 and `Lv.5`. The cast silences the
 * type check, so further plants must stay within the range of Quality.
 */
const cards = kit.line({ gap: 9, ...at(0, -26) }, [
  ...plants.map((icon, i) => kit.card((i + 1) as Quality, { icon, text: `Lv.${i + 2}` })),
  kit.reward(coin, { num: 'x300' }),
  kit.reward('ui/icons/item/chest2', { num: 'x1' }),
]);

/**
 * The bar's value and its text are written separately: 0.48 stands for 480 of 1000, and a change
 * to one needs a change to the other. Inside this module the name hides the browser's global
 * `window`.
 */
const window = kit.panel(
  { size: [648, 640], ...at(0, -192) },
  {
    titleBar: kit.titleBar({ text: i18n('UI_E_MAIL'), edges: { top: -44 } }),
    close: kit.signButton('close', { edges: { top: -22, right: -10 } }),
    tabs: kit.tabs(
      { gap: 16, ...at(0, 212) },
      {
        goods: kit.tab({ text: i18n('UI_SHOP_TOGGLE_DESC0'), checked: true }),
        packs: kit.tab({ text: i18n('UI_SHOP_TOGGLE_DESC1') }),
        gifts: kit.tab({ text: i18n('UI_REWARD') }),
      },
    ),
    mail,
    cards,
    code: kit.textField({
      placeholder: i18n('UI_SETTING_ENTER_CDKEY'),
      width: 330,
      ...at(-129, -132),
    }),
    music: kit.toggle({ text: i18n('UI_SETTING_MUSIC'), checked: true, ...at(180, -132) }),
    done: kit.progress({ value: 0.48, text: '480 / 1000', width: 330, ...at(-129, -232) }),
    buy: kit.button('green', { price: [gem, 60], size: [200, 90], ...at(180, -232) }),
  },
);

/** All parts of the kit on one sheet. */
export default kit.screen({}, { top, buttons, pictures, window, bar: kit.wood() });
