/*
 * Lays out one row of the union ranking: place, logo, name and number, and an amount with its
 * icon.
 */
import { UnionRankItemCP } from '../../../../src/features/people/union/UnionRankItemCP';
import { label, line, row, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * The heading is anchored on its left and the score on its right, so longer text grows from both
 * towards the middle.
 */
export default row(
  { size: [628, 116], with: UnionRankItemCP },
  {
    rankIcon: sprite('', { size: [58, 58], at: [-274, 0] }),
    rankNum: title(24, { at: [-274, 0], width: 54 }),
    logo: sprite('', { size: [84, 84], at: [-192, 0] }),
    heading: line(
      { gap: 8, height: 40, anchor: [0, 0.5], at: [-136, 0] },
      {
        unionName: label(28, { width: 230 }),
        unionNum: label(20, { width: 100, color: theme.secondText }),
      },
    ),
    score: line(
      { gap: 8, height: 36, anchor: [1, 0.5], at: [296, 0] },
      {
        assetIcon: sprite('ui/icons/item/4', { size: [34, 34] }),
        assetNum: label(24, { width: 90 }),
      },
    ),
  },
);
