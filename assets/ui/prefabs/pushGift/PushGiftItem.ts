/*
 * Lays out one gift cell: an empty holder for the item, with its number and description below.
 */
import { PushGiftItemCP } from '../../../../src/features/market/pushGift/PushGiftItemCP';
import { label, node, title } from '../../kit';

export default node(
  { size: [190, 260], with: PushGiftItemCP },
  {
    holder: node({ at: [0, 42] }),
    num: title(38, { width: 190, at: [0, -54] }),
    desc: label(24, { width: 190, at: [0, -98] }),
  },
);
