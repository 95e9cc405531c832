/*
 * Lays out one row for a fossil box, with two lines of conditions and a button.
 */
import { FossilBoxItemCP } from '../../../../src/features/garden/fossil/FossilBoxItemCP';
import { button, i18n, label, row, sprite, title } from '../../kit';

/**
 * The picture's right edge is at -228 + 52 = -176, so the texts start 12 after it.
 */
const LEFT = -164;
/**
 * At 288 wide a condition ends at 124, before the button's left edge at 210 - 73 = 137.
 */
const condition = (y: number) => label(22, { align: 'left', at: [LEFT, y], width: 288 });

export default row(
  { size: [588, 178], with: FossilBoxItemCP },
  {
    boxIcon: sprite('', { size: [104, 104], at: [-228, 0] }),
    nameLab: label(27, { align: 'left', width: 440, at: [LEFT, 58] }),
    descTitle: label(20, {
      text: i18n('UI_FOSSIL_BOX_OPEN_TITLE'),
      align: 'left',
      at: [LEFT, 22],
      width: 280,
    }),
    desc1: condition(-14),
    desc2: condition(-48),
    goToBtn: button(
      'green',
      { size: [146, 76], at: [210, -30] },
      { label: title(26, { width: 122 }) },
    ),
  },
);
