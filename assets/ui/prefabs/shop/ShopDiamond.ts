/*
 * Builds the diamond page of the shop from the common panel, with ShopDiamond set to
 * ShopType.Diamond and a charging note pinned 26 above the bottom edge.
 */
import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { ShopDiamond } from '../../../../src/features/market/shop/ShopDiamond';
import { i18n, label } from '../../kit';
import { shopPanel } from '../../shopCells';
import { theme } from '../../theme';

export default shopPanel(
  { with: use(ShopDiamond, { shopType: ShopType.Diamond }) },
  {
    tip: label(20, {
      text: i18n('UI_SHOP_CHARGE_TIP'),
      color: theme.secondText,
      width: 620,
      edges: { bottom: 26 },
    }),
  },
);
