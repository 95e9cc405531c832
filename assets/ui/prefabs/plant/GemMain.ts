/*
 * Stacks the gem page: the total level, a gift button, the ways to obtain gems and a library of
 * nine places. The library has a view of its own, nested in the column that MainGemView drives.
 */
import { MainGemLibrayView } from '../../../../src/features/garden/gem/MainGemLibrayView';
import { MainGemView } from '../../../../src/features/garden/gem/MainGemView';
import {
  button,
  column,
  grid,
  i18n,
  label,
  line,
  node,
  plate,
  row,
  sprite,
  title,
} from '../../kit';

/**
 * The names run from gemBase1 to gemBase9, one ahead of the index. Three places take 3 * 184 + 2 *
 * 16 = 584 of the grid's 588, which gives three rows of three.
 */
const slots = Array.from({ length: 9 }, (_, i) => ({
  name: `gemBase${i + 1}`,
  ...node({ size: [184, 206] }),
}));

const total = row(
  { size: [588, 128] },
  {
    icon: sprite('ui/atlas/gem/gem4', { size: [84, 84], at: [-230, 0] }),
    descLabel: label(24, { text: i18n('UI_GEM_DESC1'), align: 'left', at: [-172, 28], width: 230 }),
    levelLabel: title(44, { align: 'left', at: [-172, -20], width: 200 }),
    btnNode: button('blue', {
      size: [200, 80],
      at: [172, 0],
      text: i18n('UI_GEM_DESC8'),
      click: 'openInfo',
    }),
  },
);

/**
 * The line holds a single skipNode; at 230 plus a gap of 12, two such chips fit into the width.
 */
const sources = column(
  { width: 588, gap: 8 },
  {
    desc1Label: label(24, { text: i18n('UI_GEM_DESC3'), width: 588 }),
    layout: line(
      { gap: 12, height: 66 },
      { skipNode: plate('chip', { size: [230, 66] }, { label: title(24, { width: 206 }) }) },
    ),
  },
);

export default column(
  { width: 588, gap: 18, with: MainGemView },
  {
    total,
    giftBtn: button('gold', {
      size: [260, 80],
      text: i18n('UI_GEM_GIFT_BTN'),
      click: 'giftBtnEvent',
    }),
    sources,
    librayNode: column(
      { width: 588, gap: 12, with: MainGemLibrayView },
      {
        desc: label(24, { text: i18n('UI_GEM_DESC5'), width: 588 }),
        content: grid({ width: 588, gap: 16 }, slots),
      },
    ),
  },
);
