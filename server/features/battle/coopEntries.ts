import { AdEData } from '../../../assets/data/AdEData';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import { SC10605, SC10606, SC10607 } from '../../../src/proto/ProtoMessages';
import { gain, pay } from '../../assets';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { isOpen } from '../../unlocks';

const settings = AdEData.AdStaticEData;
/** How many entries videos can bring per day. */
const MOST_VIDEOS = 5;
const COOP = MatchType.BATTLE_TYPE_COORDINATION;

const isFull = ({ assets }: Player) => assets.co_times >= assets.co_max;

/** Adds entries, up to the maximum. */
function addEntries(player: Player, count: number): void {
  const { co_times, co_max } = player.assets;
  gain(player, { co_times: Math.min(count, co_max - co_times) });
}

/** The entries are refilled every midnight, even while the player is away. */
const todayOf = keptFor(
  'day',
  'coopEntries',
  () => ({ videos: 0 }),
  (player) => {
    if (!isFull(player)) addEntries(player, player.assets.co_max);
  },
);

/** When the entries are refilled; 0 while there are any. */
const refillOf = ({ assets, server }: Player): SC10607 =>
  SC10607.of({ timestamp: String(assets.co_times > 0 ? 0 : server.midnight) });

/** Co-op battles, limited to a number of entries a day. */
export const coopEntries: Feature = {
  enter: (player) => void todayOf(player),

  newDay: (player) => void todayOf(player),

  fights: {
    [COOP]: {
      faultOf(player) {
        if (!isOpen(player, CliModIndex.TEAM)) return Code.NOT_OPEN;
        return player.assets.co_times < 1 ? Code.NO_COOP_ENTRY : undefined;
      },
      begin(player) {
        pay(player, { co_times: 1 });
        // The client asks only once when the entries refill, so it is told when the last one is
        // used.
        if (player.assets.co_times < 1) player.send(refillOf(player));
      },
      giveBack: (player) => addEntries(player, 1),
    },
  },

  requests: {
    10605(player) {
      const [count, price] = settings?.support_time_price ?? [0, 0];
      if (isFull(player)) return SC10605.of({ code: Code.FAILED });
      if (!pay(player, { diamond: price })) return SC10605.of({ code: Code.TOO_FEW_DIAMONDS });
      addEntries(player, count);
      return SC10605.of({ code: Code.BOUGHT });
    },

    /** Videos are only for players with few entries left. */
    10606(player) {
      const { addtimes = 0, support_times: few = 0 } = settings ?? {};
      if (player.assets.co_times > few) return SC10606.of({ code: Code.FAILED });
      const today = todayOf(player);
      if (today.videos >= MOST_VIDEOS) return SC10606.of({ code: Code.NO_VIDEOS_LEFT });
      today.videos++;
      addEntries(player, addtimes);
      return SC10606.of({ code: Code.CLAIMED });
    },

    10607: refillOf,
  },
};
