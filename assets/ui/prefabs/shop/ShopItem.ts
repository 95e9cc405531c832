/*
 * Builds a goods cell for `ShopItem` by extending the common `goodCell`. The extras are a bonus
 * banner, two corner tags and a cover for a locked slot; the banner and the cover start inactive.
 */
import { ShopItem } from '../../../../src/features/market/shop/ShopItem';
import { i18n, label, line, node, plate, sprite } from '../../kit';
import { cornerTag, goodCell } from '../../shopCells';

/** A slot that needs more trophies. */
const lock = sprite(
  'ui/atlas/shop/locked',
  { size: [198, 220], active: false },
  {
    lockedGood: label(21, { width: 178, at: [0, 88] }),
    icon: sprite('ui/frame/lock', { size: [72, 72], at: [0, 18] }),
    line: line(
      { gap: 5, height: 28, at: [0, -66] },
      {
        lockDesc: label(21, { width: 80 }),
        trophy: sprite('ui/icons/item/4', { size: [26, 26] }),
        lockCount: label(21, { width: 60 }),
      },
    ),
  },
);

/** The bonus for the first purchase. */
const banner = plate(
  'note',
  { size: [176, 30], edges: { bottom: 74 }, active: false },
  {
    line: line(
      { gap: 4, height: 26 },
      {
        isFirstDesc: label(19, { width: 76 }),
        isFirstIcon: sprite('', { size: [24, 24] }),
        isFirstNum: label(19, { width: 56 }),
      },
    ),
  },
);

const cell = goodCell(
  { size: [198, 220], weighty: true, with: ShopItem },
  { itemNode: node({ at: [0, 18] }), diamondBanner: banner },
);

/**
 * The cell's own children are spread first, so they stay unless a key below has the same name. The
 * lock has the cell's size, 198 by 220, and therefore covers all of it when active.
 */
export default {
  ...cell,
  children: {
    ...cell.children,
    newNode: cornerTag('tagGreen', { at: [66, 58] }, i18n('UI_GAIN_NEW')),
    tagNode: cornerTag('tagRed', { at: [58, 98], size: [84, 34] }),
    lock,
  },
};
