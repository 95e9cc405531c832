/*
 * Lays out the dialog for one fossil box: its picture, a description, the number of keys held, the
 * ways to get more, and the button that opens it. The sections are stacked in one column.
 */
import { FossilBoxView } from '../../../../src/features/garden/fossil/FossilBoxView';
import { button, column, i18n, label, line, node, pill, sprite, title } from '../../kit';
import { glint } from '../../plantPage';

/**
 * Shared by the key counter and the price on the button, so both show the same picture.
 */
const KEY = 'ui/icons/item/chestKey';

const chest = node(
  { size: [560, 236] },
  {
    rays: sprite('ui/frame/rays', { size: [300, 300], at: [0, 30], opacity: 120 }),
    icon: sprite('', { size: [170, 170], at: [0, 30] }),
    title: label(32, { width: 440, at: [0, -92] }),
  },
);

const keys = line(
  { gap: 14, height: 48 },
  {
    geneNumDesc: label(24, { text: i18n('UI_GENE_NUM_DESC') }),
    keys: pill(KEY, { size: [140, 46] }, { keyNum: title(24, { width: 70, at: [20, 0] }) }),
  },
);

/**
 * The inner column declares no entries; its caption stays above whatever is added to it.
 */
const ways = column(
  { width: 560, gap: 10 },
  {
    desc1: label(24, { text: i18n('UI_GENE_OBTAIN_DESC'), width: 560 }),
    content: column({ width: 560, gap: 10 }),
  },
);

/**
 * The glint is last, so it runs over the text and price once it is activated.
 */
const open = button(
  'green',
  { size: [280, 100], weighty: true, click: 'clickOpen' },
  {
    btnLab: title(32, { text: i18n('UI_OPEN_BOX'), at: [0, 20], width: 250 }),
    price: line(
      { gap: 8, height: 38, at: [0, -20] },
      { keyIcon: sprite(KEY, { size: [38, 38] }), costNum: title(26) },
    ),
    ready: glint({ size: [266, 80], at: [0, 4], active: false }, 5),
  },
);

/**
 * The order of these keys is the order on screen, from top to bottom.
 */
export default column(
  { width: 560, gap: 18, with: FossilBoxView },
  { chest, openDesc: label(24, { size: [540, 68] }), keys, ways, open },
);
