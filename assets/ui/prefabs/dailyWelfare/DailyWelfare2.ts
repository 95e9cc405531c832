import { DailyWelfare } from '../../../../src/features/events/dailyWelfare/DailyWelfare';
import { dailyGifts } from '../../dailyGifts';
import { node, panel } from '../../kit';

const SIZE = [688, 852] as const;

/** The same on the shop's page, in builds where videos replace money. */
export default node(
  { size: SIZE, anchor: [0.5, 1], with: DailyWelfare },
  { window: panel({ size: SIZE, at: [0, -SIZE[1] / 2] }, dailyGifts) },
);
