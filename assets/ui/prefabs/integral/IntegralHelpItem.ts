/*
 * Builds one line of the season help table, which reads from a tier's score to the score after the
 * reset. The stars are anchored at their left edge under the name, so a wider star picture still
 * starts at x -166.
 */
import { IntegralHelpItemCP } from '../../../../src/features/events/integral/IntegralHelpItemCP';
import { label, row, sprite, title } from '../../kit';

export default row(
  { size: [560, 104], with: IntegralHelpItemCP },
  {
    InteIcon: sprite('', { size: [78, 78], at: [-222, 0] }),
    InteDesc: title(28, { align: 'left', at: [-166, 20], width: 220 }),
    starNode: sprite('', { anchor: [0, 0.5], at: [-166, -24], scale: 0.7 }),
    trophy: sprite('ui/icons/item/4', { size: [44, 44], at: [62, 0] }),
    scoreNum: label(26, { at: [124, 0], width: 74 }),
    arrow: sprite('ui/frame/arrowRight', { size: [30, 33], at: [178, 0] }),
    resetNum: title(26, { at: [230, 0], width: 74 }),
  },
);
