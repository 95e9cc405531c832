/*
 * Builds the free page of the shop from the common panel, with ShopFree set to ShopType.Free.
 */
import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { ShopFree } from '../../../../src/features/market/shop/ShopFree';
import { shopPanel } from '../../shopCells';

export default shopPanel({ with: use(ShopFree, { shopType: ShopType.Free }) });
