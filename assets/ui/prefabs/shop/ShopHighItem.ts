/*
 * Builds a weighty wide cell for `ShopHighItem`, with its icon 256 left of the middle.
 */
import { ShopHighItem } from '../../../../src/features/market/shop/ShopHighItem';
import { sprite } from '../../kit';
import { wideCell } from '../../shopCells';

export default wideCell(
  { weighty: true, with: ShopHighItem },
  { icon: sprite('', { size: [92, 92], at: [-256, 0] }) },
);
