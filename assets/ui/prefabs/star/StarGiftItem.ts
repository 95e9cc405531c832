/*
 * Builds a row for `StarGiftItemCP`: icon on the left, a column of texts, and the buy button with
 * its count on the right.
 */
import { StarGiftItemCP } from '../../../../src/features/market/star/StarGiftItemCP';
import { button, label, node, row, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * Left edge of the texts, 14 to the right of the icon, which ends at -178.
 */
const LEFT = -164;
/**
 * The texts end at -164 + 280 = 116, before the button's left edge at 129.
 */
const WIDTH = 280;

/**
 * The old price reaches from -164 to -74, so the discount at `LEFT + 100`, which is -64, follows
 * it with a gap of 10.
 */
export default row(
  { size: [588, 156], with: StarGiftItemCP },
  {
    infoNode: node({ size: [404, 148], at: [-84, 0] }),
    icon: sprite('', { size: [96, 96], at: [-226, 0] }),
    title: label(28, { align: 'left', width: WIDTH, at: [LEFT, 40] }),
    desc: label(20, {
      align: 'left',
      size: [WIDTH, 52],
      color: theme.secondText,
      at: [LEFT, -4],
    }),
    oprice: label(20, { align: 'left', width: 90, color: theme.secondText, at: [LEFT, -48] }),
    discount: label(20, { align: 'left', width: 120, color: theme.badge, at: [LEFT + 100, -48] }),
    times: label(20, { width: 150, at: [204, -48] }),
    buyNode: button(
      'violet',
      { size: [150, 80], at: [204, 14], weighty: true },
      { label: title(32, { width: 126 }) },
    ),
  },
);
