/*
 * Lays out the main battle page: the feature board, the deck strip, the two start buttons and the
 * row of boxes. Most parts are built as constants from the inside out and joined in the default
 * export. Each part has its own component for its behaviour, while FightMainPanel sits on fightUI
 * and FightMainUIView on the root. Parts are held by their distance from the screen's edges, and
 * TallScreen gives several of them another scale and bottom distance. Some handlers and animations
 * find nodes by path, so the names and nesting of nodes matter as much as their positions.
 */
import { asset, below, Clip, ClipPlayer, call, Sprite, use, WrapMode } from '../../../../engine';
import { DeckStrip } from '../../../../src/features/battle/fightMain/DeckStrip';
import { FeatureBoard } from '../../../../src/features/battle/fightMain/FeatureBoard';
import { FightButton } from '../../../../src/features/battle/fightMain/FightButton';
import { FightMainPanel } from '../../../../src/features/battle/fightMain/FightMainPanel';
import { FightMainUIView } from '../../../../src/features/battle/fightMain/FightMainUIView';
import { OfferStack } from '../../../../src/features/battle/fightMain/OfferStack';
import { TeamButton } from '../../../../src/features/battle/fightMain/TeamButton';
import { AdSwitchNode } from '../../../../src/features/common/components/AdSwitchNode';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { TallScreen } from '../../../../src/ui/TallScreen';
import { board } from '../../board';
import { button, fill, i18n, light, line, node, plate, price, sprite, title } from '../../kit';

/** How the part is scaled and positioned on a tall phone. */
const tall = (scale: number, bottom: number | null = null) => use(TallScreen, { scale, bottom });

/**
 * The path is relative to the node with the ClipPlayer, so fightBtnEffect must stay a direct child
 * of glow. Opacity goes from 90 to 255 at 0.9 seconds and back to 90 at 1.8; equal first and last
 * keys let the loop restart without a jump.
 */
const pulse = new Clip({
  name: 'pulse',
  wrapMode: WrapMode.LOOP,
  tracks: [
    {
      path: 'fightBtnEffect',
      property: 'opacity',
      keys: [
        [0, 90, 'sineOut'],
        [0.9, 255, 'sineIn'],
        [1.8, 90],
      ],
    },
  ],
});

/**
 * Square video icon, 38 on the battle bonus and 32 on the team button.
 */
const video = (size: number) => sprite('ui/atlas/main/video', { size: [size, size] });

/** A video, or its price, gives the next battle a bonus. */
const bonus = button(
  'blue',
  {
    size: [70, 66],
    at: [165, 46],
    weighty: true,
    click: call('clickHandler', {
      on: 'fightUI/starts/fightNode/adBtn',
      component: 'AdSwitchNode',
    }),
    with: use(AdSwitchNode, {
      nodes: [below('ad'), below('asset')],
    }),
  },
  {
    ad: node({ size: [60, 50] }, { icon: video(38) }),
    asset: price('', '', { font: 18, active: false }),
  },
);

/**
 * At most 84 + 14 + 176 = 274 wide, inside the 416 of the gold button that holds it.
 */
const fight = line(
  { gap: 14 },
  {
    icon: sprite('ui/atlas/main/battle', { size: [84, 84] }),
    // The button for a video covers the upper corner.
    label: title(58, { text: i18n('UI_UIID_FIGHTMAIN_TM_S'), width: 176 }),
  },
);

/**
 * Order sets the layers: glow behind, the start button over it, the bonus on top. The halo is 472
 * by 190 around a 416 by 134 button, so 28 shows on each side, and it stays hidden until
 * fightBtnEffect is activated. The bonus calls its handler through the full path
 * fightUI/starts/fightNode/adBtn, so renaming or moving any node on that path breaks the tap.
 */
const fightNode = node(
  { size: [416, 134], at: [-122, 0], with: FightButton },
  {
    glow: node(
      { with: use(ClipPlayer, { _clips: [pulse] }) },
      {
        fightBtnEffect: node({
          size: [472, 190],
          active: false,
          with: use(Sprite, {
            _frame: asset('frame', 'ui/atlas/fightMain/halo'),
            _sizeMode: 'custom',
            _type: 'sliced',
          }),
        }),
      },
    ),
    startBtn: button(
      'gold',
      { size: [416, 134], weighty: true, click: 'startPVP' },
      { content: fight },
    ),
    adBtn: bonus,
  },
);

