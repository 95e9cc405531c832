import { GrowthFundMenuCP } from '../../../../src/features/events/growthFund/GrowthFundMenuCP';
import { badge, plate, title } from '../../kit';

const size = [132, 66] as const;

export default plate(
  'chip',
  { size, with: GrowthFundMenuCP },
  {
    mark: plate('button/gold', { size: [132, 73], active: false }),
    desc: title(24, { width: 112 }),
    red: badge('1', { at: [56, 26], active: false }),
  },
);
