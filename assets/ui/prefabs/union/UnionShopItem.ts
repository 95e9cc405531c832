/*
 * Fills the shared goods cell, which brings its own name, price and sold-out mark.
 */
import { UnionShopItemCP } from '../../../../src/features/people/union/UnionShopItemCP';
import { label, node } from '../../kit';
import { cornerTag, goodCell } from '../../shopCells';
import { theme } from '../../theme';

/**
 * The price ends at 8 + 61 = 69 from the bottom, so the limit at 72 just clears it.
 */
export default goodCell(
  { size: [198, 246], foot: 8, with: UnionShopItemCP },
  {
    itemNode: node({ at: [0, 32] }),
    tag: cornerTag('tagRed', { at: [62, 72] }),
    limitDesc: label(19, { width: 180, edges: { bottom: 72 }, color: theme.secondText }),
  },
);
