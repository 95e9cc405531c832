/*
 * Places two reward nodes side by side over a score badge.
 */
import { IntegralItemCP } from '../../../../src/features/events/integral/IntegralItemCP';
import { node, plate, title } from '../../kit';

/**
 * Shared, so that both rewards keep the same size.
 */
const scale = 0.7;

export default node(
  { size: [320, 190], with: IntegralItemCP },
  {
    genItem: node({ at: [-82, 22], scale }),
    vipItem: node({ at: [82, 22], scale }),
    mark: plate('badge', { size: [110, 40], at: [0, -70] }, { score: title(26, { width: 96 }) }),
  },
);
