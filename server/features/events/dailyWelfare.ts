/*
 * Gives gold or card boxes, either after a video or on request 11305. Both ways check with faultOf
 * and then go through claim, so they share one limit and one pause for each kind. The counters are
 * kept for the day, and the client gets them again after each claim.
 */
import { AdEData } from '../../../assets/data/AdEData';
import { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { SC11304, SC11305 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Feature, PaidReward } from '../../Feature';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { give, type Rewards } from '../../rewards';

/** Seconds between claims. */
const PAUSE = 600;

/** What is claimed. */
const [GOLD, BOX] = [1, 2] as const;
type Kind = typeof GOLD | typeof BOX;

/**
 * Without the table both limits are 0, and faultOf then refuses each claim with NONE_LEFT.
 */
const { gold_times = 0, box_times = 0 } = AdEData.AdStaticEData ?? {};
const limits: Record<Kind, number> = { [GOLD]: gold_times, [BOX]: box_times };

/** How often each was claimed today, and when the next one is due. */
const todayOf = keptFor('day', 'dailyWelfare', () => ({
  [GOLD]: { times: 0, next: 0 },
  [BOX]: { times: 0, next: 0 },
}));

function stateOf(player: Player): SC11304 {
  const { [GOLD]: gold, [BOX]: box } = todayOf(player);
  return SC11304.of({
    gold_times: gold.times,
    gold_cd: gold.next,
    box_times: box.times,
    box_cd: box.next,
  });
}

const tell = (player: Player): void => player.send(stateOf(player));

function faultOf(player: Player, kind: Kind): Code | undefined {
  const { times, next } = todayOf(player)[kind];
  if (times >= limits[kind]) return Code.NONE_LEFT;
  // A claim at second 1000 sets next to 1600: 1599 is still refused, 1600 is accepted.
  return player.server.seconds < next ? Code.VIDEO_NOT_READY : undefined;
}

/**
 * The reward depends on how many claims were made today, with 1 for the first. Gold rows already
 * hold items with amounts; box rows only name items, and each of them is given once.
 */
function rewardOf(kind: Kind, time: number): Rewards {
  const { gold = [], box = [] } = AdEData.AdWelfareEData?.[time] ?? {};
  return kind === GOLD ? gold : box.map(([item = 0]) => [item, 1]);
}

function claim(player: Player, kind: Kind): void {
  const today = todayOf(player)[kind];
  // Raised before rewardOf is called, because the new count selects the row of the table.
  today.times++;
  today.next = player.server.seconds + PAUSE;
  tell(player);
  give(player, rewardOf(kind, today.times));
}

const paid = (kind: Kind): PaidReward => ({
  faultOf: (player) => faultOf(player, kind),
  give: (player) => claim(player, kind),
});

/** Gold and card boxes for videos, a limited number each day. */
export const dailyWelfare: Feature = {
  newDay: tell,

  videos: { [AdTypeEnum.FREEGIFT]: paid(GOLD), [AdTypeEnum.DAILYCARDBOX]: paid(BOX) },

  requests: {
    11304: stateOf,

    11305(player, { type }) {
      const code = type === GOLD || type === BOX ? faultOf(player, type) : Code.BAD_REQUEST;
      // The client shows nothing on a refusal, so it may have an outdated state.
      if (code) tell(player);
      else claim(player, type as Kind);
      return SC11305.of({ code: code ?? Code.DONE });
    },
  },
};
