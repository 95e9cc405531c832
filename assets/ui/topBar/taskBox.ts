import { node } from '../kit';

/** The chest of the daily tasks. */
export const taskBox = node({ size: [190, 104], edges: { right: 16, top: 0 } });
