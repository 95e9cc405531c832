/*
 * Lays out the fossil gift page as one column that grows down from the top edge.
 */
import { FossilGiftView } from '../../../../src/features/garden/fossil/FossilGiftView';
import { column, node } from '../../kit';

export default node(
  { size: [588, 760], with: FossilGiftView },
  { itemNode: column({ width: 588, gap: 16, anchor: [0.5, 1], at: [0, 380] }) },
);
