/*
 * Lays out one tab with a gold mark behind its title. The tick and the badge share the corner at
 * 44, 28 and both start hidden, so showing both would put the badge over the tick.
 */
import { GrowthFundMenuCP } from '../../../../src/features/events/growthFund/GrowthFundMenuCP';
import { badge, plate, sprite, title } from '../../kit';

const size = [110, 72] as const;

export default plate(
  'chip',
  { size, with: GrowthFundMenuCP },
  {
    mark: plate('button/gold', { size: [110, 79], active: false }),
    desc: title(24, { width: 96 }),
    tick: sprite('ui/atlas/season/tick', { size: [30, 30], at: [44, 28], active: false }),
    red: badge('1', { at: [44, 28], active: false }),
  },
);
