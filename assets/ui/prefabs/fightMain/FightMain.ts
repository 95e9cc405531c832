import {
  asset,
  below,
  Clip,
  ClipPlayer,
  call,
  ref,
  Sprite,
  use,
  WrapMode,
} from '../../../../engine';
import { DeckStrip } from '../../../../src/features/battle/fightMain/DeckStrip';
import { FightButton } from '../../../../src/features/battle/fightMain/FightButton';
import { FightMainPanel } from '../../../../src/features/battle/fightMain/FightMainPanel';
import { FightMainUIView } from '../../../../src/features/battle/fightMain/FightMainUIView';
import { FitColumn } from '../../../../src/features/battle/fightMain/FitColumn';
import { OfferStack } from '../../../../src/features/battle/fightMain/OfferStack';
import { TeamButton } from '../../../../src/features/battle/fightMain/TeamButton';
import { AdSwitchNode } from '../../../../src/features/common/components/AdSwitchNode';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { TallScreen } from '../../../../src/ui/TallScreen';
import {
  button,
  column,
  fill,
  i18n,
  light,
  line,
  node,
  plate,
  price,
  sprite,
  title,
} from '../../kit';

/** What it becomes on a tall phone. */
const tall = (scale: number, bottom: number | null = null) => use(TallScreen, { scale, bottom });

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

const video = (size: number) => sprite('ui/atlas/main/video', { size: [size, size] });

/** A video, or its price, gives the next battle a bonus. */
const bonus = button(
  'green',
  {
    size: [92, 73],
    at: [114, 66],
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
    ad: node({ size: [80, 60] }, { icon: video(50) }),
    asset: price('', '', { font: 22, active: false }),
  },
);

const fightNode = node(
  { size: [310, 135], at: [-115, 0], with: FightButton },
  {
    glow: node(
      { with: use(ClipPlayer, { _clips: [pulse] }) },
      {
        fightBtnEffect: node({
          size: [366, 191],
          active: false,
          with: use(Sprite, {
            _frame: asset('frame', 'ui/atlas/fightMain/halo'),
            _sizeMode: 'custom',
            _type: 'sliced',
          }),
        }),
      },
    ),
    startBtn: button('gold', {
      size: [310, 135],
      text: i18n('UI_UIID_FIGHTMAIN_TM_S'),
      icon: 'ui/atlas/main/battle',
      weighty: true,
      click: 'startPVP',
    }),
    adBtn: bonus,
  },
);

const refill = plate(
  'button/grey',
  { size: [206, 135], active: false },
  {
    // The button for a video lies over the upper corner.
    desc: title(22, { text: i18n('UI_CNT_REFRESH'), at: [0, 18], width: 180 }),
    cost: price('ui/icons/item/1', '', { at: [0, -12], font: 22 }),
    time: title(22, { at: [0, -42], width: 180 }),
  },
);

const teamNode = node(
  { size: [206, 135], at: [167, 0], with: TeamButton },
  {
    startBtn: button(
      'blue',
      { size: [206, 135], weighty: true, click: 'startPVE' },
      {
        shareModelLabel: title(32, { at: [0, 16], width: 176 }),
        countLabel: light(24, { at: [0, -24], width: 176 }),
      },
    ),
    teamCDNode: refill,
    adBtn: button(
      'green',
      { size: [92, 73], at: [62, 66], weighty: true, click: 'onWatchTeamVideo', active: false },
      { content: line({ gap: 2 }, { icon: video(34), label: title(24) }) },
    ),
  },
);

/** A card of the deck comes into each, with an arrow when it can level up. */
const place = node(
  { size: [78, 90] },
  {
    card: node({ scale: 0.85 }),
    ready: sprite('ui/atlas/plant/arrow2', { size: [34, 34], at: [28, 32], active: false }),
    lev: title(20, { at: [0, -37], width: 84 }),
  },
);

const deck = plate(
  'box',
  { size: [480, 128], edges: { bottom: 520 }, with: [DeckStrip, tall(1.3, 602)] },
  {
    slots: line(
      { gap: 10, height: 90, at: [0, 2] },
      { slot1: place, slot2: place, slot3: place, slot4: place, slot5: place },
    ),
  },
);

const icons = (side: 'left' | 'right', top: number) =>
  column({
    size: [104, 0],
    anchor: [0.5, 1],
    gap: 14,
    edges: { [side]: 14, top },
    // On a tall phone the deck is wider.
    with: use(FitColumn, { ends: [ref('fightUI/deck'), ref('fightUI/starts')] }),
  });

export default node(
  { size: [720, 1280], edges: fill, with: [BelowNotch, FightMainUIView] },
  {
    fightUI: node(
      { size: [720, 1280], edges: fill, with: FightMainPanel },
      {
        leftItemsNode: icons('left', 436),
        rightItemsNode: icons('right', 298),
        leftTopItems: node({
          size: [112, 116],
          edges: { left: 14, top: 272 },
          with: OfferStack,
        }),
        deck,
        starts: node(
          { size: [540, 135], edges: { bottom: 362 }, with: tall(1.2, 396) },
          { fightNode, teamNode },
        ),
        boxLayout: line({
          height: 162,
          gap: 16,
          edges: { bottom: 191 },
          with: tall(1.05, 194),
        }),
      },
    ),
  },
);
