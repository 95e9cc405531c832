/*
 * Lays out an offer for `ShopLimitItem` as a heading above a wide card. The card holds two goods
 * with a plus sign between them, then the saving, then the price. The goods' nodes are empty here,
 * and the sold-out plate and the help sign start inactive.
 */
import { below, Mask, use } from '../../../../engine';
import { ShopLimitItem } from '../../../../src/features/market/shop/ShopLimitItem';
import { LightSweep } from '../../../../src/ui/components/LightSweep';
import { column, i18n, label, line, node, plate, sprite, title } from '../../kit';
import { helpSign, priceTag } from '../../shopCells';
import { theme } from '../../theme';

/**
 * Height of the card's middle, set below the node's own middle to leave room for the heading. The
 * card is 132 high and so spans -96 to 36, inside the node's -98 to 98, while the heading sits at
 * 74. Everything on the card is placed by this constant and moves with it.
 */
const MIDDLE = -30;

/** The single prices of the same goods, struck out, and the saving. */
const saved = node(
  { at: [36, MIDDLE] },
  {
    singly: line(
      { gap: 8, height: 32, at: [0, 24] },
      {
        label: label(22, { text: i18n('UI_SHOP_SINGLY') }),
        old: node(
          { size: [64, 32] },
          {
            oldPrice: label(26, { width: 64 }),
            stroke: plate('plain', { size: [62, 3], color: theme.badge }),
          },
        ),
      },
    ),
    tag: plate(
      'tagRed',
      { size: [128, 40], at: [0, -20] },
      { discount: title(23, { width: 112 }) },
    ),
  },
);

/**
 * The mask is 616 by 120, which is 6 less than the card on each side, so the long tilted ray is
 * cut off before the card's border. `below('ray')` finds the ray by its key, so both names must
 * change together.
 */
export default node(
  { size: [628, 196], weighty: true, with: ShopLimitItem },
  {
    names: column(
      { gap: 2, width: 300, at: [-160, 74] },
      {
        name: line(
          { gap: 12, height: 30, anchor: [0, 0.5], at: [-150, 0] },
          {
            desc: title(28, { align: 'left', width: 220 }),
            limit: label(20, { align: 'left', width: 190, color: theme.secondText }),
          },
        ),
        more: label(20, {
          align: 'left',
          width: 300,
          color: theme.secondText,
          at: [-150, 0],
        }),
      },
    ),
    bg: sprite('', { size: [628, 132], at: [0, MIDDLE] }),
    out: plate('goodOut', { size: [628, 132], at: [0, MIDDLE], active: false }),
    flash: node(
      { size: [616, 120], at: [0, MIDDLE], with: Mask },
      {
        flashShader: node(
          { with: use(LightSweep, { speed: 6, moveNode: below('ray') }) },
          { ray: sprite('ui/frame/light', { size: [60, 260], angle: 45, opacity: 110 }) },
        ),
      },
    ),
    item1: node({ at: [-250, MIDDLE] }),
    addNode: label(34, { text: '+', color: theme.secondText, at: [-182, MIDDLE] }),
    item2: node({ at: [-114, MIDDLE] }),
    boxInfo: helpSign({ at: [-290, MIDDLE + 40], active: false }),
    saved,
    price: priceTag({ size: [176, 82], at: [212, MIDDLE] }, 36),
  },
);
