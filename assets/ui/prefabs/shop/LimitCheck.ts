/*
 * Builds the window of limited goods, a note above a scrolling grid.
 */
import { LimitCheckView } from '../../../../src/features/market/shop/LimitCheckView';
import { grid, i18n, label, node, scroll } from '../../kit';

/**
 * Cells of 176 fit three across exactly: 3 × 176 + 2 × 15 + 2 × 6 = 570.
 */
export default node(
  { size: [570, 570], with: LimitCheckView },
  {
    desc: label(24, { text: i18n('UI_SHOP_CHECK_DESC'), at: [0, 256], width: 540 }),
    scrollView: scroll(
      { size: [570, 500], at: [0, -32] },
      { content: grid({ width: 570, gap: 15, padding: 6 }) },
    ),
  },
);
