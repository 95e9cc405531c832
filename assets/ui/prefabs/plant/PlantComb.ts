import { Mask } from '../../../../engine';
import { PlantComb } from '../../../../src/features/garden/lineUp/PlantComb';
import {
  button,
  i18n,
  label,
  light,
  line,
  node,
  plate,
  signButton,
  sprite,
  title,
} from '../../kit';
import { theme } from '../../theme';

const size = [680, 372] as const;

const star = node(
  { size: [34, 34] },
  {
    lit: sprite('ui/icons/inteStar/1', { size: [34, 34] }),
  },
);
const places = ['first', 'second', 'third', 'fourth', 'fifth'];

const difficulty = line(
  { gap: 10, height: 40, anchor: [0, 0.5], at: [-316, -146] },
  {
    ControlLevelLabel: label(22, { text: i18n('UI_GO_GROUP'), width: 150 }),
    controlLevel: line(
      { gap: 2, height: 40 },
      Object.fromEntries(places.map((name) => [name, star])),
    ),
  },
);

const itemView = node(
  { size },
  {
    desc: title(30, { align: 'left', at: [-316, 146], width: 400 }),
    descBtn: button('blue', {
      size: [200, 68],
      at: [222, 144],
      text: i18n('UI_GROUP_DESC'),
      click: 'showDesc',
    }),
    // Room for all five from the start: the first ones don't move aside for the next.
    items: line({ gap: -8, size: [548, 196], fixed: true, at: [0, 2], scale: 1.2 }),
    difficulty,
    battleBtn: button('green', {
      size: [240, 76],
      at: [202, -142],
      text: i18n('UI_FAST_GROUP'),
      click: 'fastGroup',
    }),
    onBattle: plate(
      'pill',
      { size: [240, 56], at: [202, -142], active: false },
      {
        icon: sprite('ui/frame/check', {
          size: [34, 34],
          at: [-90, 0],
          color: theme.progress.upper,
        }),
        label: light(24, { text: i18n('UI_ARD_GROUP'), at: [16, 0], width: 170 }),
      },
    ),
  },
);

const text = { align: 'left', wrap: true, width: 620, color: theme.text } as const;

const descView = node(
  { size, at: [size[0], 0] },
  {
    desc1Title: title(26, {
      text: i18n('UI_SUG_DESC1'),
      align: 'left',
      at: [-316, 146],
      width: 480,
    }),
    desc1: label(24, { ...text, at: [-316, 96], anchor: [0, 1] }),
    desc2Title: title(26, {
      text: i18n('UI_SUG_DESC2'),
      align: 'left',
      at: [-316, -14],
      width: 480,
    }),
    desc2: label(24, { ...text, at: [-316, -42], anchor: [0, 1] }),
    backBtn: signButton('back', { at: [290, 140], click: 'showItems' }),
  },
);

export default plate(
  'box',
  { size: [700, 392], with: PlantComb },
  {
    title: plate('chip', { size: [420, 64], at: [-126, 146] }),
    window: node({ size, with: Mask }, { itemView, descView }),
  },
);
