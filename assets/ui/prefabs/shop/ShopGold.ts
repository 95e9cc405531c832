/*
 * Builds the gold page of the shop, a common panel plus a timer, with ShopGold set to
 * ShopType.Gold.
 */
import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { ShopGold } from '../../../../src/features/market/shop/ShopGold';
import { shopPanel, timer } from '../../shopCells';

export default shopPanel(
  { with: use(ShopGold, { shopType: ShopType.Gold }) },
  { timer: timer(164) },
);
