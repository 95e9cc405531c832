import { AdEData } from '../../assets/data/AdEData';
import { SC10689 } from '../../src/proto/ProtoMessages';
import { pay } from '../assets';
import type { Feature } from '../Feature';
import type { Player } from '../Player';

/** What a place gives that is paid for instead of its video, by `AdTypeEnum`. Features put theirs in. */
export const paidRewards = new Map<number, (player: Player) => void>();

/** Rewards of videos for players who can't watch any. */
export const videos: Feature = {
  requests: {
    10689(player, { type }) {
      const [[, price] = [0, 0]] = AdEData.AdAdTypeEData?.[type]?.cost ?? [];
      const give = paidRewards.get(type);
      if (!give || !price) return SC10689.of({ code: 1016, type });
      if (!pay(player, { diamond: price })) return SC10689.of({ code: 1056, type });
      give(player);
      return SC10689.of({ code: 1027, type });
    },
  },
};
