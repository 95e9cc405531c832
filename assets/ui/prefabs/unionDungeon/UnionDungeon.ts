/*
 * Lays out the main screen of the union dungeon: the theme on top, then a board with three places,
 * two facts and the play button. The view sits on the root together with InputBlocker, and the
 * buttons name the handlers they call. Labels without a text here, such as the title and the time,
 * are left for code to fill.
 */
import { InputBlocker, use } from '../../../../engine';
import { UnionDungeonView } from '../../../../src/features/events/unionDungeon/UnionDungeonView';
import { dungeonUnion } from '../../dungeonUnion';
import {
  button,
  column,
  i18n,
  iconButton,
  label,
  light,
  line,
  panel,
  picture,
  plate,
  price,
  screen,
  signButton,
  sprite,
  title,
} from '../../kit';

/**
 * The view gets the pictures in this order, 2106 first, while the icon on the screen starts out as
 * 2107.
 */
const themes = ['2106', '2107'].map((boss) => picture(`ui/atlas/dungeon/theme${boss}`));
/**
 * One spec serves all three places: 3 * 72 + 2 * 9 = 234 high, so around -20 they reach up to 97,
 * below the words at 130.
 */
const row = dungeonUnion([616, 72]);

/**
 * The places and the text for an empty board are both centred at -20, so only one of them can be
 * read at a time. The board ends at -126 - 165 = -291 and the pills start at -301, so a taller
 * board means moving everything below it.
 */
export default screen(
  { with: [use(UnionDungeonView, { themeSp: themes }), InputBlocker] },
  {
    cavern: sprite('ui/images/events/cavern', { size: [960, 1600] }),
    titleName: title(46, { at: [0, 467], width: 330 }),
    themeIcon: sprite('ui/atlas/dungeon/theme2107', {
      size: [236, 236],
      anchor: [0.5, 0],
      at: [0, 166],
    }),
    awardNode: iconButton('ui/atlas/dungeon/rewards', {
      size: [110, 120],
      at: [-282, 236],
      text: i18n('UI_UNION_DUNGEON_DESC1'),
      click: 'openAward',
    }),
    rankNode: iconButton('ui/atlas/dungeon/ranks', {
      size: [110, 120],
      at: [282, 236],
      text: i18n('UI_UNION_DUNGEON_DESC4'),
      click: 'openRank',
    }),
    themeTitle: title(40, { at: [0, 104], width: 520 }),
    themeDesc: light(23, { at: [0, 62], width: 620, color: '#ffe9c0' }),
    board: panel(
      { size: [660, 330], at: [0, -126] },
      {
        words: label(25, { text: i18n('UI_DUNGEON_UNIONS'), align: 'left', at: [-300, 130] }),
        timeDesc: label(22, { align: 'right', at: [300, 130], width: 330, color: '#8a6334' }),
        places: column({ gap: 9, width: 616, at: [0, -20] }, [row, row, row]),
        noPlace: label(26, { text: i18n('UI_DUNGEON_EMPTY'), at: [0, -20], width: 560 }),
      },
    ),
    facts: line(
      { gap: 16, height: 50, at: [0, -326] },
      {
        hurt: plate('pill', { size: [318, 50] }, { hurtDesc: light(22, { width: 290 }) }),
        tries: plate('pill', { size: [318, 50] }, { numDesc: light(22, { width: 290 }) }),
      },
    ),
    playBtn: button(
      'gold',
      { size: [420, 112], at: [0, -418], weighty: true, click: 'playGame' },
      {
        content: line(
          { gap: 12, height: 72 },
          {
            icon: sprite('ui/atlas/main/battle', { size: [68, 68] }),
            playBtnLab: title(44, { text: i18n('UI_UNION_DUNGEON_PLAY'), width: 230 }),
          },
        ),
        cost: price('ui/icons/item/1', '', { at: [150, -30], font: 24, active: false }),
      },
    ),
    closeBtn: signButton('close', { at: [308, 400], edges: { right: 18 }, click: 'onEscBtn' }),
  },
);
