/*
 * Lays out a row with a picture, a text and an arrow, driven by the StrengThenItemCP component
 * from the battle results.
 */
import { StrengThenItemCP } from '../../../../src/features/battle/result/StrengThenItemCP';
import { label, row, sprite } from '../../kit';

export default row(
  { size: [560, 84], with: StrengThenItemCP },
  {
    icon: sprite('', { size: [56, 56], at: [-232, 0] }),
    decs: label(24, { align: 'left', size: [350, 68], at: [-186, 0] }),
    // The whole row takes the tap.
    goBtn: sprite('ui/frame/arrowRight', { size: [44, 44], at: [236, 0] }),
  },
);
