/*
 * Holds the two stages of the arena in one screen: the run with its wins, lives, awards and play
 * button, and the picking of plants. The run starts active and the picking inactive. The backdrop,
 * the title and the close button belong to the root, so they stay whichever stage is on view. Both
 * stages show the same line-up board, in a different position.
 */
import { call, InputBlocker } from '../../../../engine';
import { Arena } from '../../../../src/features/events/arena/Arena';
import { ArenaSelectPlantCP } from '../../../../src/features/events/arena/ArenaSelectPlantCP';
import { ArenaView } from '../../../../src/features/events/arena/ArenaView';
import {
  button,
  light,
  line,
  node,
  panel,
  plate,
  screen,
  scroll,
  signButton,
  sprite,
  title,
} from '../../kit';
import { confetti } from '../../results';

/**
 * Empty nodes with the size and gap of the holes below, so that place and hole coincide. Five take
 * 5 * 104 + 4 * 8 = 552 of the board's 604.
 */
const places = line(
  { gap: 8, height: 116 },
  Array.from({ length: 5 }, () => node({ size: [104, 116] })),
);
const holes = line(
  { gap: 8, height: 116 },
  Array.from({ length: 5 }, () =>
    node({ size: [104, 116] }, { hole: sprite('ui/frame/slot', { size: [88, 98] }) }),
  ),
);

/**
 * The lost heart covers the full one when it is switched on.
 */
const heart = node(
  { size: [58, 58] },
  {
    heart: sprite('ui/atlas/activity/heart', { size: [58, 58] }),
    lost: sprite('ui/atlas/activity/lostHeart', { size: [58, 58], active: false }),
  },
);

/** The line-up, on a board. */
const lineUp = (at: readonly [number, number]) =>
  panel({ size: [604, 156], at }, { holes, itemList: places });

/**
 * The awards scroll in a window from x -326 to 170, and the last one stands apart behind the edge
 * at 188, so it stays in sight. The bar starts at -248, the left end of the 496 wide window. Its
 * gap of 0 lets neighbouring cells touch. The play button finds its component through the key
 * ArenaNode in the root.
 */
const run = screen(
  { with: ArenaView },
  {
    rays: sprite('ui/atlas/result/light1', { size: [900, 900], at: [0, 300], active: false }),
    wreath: sprite('ui/atlas/activity/wreath', { size: [340, 310], at: [0, 300] }),
    winNumLab: title(128, { at: [0, 318] }),
    winDesc: title(30, { at: [0, 240], width: 160 }),
    lives: plate(
      'pill',
      { size: [240, 72], at: [0, 124] },
      { lossNode: line({ gap: 14, height: 58 }, [heart, heart, heart]) },
    ),
    awards: panel(
      { size: [684, 232], at: [0, -42] },
      {
        awardScrollview: scroll(
          { size: [496, 206], at: [-78, 0], sideways: true },
          { barBg: line({ gap: 0, height: 196, anchor: [0, 0.5], at: [-248, 0] }) },
        ),
        edge: plate('plain', { size: [4, 176], at: [188, 0], color: '#e2c48c' }),
        last: node({ at: [260, 0] }),
      },
    ),
    arenaItemList: lineUp([0, -250]),
    playBtn: button(
      'gold',
      {
        size: [420, 122],
        at: [0, -402],
        weighty: true,
        click: call('startGame', { on: 'ArenaNode', component: 'ArenaView' }),
      },
      {
        content: line(
          { gap: 12, height: 76 },
          {
            icon: sprite('ui/atlas/main/battle', { size: [72, 72] }),
            label: title(46, { width: 290 }),
          },
        ),
      },
    ),
    confetti: confetti(),
  },
);

/**
 * The line-up is at the top here, which leaves the middle to the offers.
 */
const picking = screen(
  { with: ArenaSelectPlantCP, active: false },
  {
    selectItemList: lineUp([0, 284]),
    tips: plate('pill', { size: [360, 58], at: [0, 160] }, { words: light(28, { width: 330 }) }),
    offers: line({ gap: 116, height: 200, at: [0, -40] }),
  },
);

export default screen(
  { with: [Arena, InputBlocker] },
  {
    stage: sprite('ui/images/events/arena', { size: [960, 1600] }),
    ArenaNode: run,
    selectNode: picking,
    title: title(46, { at: [0, 486], width: 330 }),
    closeBtn: signButton('close', { at: [308, 418], edges: { right: 18 }, click: 'onExitBtn' }),
  },
);
