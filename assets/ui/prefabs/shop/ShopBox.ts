/*
 * Builds the box page of the shop from the common panel, with ShopBox set to ShopType.Box.
 */
import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { ShopBox } from '../../../../src/features/market/shop/ShopBox';
import { shopPanel } from '../../shopCells';

export default shopPanel({ with: use(ShopBox, { shopType: ShopType.Box }) });
