/*
 * Builds a shop cell for a box, with the advert countdown pinned 10 above its bottom edge, under
 * ShopBoxItem.
 */
import { ShopBoxItem } from '../../../../src/features/market/shop/ShopBoxItem';
import { label, sprite } from '../../kit';
import { goodCell } from '../../shopCells';
import { theme } from '../../theme';

export default goodCell(
  { size: [198, 246], foot: 34, with: ShopBoxItem },
  {
    icon: sprite('', { size: [98, 98], at: [0, 34] }),
    adCountdown: label(19, { width: 186, color: theme.secondText, edges: { bottom: 10 } }),
  },
);
