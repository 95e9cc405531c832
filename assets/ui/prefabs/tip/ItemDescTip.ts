/*
 * Builds a tip for `ItemDescView` as a column of wrapped text, a grid of rewards at 0.8 of their
 * size and a confirm button. The grid has no children here.
 */
import { use } from '../../../../engine';
import { ItemDescView } from '../../../../src/features/common/components/ItemDescView';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { button, column, grid, label } from '../../kit';

export default column(
  { width: 520, gap: 30, with: ItemDescView },
  {
    desc: label(26, { width: 520, wrap: true }),
    layout: grid({ width: 520, gap: 0, with: use(RewardRow, { cellScale: 0.8 }) }),
    confirmBtn: button('green', { size: [246, 90], text: '', weighty: true, click: 'confirm' }),
  },
);
