/*
 * Builds the frame for `ShopLimitGroupCP`: an empty holder and a row of menu buttons with one
 * sample entry.
 */
import { ShopLimitGroupCP } from '../../../../src/features/market/shop/ShopLimitGroupCP';
import { label, line, node, plate } from '../../kit';

/**
 * The gold mark is present but fully transparent, so it shows through its opacity, not through
 * `active`.
 */
const menu = node(
  { size: [66, 56] },
  {
    ground: plate('good', { size: [54, 50] }),
    mark: plate('button/gold', { size: [58, 61], opacity: 0 }),
    label: label(26),
  },
);

/**
 * The row is anchored at its right end, at 314, half of the 628 width, so added entries extend it
 * to the left.
 */
export default node(
  { size: [628, 196], with: ShopLimitGroupCP },
  {
    holder: node(),
    menus: line({ gap: 0, height: 56, anchor: [1, 0.5], at: [314, 70] }, { menuNode: menu }),
  },
);
