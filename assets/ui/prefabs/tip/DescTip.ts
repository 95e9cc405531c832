/*
 * Builds a screen for `DescTipView` with a small plate, its text and an arrow set partly outside
 * the plate's top edge.
 */
import { DescTipView } from '../../../../src/features/common/components/DescTipView';
import { label, plate, screen, sprite } from '../../kit';

export default screen(
  { with: DescTipView },
  {
    win: plate(
      'tip',
      { size: [300, 60] },
      {
        arrow: sprite('ui/frame/pointer', { size: [44, 30], edges: { top: -24.15 } }),
        desc: label(24),
      },
    ),
  },
);
