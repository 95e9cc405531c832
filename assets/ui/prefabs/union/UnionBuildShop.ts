/*
 * Sets up the union shop for building goods: two in one row, paid in hammers, with a wallet.
 */
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { AssetVOCodeType } from '../../../../src/proto/codes';
import { unionShop } from '../../unionShop';

export default unionShop(ShopType.UnionBuild, {
  coin: AssetVOCodeType.HAMMER,
  rows: 1,
  columns: 2,
  hasWallet: true,
});
