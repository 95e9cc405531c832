/*
 * Stacks the arena's tips in a column as wide as ArenaTipsItem.
 */
import { ArenaTipsView } from '../../../../src/features/events/arena/ArenaTipsView';
import { column, node, sprite } from '../../kit';

/**
 * The icon's offset of 38 minus half its width of 60 leaves 8 before it.
 */
export default column(
  { width: 580, with: ArenaTipsView },
  {
    content: column({ width: 580, gap: 14 }),
    /** Positioned at the end of the window's title. */
    iconNode: node(
      { active: false },
      { icon: sprite('ui/icons/activityTip/fight', { size: [60, 60], at: [38, 0] }) },
    ),
  },
);