/**
 * Has the same size and centre as the team start button and comes after it, so it covers that
 * button completely when active. The three lines are 30 apart, at 18, -12 and -42.
 */
const refill = plate(
  'button/grey',
  { size: [224, 134], active: false },
  {
    // The button for a video covers the upper corner.
    desc: title(22, { text: i18n('UI_CNT_REFRESH'), at: [0, 18], width: 180 }),
    cost: price('ui/icons/item/1', '', { at: [0, -12], font: 22 }),
    time: title(22, { at: [0, -42], width: 180 }),
  },
);

/**
 * The video button is declared after teamCDNode so that it stays on top while the grey plate
 * covers the start button. Its top is at 46 + 33 = 79, which is 12 above the button's edge at 67,
 * the same as for the battle bonus.
 */
const teamNode = node(
  { size: [224, 134], at: [218, 0], with: TeamButton },
  {
    startBtn: button(
      'blue',
      { size: [224, 134], weighty: true, click: 'startPVE' },
      {
        shareModelLabel: title(38, { at: [0, 13], width: 196 }),
        countLabel: light(20, { at: [0, -24], width: 176 }),
      },
    ),
    teamCDNode: refill,
    adBtn: button(
      'blue',
      { size: [84, 66], at: [64, 46], weighty: true, click: 'onWatchTeamVideo', active: false },
      { content: line({ gap: 2 }, { icon: video(32), label: title(22) }) },
    ),
  },
);

/** A place for a card of the deck. An arrow marks the card with the cheapest level-up. */
const place = node(
  { size: [88, 98] },
  {
    card: node({ scale: 0.95 }),
    ready: sprite('ui/atlas/plant/arrow2', { size: [32, 32], at: [34, 38], active: false }),
    lev: title(22, { at: [0, -40], width: 90 }),
  },
);

/**
 * Five places and four gaps take 5 * 88 + 4 * 10 = 480 of the 520, so 20 is left at each end. All
 * the slots use one place spec, so a change to it reaches all five.
 */
const deck = plate(
  'box',
  { size: [520, 132], edges: { bottom: 478 }, with: [DeckStrip, tall(1.2, 531)] },
  {
    slots: line(
      { gap: 10, height: 98, at: [0, 1] },
      { slot1: place, slot2: place, slot3: place, slot4: place, slot5: place },
    ),
  },
);

/** In the lower row of the board. */
const icons = (own: Parameters<typeof node>[0] = {}) => node({ at: [0, -40], ...own });

/**
 * The lower parts are stacked by bottom distance: boxes from 202 to 320, start buttons from 338 to
 * 472, deck from 478 to 610. Making one taller means raising those above it, and their separate
 * distances for tall screens as well. Inside starts, the buttons span -330 to 86 and 106 to 330,
 * which fills its 660 with a gap of 20.
 */
export default node(
  { size: [720, 1280], edges: fill, with: [BelowNotch, FightMainUIView] },
  {
    fightUI: node(
      { size: [720, 1280], edges: fill, with: FightMainPanel },
      {
        board: board(
          { edges: { top: 120 }, with: FeatureBoard },
          {
            line: plate('plain', { size: [644, 3], at: [0, 7], color: '#e9d6ae' }),
            leftItemsNode: icons(),
            rightItemsNode: icons(),
            leftTopItems: icons({ size: [96, 86], with: OfferStack }),
          },
        ),
        // The main task takes the space below.
        rightItems: node({ at: [-232, 0], edges: { bottom: 758 }, with: tall(1.17, 876) }),
        deck,
        starts: node(
          { size: [660, 134], edges: { bottom: 338 }, with: tall(1, 364) },
          { fightNode, teamNode },
        ),
        boxLayout: line({ height: 118, gap: 17, edges: { bottom: 202 }, with: tall(1, 214) }),
      },
    ),
  },
);
