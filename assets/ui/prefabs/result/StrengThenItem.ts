/*
 * Lays out one row of advice on growing stronger, with an icon, a text starting at x -186 and an
 * arrow, under StrengThenItemCP.
 */
import { StrengThenItemCP } from '../../../../src/features/battle/result/StrengThenItemCP';
import { label, row, sprite } from '../../kit';

export default row(
  { size: [572, 86], with: StrengThenItemCP },
  {
    icon: sprite('', { size: [60, 60], at: [-236, 0] }),
    decs: label(26, { align: 'left', size: [396, 72], at: [-186, 0] }),
    // The whole row takes the tap.
    goBtn: sprite('ui/frame/arrowRight', { size: [44, 44], at: [240, 0] }),
  },
);
