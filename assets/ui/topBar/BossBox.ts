import { node } from '../kit';

/** The season's medals. */
export const BossBox = node({ size: [190, 104], at: [0, 0] });
