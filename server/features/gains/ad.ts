import { AdEData } from '../../../assets/data/AdEData';
import type { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { SC10689 } from '../../../src/proto/ProtoMessages';
import { pay } from '../../assets';
import { Code } from '../../Code';
import type { Feature, PaidReward } from '../../Feature';
import type { Player } from '../../Player';

function rewardAt({ server }: Player, place: number): PaidReward | undefined {
  const rewards = server.features.map(({ videos }) => videos?.[place as AdTypeEnum]);
  return rewards.find((reward) => reward);
}

/** Rewards of videos for players who can't watch any. */
export const ad: Feature = {
  requests: {
    /** The claim carries the same information. */
    10325() {},
    /** Boxes for a video aren't offered. */
    10608() {},

    10689(player, { type }) {
      const [[, price] = [0, 0]] = AdEData.AdAdTypeEData?.[type]?.cost ?? [];
      const reward = rewardAt(player, type);
      if (!reward || !price) return SC10689.of({ code: Code.NOT_OPEN, type });
      const fault = reward.faultOf(player);
      if (fault) return SC10689.of({ code: fault, type });
      if (!pay(player, { diamond: price })) {
        return SC10689.of({ code: Code.TOO_FEW_DIAMONDS, type });
      }
      reward.give(player);
      return SC10689.of({ code: Code.BOUGHT, type });
    },
  },
};
