/*
 * Builds a free offer cell with its description, icon, price plate and remaining times, under
 * ShopFreeItemCP.
 */
import { ShopFreeItemCP } from '../../../../src/features/market/shop/ShopFreeItemCP';
import { fill, label, line, node, plate, sprite, title } from '../../kit';
import { theme } from '../../theme';

const size = [198, 236] as const;

/**
 * The button is a plain plate with no click of its own. Its content takes 34 + 8 + 120 = 162 of
 * the 174 width, so a longer time needs a smaller font.
 */
export default plate(
  'good',
  { size, with: ShopFreeItemCP },
  {
    bg: node({ size, edges: fill }),
    desc: label(21, { width: 178, at: [0, 97] }),
    icon: sprite('', { size: [98, 98], at: [0, 30] }),
    button: plate(
      'price/blue',
      { size: [174, 61], at: [0, -52] },
      {
        content: line(
          { gap: 8, height: 34 },
          {
            adIcon: sprite('ui/atlas/main/video', { size: [34, 34] }),
            time: title(26, { width: 120 }),
          },
        ),
      },
    ),
    times: label(19, { width: 186, at: [0, -98], color: theme.secondText }),
  },
);
