/*
 * Builds an exchange cell whose itemNode is an empty holder, raised 18 above centre.
 */
import { ShopExchangeItemCP } from '../../../../src/features/market/shop/ShopExchangeItemCP';
import { node } from '../../kit';
import { goodCell } from '../../shopCells';

export default goodCell(
  { size: [198, 220], with: ShopExchangeItemCP },
  { itemNode: node({ at: [0, 18] }) },
);
