import type { Data } from '../../src/dataEnum/tables';

/** The item and count for each of the 14 days. The last day of a week is the big one. */
const rewards: [item: number, count: number][] = [
  [2, 500],
  [1, 20],
  [10201, 10],
  [2, 1000],
  [20, 50],
  [1, 50],
  [10801, 5],
  [2, 2000],
  [3, 20],
  [1, 60],
  [11801, 20],
  [2, 3000],
  [1, 100],
  [13401, 1],
];

export const LoginRewardEData: Data<'LoginRewardEData'> = {
  LoginRewardLoginRewardsEData: Object.fromEntries(
    rewards.map((reward, i) => {
      const day = i + 1;
      return [day, { id: day, type: 1, reward: [reward], bg: day % 7 === 0 ? 3 : 1 }];
    }),
  ),
};
