/*
 * Builds a small cell for `ShopSubItem`: an icon on a plate with a number over its lower edge, and
 * a larger `emoji` picture that starts inactive.
 */
import { ShopSubItem } from '../../../../src/features/market/shop/ShopSubItem';
import { node, plate, sprite, title } from '../../kit';

export default node(
  { size: [92, 104], with: ShopSubItem },
  {
    itemNode: node(
      {},
      { bg: plate('cell', { size: [92, 97] }), icon: sprite('', { size: [64, 64], at: [0, 3] }) },
    ),
    num: title(26, { width: 100, at: [0, -38] }),
    emoji: sprite('', { size: [72, 72], active: false }),
  },
);
