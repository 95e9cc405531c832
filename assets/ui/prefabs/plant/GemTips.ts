/*
 * Shows one gem in detail: the gem, its present effect, the next one, the buttons and a closing
 * remark. GemTipsView sits on the column around them all.
 */
import { GemTipsView } from '../../../../src/features/garden/gem/GemTipsView';
import {
  button,
  column,
  i18n,
  label,
  light,
  line,
  node,
  plate,
  row,
  sprite,
  type Text,
  title,
} from '../../kit';
import { glint } from '../../plantPage';
import { theme } from '../../theme';

/**
 * The arguments become node names, so both effects share one layout yet stay distinct. The first
 * call passes no heading text; the second brings its own.
 */
const effect = (heading: string, text: string, name?: Text) =>
  row(
    { size: [540, 116] },
    {
      [heading]: label(22, { text: name ?? '', color: theme.secondText, at: [0, 32], width: 500 }),
      [text]: label(26, { size: [500, 60], at: [0, -16] }),
    },
  );

/**
 * The rays are larger than this section and start transparent.
 */
const gem = node(
  { size: [540, 272] },
  {
    light: sprite('ui/frame/rays', { size: [420, 420], at: [0, 34], opacity: 0 }),
    gemContent: node({ size: [184, 206], at: [0, 34] }),
    nameLabel: title(34, { at: [0, -104], width: 520 }),
  },
);

/**
 * The buttons take 210 + 24 + 270 = 504 of the 540. The glint on the second starts inactive.
 */
const btns = line(
  { gap: 24, height: 112 },
  {
    btn1: button('blue', { size: [210, 96], text: i18n('UI_GEM_DESC13'), click: 'sourceBtn' }),
    btn2: button(
      'green',
      { size: [270, 96], weighty: true, click: 'upgradeBtn' },
      {
        btnLabel02: title(30, { at: [0, 18], width: 240 }),
        price: line(
          { gap: 8, height: 36, at: [0, -18] },
          { moneyIcon: sprite('', { size: [36, 36] }), numLabel: title(24) },
        ),
        ready: glint({ size: [256, 76], at: [0, 4], active: false }, 5),
      },
    ),
  },
);

export default column(
  { width: 540, gap: 16, with: GemTipsView },
  {
    gem,
    now: effect('label01', 'desc01'),
    next: effect('label02', 'desc02', i18n('UI_GEM_DESC11')),
    btns,
    gemShade: plate('pill', { size: [480, 72] }, { gemShadeLabel: light(26, { width: 440 }) }),
  },
);
