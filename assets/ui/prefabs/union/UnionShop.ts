/*
 * Sets up the shared union shop for the union's own goods, priced in union coins, with a text at
 * its foot.
 */
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../../src/proto/codes';
import { label } from '../../kit';
import { theme } from '../../theme';
import { unionShop } from '../../unionShop';

export default unionShop(ShopType.Union, {
  coin: AssetVOCodeType.UNION_COIN,
  rows: 2,
  foot: label(21, { width: 560, color: theme.secondText }),
});
