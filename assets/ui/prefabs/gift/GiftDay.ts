/*
 * Lays out one card with a text above, a row of rewards in the middle and a text below. The reward
 * line has no children here; RewardRow sits on it with the scales for cells and numbers.
 */
import { use } from '../../../../engine';
import { RewardRow } from '../../../../src/features/common/components/RewardRow';
import { GiftDay } from '../../../../src/features/market/gift/GiftDay';
import { label, line, node, plate } from '../../kit';
import { shine } from '../../shopCells';

/**
 * The const assertion keeps this a pair, so size[0] is the card's width, 182, for the light.
 */
const size = [182, 246] as const;

export default node(
  { size, with: GiftDay },
  {
    bg: plate('good', { size }),
    light: shine(size[0]),
    desc1: label(24, { width: 160, at: [0, 96] }),
    itemsNode: line(
      { gap: 4, height: 120, at: [0, 4], with: use(RewardRow, { cellScale: 1.15, numScale: 1.2 }) },
      {},
    ),
    desc2: label(22, { width: 162, at: [0, -94] }),
  },
);
