/*
 * Lays out the page of collected items, a column hung from the top edge at 760 / 2 = 380.
 */
import { FossilGiftConditionView } from '../../../../src/features/garden/fossil/FossilGiftConditionView';
import { column, node } from '../../kit';

export default node(
  { size: [588, 760], with: FossilGiftConditionView },
  { collectedItems: column({ width: 588, gap: 16, anchor: [0.5, 1], at: [0, 380] }) },
);
