/*
 * Lays out a player's profile as one scrolling column, with a bar of buttons for dealing with that
 * player fixed at the bottom. The column runs from the portrait through the union, the figures and
 * the ladder to the plants. PersonalInfoView sits on the root, and the buttons name the methods to
 * call. The union row and the bottom bar start hidden.
 */
import { asset, call, ref, ScrollView, use } from '../../../../engine';
import { PersonalInfoView } from '../../../../src/features/account/personalInfo/PersonalInfoView';
import { ListView2 } from '../../../../src/ui/lists/ListView2';
import {
  button,
  column,
  grid,
  i18n,
  label,
  light,
  line,
  node,
  plate,
  press,
  row,
  scroll,
  sprite,
  title,
} from '../../kit';
import { theme } from '../../theme';

/**
 * Takes the key type from i18n itself, so the figures and headings accept exactly what that
 * function accepts.
 */
type Name = Parameters<typeof i18n>[0];

/**
 * The sections share this width; the scroll view around them is 636, which leaves 4 on either
 * side.
 */
const WIDTH = 628;
const second = { color: theme.secondText };

/** In the light of a small garden. */
const who = sprite(
  'ui/atlas/profile/garden',
  { size: [WIDTH, 240] },
  {
    headContent: node({ at: [0, 38], scale: 1.42 }),
    sexSprite: sprite('', { size: [40, 40], at: [60, -12] }),
    lv: plate('level', { size: [52, 48], at: [-62, -14] }, { lvLab: title(26, { width: 44 }) }),
    name: node(
      { size: [380, 66], at: [0, -82], with: press('setCopyText') },
      { playerNameLab: title(40, { width: 380 }) },
    ),
    id: node(
      { size: [176, 66], at: [220, 80], with: press('setCopyText') },
      {
        ground: plate(
          'pill',
          { size: [164, 36], at: [0, 12] },
          { playerIdLab: light(18, { width: 148 }) },
        ),
      },
    ),
    refreshNameNode: node(
      { size: [66, 66], at: [236, -80], with: press('onResetNameBtn') },
      { icon: sprite('ui/atlas/profile/pencil', { size: [56, 56] }) },
    ),
  },
);

/**
 * The two parts fill the width exactly: 290 + 20 + 318 = 628. Widening either one makes the line
 * overflow the column.
 */
const own = line(
  { gap: 20, height: 70 },
  {
    adornBtn: button('blue', {
      size: [290, 70],
      text: i18n('UI_HEADADORN_DESC6'),
      click: 'openAdorn',
    }),
    // Hardly anybody needs it.
    resetWinNode: plate(
      'chat/act',
      { size: [318, 66], with: press('onResetWinBtn') },
      {
        words: label(22, { text: i18n('UI_RESET_WIN_RATE'), at: [-52, 2], width: 170 }),
        icon: sprite('ui/icons/item/1', { size: [32, 32], at: [60, 0] }),
        refreshCostLab: label(22, { at: [106, 2], width: 56 }),
      },
    ),
  },
);

/**
 * The order matters: an entry's index becomes the suffix of its node names and decides its cell.
 * Moving the cup from index 3, for example, would also move its number away from num3.
 */
const figures: readonly [picture: string, name: Name][] = [
  ['ui/atlas/friend/fight', 'UI_INFO_WIN'],
  ['ui/atlas/profile/lost', 'UI_INFO_LOSS'],
  ['ui/atlas/profile/rate', 'UI_INFO_WIN_RATE'],
  ['ui/icons/item/4', 'UI_INFO_CUP'],
  ['ui/atlas/friend/team', 'UI_INFO_ROUND'],
  ['ui/atlas/main/plant', 'UI_INFO_FOUND_PLANT'],
];

/**
 * Flattens four named nodes per figure into one record, so ground, icon, number and name are
 * siblings without a node around each cell.
 */
