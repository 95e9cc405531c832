import { AdEData } from '../../../assets/data/AdEData';
import { SC10689 } from '../../../src/proto/ProtoMessages';
import { pay } from '../../assets';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';

interface PaidReward {
  /** Whether the player can have it now. */
  isDue(player: Player): boolean;
  give(player: Player): void;
}

/** What a place gives that is paid for instead of its video, by `AdTypeEnum`. Features put theirs in. */
export const paidRewards = new Map<number, PaidReward>();

/** Rewards of videos for players who can't watch any. */
export const videos: Feature = {
  requests: {
    10689(player, { type }) {
      const [[, price] = [0, 0]] = AdEData.AdAdTypeEData?.[type]?.cost ?? [];
      const reward = paidRewards.get(type);
      if (!reward || !price) return SC10689.of({ code: Code.NOT_OPEN, type });
      if (!reward.isDue(player)) return SC10689.of({ code: Code.VIDEO_NOT_READY, type });
      if (!pay(player, { diamond: price })) {
        return SC10689.of({ code: Code.TOO_FEW_DIAMONDS, type });
      }
      reward.give(player);
      return SC10689.of({ code: Code.BOUGHT, type });
    },
  },
};
