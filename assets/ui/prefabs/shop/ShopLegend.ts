/*
 * Sets up a shop panel whose `ShopLegend` component gets the legend shop type, and adds a timer.
 */
import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { ShopLegend } from '../../../../src/features/market/shop/ShopLegend';
import { shopPanel, timer } from '../../shopCells';

export default shopPanel(
  { with: use(ShopLegend, { shopType: ShopType.Legend }) },
  { timer: timer(164) },
);
