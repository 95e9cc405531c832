/*
 * Lays out one fossil gift row with a violet buy button.
 */
import { FossilGiftItemCP } from '../../../../src/features/garden/fossil/FossilGiftItemCP';
import { button, label, row, sprite, title } from '../../kit';

const LEFT = -164;

/**
 * The description ends at -164 + 286 = 122, before the button at 137; the wider title can pass
 * above the button.
 */
export default row(
  { size: [588, 178], with: FossilGiftItemCP },
  {
    icon: sprite('', { size: [104, 104], at: [-228, 0] }),
    title: label(27, { align: 'left', width: 440, at: [LEFT, 58] }),
    desc: label(20, { align: 'left', size: [286, 104], at: [LEFT, -22] }),
    buyBtn: button(
      'violet',
      { size: [146, 76], at: [210, -30], weighty: true },
      { label: title(26, { width: 122 }) },
    ),
  },
);
