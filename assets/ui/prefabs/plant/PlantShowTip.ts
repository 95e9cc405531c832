/*
 * Lays out a tip with a title, a row of items and a pointer below. The pointer is 30 high and
 * hangs 24.15 out, so 5.85 of it overlaps the plate and no gap shows.
 */
import { PlantShowTipView } from '../../../../src/features/garden/plant/PlantShowTipView';
import { label, line, node, plate, screen, sprite } from '../../kit';

export default screen(
  { with: PlantShowTipView },
  {
    win: plate(
      'tip',
      { size: [300, 200] },
      {
        arrow: sprite('ui/frame/pointer', { size: [44, 30], edges: { bottom: -24.15 } }),
        titleLabel: label(26, { width: 280, height: 40, edges: { top: 14 } }),
        items: line(
          { gap: 10, height: 112, edges: { bottom: 16 } },
          { item: node({ size: [104, 112] }) },
        ),
      },
    ),
  },
);
