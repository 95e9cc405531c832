/*
 * Builds the exchange page of the shop, with a timer and a notice for an empty offer that stays
 * hidden until something activates it, under ShopExchange.
 */
import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { ShopExchange } from '../../../../src/features/market/shop/ShopExchange';
import { i18n, label } from '../../kit';
import { shopPanel, timer } from '../../shopCells';
import { theme } from '../../theme';

export default shopPanel(
  { with: use(ShopExchange, { shopType: ShopType.Exchange }) },
  {
    timer: timer(164),
    none: label(24, {
      text: i18n('UI_EXCHANGE_NONE'),
      color: theme.secondText,
      size: [600, 64],
      at: [0, -104],
      active: false,
    }),
  },
);
