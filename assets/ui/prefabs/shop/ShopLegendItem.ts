/*
 * Builds a weighty wide cell for `ShopLegendItem`, with an empty item holder on the left and an
 * inactive help sign.
 */
import { ShopLegendItem } from '../../../../src/features/market/shop/ShopLegendItem';
import { node } from '../../kit';
import { helpSign, wideCell } from '../../shopCells';

export default wideCell(
  { weighty: true, with: ShopLegendItem },
  {
    itemNode: node({ at: [-256, 3], scale: 0.94 }),
    helpNode: helpSign({ at: [92, 26], active: false }),
  },
);
