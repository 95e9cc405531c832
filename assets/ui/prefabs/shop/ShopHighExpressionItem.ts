/*
 * Builds a wide cell for `ShopHighExpressionItem` with a title above a row that grows from its
 * left end.
 */
import { ShopHighExpressionItem } from '../../../../src/features/market/shop/ShopHighExpressionItem';
import { label, line } from '../../kit';
import { wideCell } from '../../shopCells';

const cell = wideCell(
  { with: ShopHighExpressionItem },
  {
    title: label(26, { align: 'left', width: 380, at: [-290, 38] }),
    itemNode: line({ gap: 8, height: 76, anchor: [0, 0.5], at: [-292, -18] }),
  },
);
/**
 * Takes `desc` and `desc2` out of the cell's children; the rest, with the title and row given
 * above, stays.
 */
const { desc: _desc, desc2: _desc2, ...children } = cell.children as Record<string, object>;

export default { ...cell, children };
