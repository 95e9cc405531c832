/*
 * Builds the tables for friends and rankings. The season's reward tiers are written compactly as
 * tuples and unfolded into rows with ids from 1, in the order of the list.
 */
import type { Data, Row } from '../../src/dataEnum/tables';
import { numbered } from './curve';

type Tier = Row<'RankEData', 'RankRankRewardEData'>;

const [DIAMOND, GOLD, GOLD_KEY] = [1, 2, 21] as const;

/** For a season's best teams: places, diamonds, gold and gold keys. */
const tiers = [
  [1, 1, 300, 5000, 3],
  [2, 3, 200, 3000, 2],
  [4, 10, 120, 2000, 1],
  [11, 50, 60, 1000, 1],
  [51, 200, 30, 500, 0],
] as const;

export const FriendEData: Data<'FriendEData'> = { FriendStaticEData: { send_max_times: 5 } };

export const RankEData: Data<'RankEData'> = {
  RankEData: numbered(1, 5, () => ({ page_size: 20 })),
  RankRankRewardEData: Object.fromEntries(
    tiers.map(([first, last, diamonds, gold, keys], i): [number, Tier] => {
      const reward: Tier['reward'] = [
        [DIAMOND, diamonds],
        [GOLD, gold],
        [GOLD_KEY, keys],
      ];
      // Items with a count of 0 are dropped: places 51 to 200 get 30 diamonds and 500 gold, but no
      // key entry.
      return [
        i + 1,
        { id: i + 1, rank: [first, last], reward: reward.filter(([, count]) => count > 0) },
      ];
    }),
  ),
};