const stats = node(
  { size: [WIDTH, 180] },
  Object.fromEntries(
    figures.flatMap(([picture, name], i) => {
      // Three columns and two rows: index 4 gives x = 1 * 212 - 212 = 0 and y = -46, the middle of
      // the lower row. Cells of 200 by 84 are thus 12 apart sideways and 8 apart vertically.
      const [x, y] = [(i % 3) * 212 - 212, i < 3 ? 46 : -46];
      return [
        [`ground${i}`, plate('cell', { size: [200, 84], at: [x, y] })],
        [`icon${i}`, sprite(picture, { size: [48, 48], at: [x - 62, y + 2] })],
        [`num${i}`, label(28, { align: 'left', at: [x - 32, y + 14], width: 130 })],
        [
          `name${i}`,
          label(18, {
            text: i18n(name),
            align: 'left',
            at: [x - 32, y - 16],
            width: 130,
            ...second,
          }),
        ],
      ];
    }),
  ),
);

/**
 * Hidden at first, since the row makes sense only once there is a union to show.
 */
const union = row(
  { size: [WIDTH, 92], active: false },
  {
    unionLogo: sprite('', { size: [72, 72], at: [-260, 0] }),
    unionName: label(28, { align: 'left', at: [-210, 0], width: 480 }),
  },
);

/**
 * The text starts at -310, 4 in from the section's left edge at -314, in line with the title of
 * the collected plants.
 */
const heading = (name: Name) =>
  node(
    { size: [WIDTH, 36] },
    { label: label(26, { text: i18n(name), align: 'left', at: [-310, 0], width: 600 }) },
  );

/**
 * The path runs through the names scrollView, content and listView in the tree below, so renaming
 * one of them breaks the reference. Scrolling sideways is set here and again on the scroll node,
 * and the two must agree.
 */
const ladder = use(ListView2, {
  scrollView: ref('scrollView/content/listView', ScrollView),
  _prefab: asset('prefab', 'ui/prefabs/personalInfo/ScroeItem'),
  renderHandler: call('renderHandler'),
  vertical: false,
});

/** Five per line. */
const cards = { width: WIDTH, gap: 34, padding: 16 } as const;

/**
 * All four buttons would need 1230 plus 60 for gaps, twice the width, so they can't all be shown
 * together. A pair such as talk and remove takes 370 + 20 + 180 = 570 and fits.
 */
const bottom = node(
  { size: [WIDTH, 96], at: [0, -472], active: false },
  {
    ground: plate('plain', { size: [636, 112], color: theme.panel.face }),
    edge: plate('plain', { size: [636, 4], at: [0, 56], color: theme.panel.line }),
    buttons: line(
      { gap: 20, height: 90 },
      {
        unblock: button('blue', {
          size: [340, 90],
          text: i18n('UI_CHAT_PLAY_INFO_UNSHIELD'),
          click: 'unblock',
        }),
        addFriendBtn: button('green', {
          size: [340, 90],
          text: i18n('UI_INFO_ADD_FIREND'),
          icon: 'ui/atlas/friend/team',
          click: 'addFriendBtn',
        }),
        talk: button('blue', {
          size: [370, 90],
          text: i18n('UI_INFO_TALK'),
          icon: 'ui/atlas/main/chat',
          click: 'PrivateChat',
        }),
        remove: button('red', {
          size: [180, 74],
          text: i18n('UI_DELECT_FRIEND'),
          click: 'deleteFriendBtn',
        }),
      },
    ),
  },
);

/**
 * The empty node at the end lets the last plants scroll clear of the bottom bar. The bar's edge
 * reaches up to -414 and the scroll view ends at -515, so 101 is covered; the node's 90 and the
 * gap of 14 make up 104.
 */
export default node(
  { size: [WIDTH, 1040], with: PersonalInfoView },
  {
    scrollView: scroll(
      { size: [636, 1030] },
      {
        content: column(
          { width: WIDTH, gap: 14 },
          {
            who,
            union,
            stats,
            own,
            ladderTitle: heading('UI_SCORE_TITLE'),
            listView: scroll({ size: [WIDTH, 150], sideways: true, with: ladder }, { content: {} }),
            deckTitle: heading('UI_INFO_FIGHT_PLANT'),
            fightPlantNode: line({ gap: cards.gap, height: 134 }),
            collect: node(
              { size: [WIDTH, 36] },
              { collectPlantTitle: label(26, { align: 'left', at: [-310, 0], width: 600 }) },
            ),
            collectPlantNode: grid(cards),
            end: node({ size: [WIDTH, 90] }),
          },
        ),
      },
    ),
    bottomBtnNode: bottom,
  },
);
