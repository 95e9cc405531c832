/*
 * Sets up a shop panel whose `ShopLimit` component gets the limit shop type, and adds a timer.
 */
import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { ShopLimit } from '../../../../src/features/market/shop/ShopLimit';
import { shopPanel, timer } from '../../shopCells';

export default shopPanel(
  { with: use(ShopLimit, { shopType: ShopType.Limit }) },
  { timer: timer(164) },
);
