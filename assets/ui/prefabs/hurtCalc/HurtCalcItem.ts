/*
 * Builds one row of a damage table: a scaled empty node at the left for a portrait, then a level
 * line above a bar with its percentage.
 */
import { HurtCalcItem } from '../../../../src/features/battle/hurtCalc/HurtCalcItem';
import { label, node, progress, title } from '../../kit';

export default node(
  { size: [280, 94], with: HurtCalcItem },
  {
    rootNode: node({ at: [-98, 0], scale: 0.82 }),
    levLabel: label(22, { align: 'left', at: [-52, 22], width: 180 }),
    progressbar: progress(
      { size: [186, 36], at: [40, -16], colour: 'gold' },
      {
        txtLabel: title(20, { text: '100.00%', width: 170 }),
      },
    ),
  },
);
