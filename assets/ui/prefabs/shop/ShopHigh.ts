/*
 * Sets up a shop panel whose `ShopHigh` component gets the high shop type, without extra children.
 */
import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { ShopHigh } from '../../../../src/features/market/shop/ShopHigh';
import { shopPanel } from '../../shopCells';

export default shopPanel({ with: use(ShopHigh, { shopType: ShopType.High }) });
