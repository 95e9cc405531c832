/*
 * Lays out the plant details window: card, name and description at the top, two tabs, paged lists
 * in the middle and an action area at the foot. The tabs call selectMenu with 0 or 1. Several
 * blocks share a place and start switched off, so PlantTipView has to pick those that suit the
 * plant. The constants pages, upgradePanel and evolutionPanel go into the tree by shorthand, so
 * their names are node names too.
 */
import { below, call, Mask, type NodeSpec, PageView, use } from '../../../../engine';
import { PlantEvolutionPanel } from '../../../../src/features/garden/plant/PlantEvolutionPanel';
import { PlantTipPages } from '../../../../src/features/garden/plant/PlantTipPages';
import { PlantTipView } from '../../../../src/features/garden/plant/PlantTipView';
import { PlantUpgradePanel } from '../../../../src/features/garden/plant/PlantUpgradePanel';
import {
  button,
  column,
  i18n,
  label,
  line,
  node,
  plate,
  price,
  progress,
  signButton,
  sprite,
  tab,
  tabs,
  title,
} from '../../kit';
import { glint } from '../../plantPage';
import { theme } from '../../theme';

const WIDTH = 600;
const pageSize = [WIDTH, 346] as const;

/**
 * The name becomes the key of the empty list, so it has to match what the code that fills the page
 * looks for. The list hangs from 133 and the page ends at -173, which leaves 306: five rows of 56
 * with gaps of 6 take 304, and the Mask cuts off a sixth.
 */
const page = (heading: NodeSpec, name: string): NodeSpec =>
  node(
    { size: pageSize },
    {
      heading,
      [name]: column({ width: WIDTH, gap: 6, anchor: [0.5, 1], at: [0, 133] }),
    },
  );

const heading = (text: 'UI_ATTR_LABEL' | 'UI_POWER_LABEL') =>
  label(24, { text: i18n(text), width: 500, at: [0, 154], color: theme.secondText });

/**
 * The content is anchored on its left and starts at the view's left edge, x = -300, so further
 * pages extend to the right.
 */
const pages = node(
  { size: pageSize, at: [0, -52], with: PlantTipPages },
  {
    pageView: node(
      { size: pageSize, with: [Mask, use(PageView, { _content: below('content') })] },
      {
        content: node(
          { size: pageSize, anchor: [0, 0.5], at: [-WIDTH / 2, 0] },
          {
            base: page(heading('UI_ATTR_LABEL'), 'attrsNode'),
            power: page(heading('UI_POWER_LABEL'), 'powerUpNode'),
          },
        ),
      },
    ),
    pointNode: line({ gap: 8, height: 24, at: [0, -190] }),
  },
);

/**
 * The buttons span -290 to -70 and -50 to 290, which fills the 600 with margins of 10 and a gap of
 * 20. The price and the ready glint start without content or hidden.
 */
const upgradePanel = node(
  { size: [WIDTH, 116], at: [0, -364], active: false, with: PlantUpgradePanel },
  {
    useBtn: button('blue', {
      size: [220, 112],
      at: [-180, 0],
      text: i18n('UI_PLANT_USE'),
      click: 'usePlant',
    }),
    upgradeBtn: button(
      'green',
      { size: [340, 112], at: [120, 0], weighty: true, click: 'upgradePlant' },
      {
        label: title(26, { at: [0, 20], scale: 1.6, width: 190 }),
        price: price('', '', { at: [0, -24], font: 30 }),
        ready: glint({ size: [326, 92], at: [0, 4], active: false }, 5),
      },
    ),
  },
);

/**
 * This click names its node and component outright, so renaming the constant, the node key or the
 * class means changing the call as well. The bar starts at -80 - 110 = -190, in line with the
 * description above it.
 */
const evolutionPanel = node(
  { size: [WIDTH, 170], at: [0, -342], active: false, with: PlantEvolutionPanel },
  {
    evolveLevelLabel: label(24, { at: [0, 62], width: WIDTH }),
    stone: plate(
      'cell',
      { size: [96, 101], at: [-250, -24] },
      { fossilSprite: sprite('', { size: [76, 76] }) },
    ),
    evolveDescLabel: label(25, { align: 'left', width: 220, at: [-190, 2] }),
    progressBarNode: progress({ size: [220, 36], at: [-80, -42], colour: 'gold' }),
    progressBarLabel: title(22, { at: [-80, -42], width: 200 }),
    upBtn: button(
      'gold',
      {
        size: [240, 104],
        at: [172, -24],
        text: '',
        weighty: true,
        click: call('clickUpBtn', { on: 'evolutionPanel', component: 'PlantEvolutionPanel' }),
      },
      { ready: glint({ size: [226, 84], at: [0, 4], active: false }, 5) },
    ),
  },
);

/**
 * Two tabs and the gap of 12 take 592 of the 600.
 */
const half = [290, 66] as const;

/**
 * The synthesis title lies where the tabs are, and findBtn where the upgrade panel is, so one of
 * each pair has to be hidden. The evolution panel reaches up to -257 and would cover the reward
 * line at -278. The right arrow is the left one mirrored by a scale of -1.
 */
export default node(
  { size: [WIDTH, 868], with: PlantTipView },
  {
    itemNode: node({ at: [-205, 317], scale: 1.2 }),
    plantName: label(36, { align: 'left', width: 370, at: [-104, 412] }),
    rarity: label(26, { align: 'left', width: 180, at: [-104, 362] }),
    desc: label(23, { align: 'left', size: [374, 112], anchor: [0, 0.5], at: [-104, 262] }),
    sourceBtn: button('blue', {
      size: [170, 66],
      at: [195, 362],
      text: i18n('UI_SOURCE_BTN'),
      click: 'showSource',
      active: false,
    }),
    tabs: tabs(
      { gap: 12, height: half[1], at: [0, 160] },
      {
        base: tab({
          size: half,
          text: i18n('UI_BASIC_ATTR'),
          checked: true,
          click: call('selectMenu', { data: 0 }),
        }),
        evolution: tab({
          size: half,
          text: i18n('UI_EVOLVED_ATTR'),
          click: call('selectMenu', { data: 1 }),
        }),
      },
    ),
    synthesisTitleNode: plate(
      'button/gold',
      { size: [WIDTH, 70], at: [0, 160], active: false },
      { label: title(30, { text: i18n('UI_SYNTHESIS_RITLE_LABEL'), width: 560 }) },
    ),
    pages,
    reward: line(
      { gap: 8, height: 40, at: [0, -278], active: false },
      {
        text: label(24, { text: i18n('UI_PLANT_UP_REWARD'), width: 260 }),
        icon: sprite('', { size: [38, 38] }),
        num: label(27, { width: 140 }),
      },
    ),
    upgradePanel,
    evolutionPanel,
    findBtn: button('green', {
      size: [340, 112],
      at: [0, -364],
      text: i18n('UI_SOURCE_BTN'),
      click: 'showSource',
      active: false,
    }),
    left: signButton('back', { at: [-322, 262], click: 'clickLeft', active: false }),
    right: signButton('back', {
      at: [322, 262],
      scale: [-1, 1],
      click: 'clickRight',
      active: false,
    }),
  },
);
