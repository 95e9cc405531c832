/*
 * Counts a player's deeds towards targets that are spread over the first days, and pays for
 * targets, whole days and the end of all days. Only totals and claims are stored in the fund; each
 * status is worked out from them when it is needed. A deed passes through count, which raises the
 * totals and reports the targets it moved. Claims build on each other: reached targets make a day
 * ready, and claimed days make the big reward ready.
 */
import {
  type Aim,
  bigReward,
  DAYS,
  dayReward,
  GrowthFundEData,
  targets,
} from '../../../assets/data/growthFund';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { MatchType } from '../../../src/proto/codes';
import {
  SC11500,
  SC11501,
  SC11502,
  SC11503,
  SC11504,
  SC11505,
  SC11506,
} from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import { type Deed, isVictory } from '../../deeds';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { isVip } from '../../privileges';
import { give, listed } from '../../rewards';
import { isOpen } from '../../unlocks';
import { sendUnclaimed } from './unclaimed';

/** The numbers used by the client. */
enum Status {
  NOT_REACHED = 0,
  READY = 1,
  CLAIMED = 2,
}
const BIG = 1;
const ids = [...targets.keys()];
/**
 * An unknown day has an empty list of targets.
 */
const idsOf = (day: number) => ids.filter((id) => targets.get(id)?.day === day);

const fundOf = kept('growthFund', ({ server }) => ({
  /** The server's day on which the account was created. */
  first: server.day,
  done: new Map<Aim, number>(),
  claimed: new Set<number>(),
  claimedByVip: new Set<number>(),
  /** Days whose own reward has been claimed. */
  days: new Set<number>(),
  hasBig: false,
}));

/** A clock that was once ahead must not delay anybody. */
function dayOf(player: Player): number {
  // An account from day 10 is on its day 3 when the server is at day 12. If the server's day is
  // ever below first, first is lowered for good, so the result is at least 1. It stops rising at
  // DAYS.
  const fund = fundOf(player);
  fund.first = Math.min(fund.first, player.server.day);
  return Math.min(player.server.day - fund.first + 1, DAYS);
}

function isDayOpen(player: Player, day: number): boolean {
  // Each condition is a pair whose second number is compared with the player's best trophies. A
  // day without a row in the table stays closed.
  const conditions = GrowthFundEData.GrowthFundEData?.[day]?.open_cond;
  const { max_score } = player.assets;
  return day <= dayOf(player) && !!conditions?.every(([, score]) => max_score >= score);
}

/**
 * Trophies are not counted in done: the best score is read directly, so trophies won before the
 * fund was used count as well.
 */
const amountOf = (player: Player, aim: Aim): number =>
  aim === 'trophies' ? player.assets.max_score : (fundOf(player).done.get(aim) ?? 0);

const isReached = (player: Player, id: number): boolean => {
  const target = targets.get(id);
  return !!target && amountOf(player, target.aim) >= target.amount;
};

/** A closed lane never counts as ready: its red point could not be cleared. */
function laneOf(
  player: Player,
  id: number,
  claimed: ReadonlySet<number>,
  isLaneOpen = true,
): Status {
  // Checked first, so a claimed target stays claimed even when the lane is closed.
  if (claimed.has(id)) return Status.CLAIMED;
  return isLaneOpen && isReached(player, id) ? Status.READY : Status.NOT_REACHED;
}

function statesOf(player: Player, id: number) {
  const { claimed, claimedByVip } = fundOf(player);
  // An unknown id gets the amount 0 and so shows no progress. For known ones the progress is
  // capped: 7 battles towards a target of 5 are shown as 5.
  const { aim = 'battles', amount = 0 } = targets.get(id) ?? {};
  return {
    id,
    cur_proc: Math.min(amountOf(player, aim), amount),
    status: laneOf(player, id, claimed),
    vip_status: laneOf(player, id, claimedByVip, isVip(player)),
  };
}

function statusOfDay(player: Player, day: number): Status {
  if (fundOf(player).days.has(day)) return Status.CLAIMED;
  // The targets only have to be reached, not claimed.
  return idsOf(day).every((id) => isReached(player, id)) ? Status.READY : Status.NOT_REACHED;
}

function statusOfBig(player: Player): Status {
  const { days, hasBig } = fundOf(player);
  if (hasBig) return Status.CLAIMED;
  // Counts the days whose own reward was claimed; a day that is merely ready doesn't help yet.
  return days.size >= DAYS ? Status.READY : Status.NOT_REACHED;
}

/** Never a refusal, which would appear as a message at each login while the feature is closed. */
function whole(player: Player): SC11500 {
  const status = statusOfBig(player);
  const cur_proc = fundOf(player).days.size;
  return SC11500.of({
    code: Code.DONE,
    day: dayOf(player),
    big: [{ id: BIG, cur_proc, max_proc: DAYS, status, item: listed(bigReward) }],
    growth_fund: Array.from({ length: DAYS }, (_, i) => i + 1).map((day) => ({
      day,
      status: statusOfDay(player, day),
      item: listed(dayReward),
      target: idsOf(day).map((id) => {
        // Both lanes offer the same reward, which is why claim can simply multiply it.
        const { amount = 0, reward = [] } = targets.get(id) ?? {};
        const item = listed(reward);
        return { ...statesOf(player, id), max_proc: amount, item, vip_item: item };
      }),
    })),
  });
}

/** The targets that a deed counts towards. */
function aimsOf(deed: Deed): readonly (readonly [aim: Aim, amount: number])[] {
  if (deed.kind === 'chest') return [['chests', 1]];
  if (deed.kind === 'plantLevel') return [['upgrades', 1]];
  // Worthless battles move no totals.
  if (deed.kind !== 'battle' || deed.isWorthless) return [];
  const isCoop = deed.type === MatchType.BATTLE_TYPE_COORDINATION;
  return [
    ['battles', 1],
    ['wins', isVictory(deed) ? 1 : 0],
    ['coop', isCoop ? 1 : 0],
    ['bosses', deed.bosses],
  ];
}

/** The client is told about unclaimed targets of the days that have begun. */
function count(player: Player, deed: Deed): void {
  const { done, claimed } = fundOf(player);
  const aims = new Map(aimsOf(deed));
  // Any battle may have brought trophies.
  const isBattle = deed.kind === 'battle';
  // A worthless battle has no aims but goes on, for the sake of the trophy targets.
  if (aims.size === 0 && !isBattle) return;
  for (const [aim, amount] of aims) done.set(aim, (done.get(aim) ?? 0) + amount);
  const days = new Set<number>();
  for (const [id, { aim, day }] of targets) {
    // An amount of 0 doesn't move a target: a lost battle reports the targets for battles but not
    // those for wins.
    const moves = aims.get(aim) || (aim === 'trophies' && isBattle);
    if (!moves || claimed.has(id) || day > dayOf(player)) continue;
    player.send(SC11503.of(statesOf(player, id)));
    days.add(day);
  }
  // Sent after the targets and once per day, even if several targets of that day have moved.
  for (const day of days) player.send(SC11504.of({ day, status: statusOfDay(player, day) }));
}

/** A single claim covers the normal lane and, for VIPs, theirs. */
function claim(player: Player, id: number): Code {
  const fund = fundOf(player);
  const target = targets.get(id);
  if (!isOpen(player, CliModIndex.GROWTH_FUND)) return Code.NOT_OPEN;
  if (!target) return Code.NO_REWARD;
  if (!isDayOpen(player, target.day)) return Code.DAY_NOT_OPEN;
  if (!isReached(player, id)) return Code.REWARD_NOT_REACHED;
  // Each lane remembers its own claims. A VIP who has claimed nothing gets a reward of 50 as 100;
  // one who claimed the normal lane before becoming a VIP gets the other 50 now.
  const lanes = [fund.claimed, ...(isVip(player) ? [fund.claimedByVip] : [])];
  const open = lanes.filter((claimed) => !claimed.has(id));
  if (open.length === 0) return Code.REWARD_CLAIMED;
  // Marked before the state is sent, so that the message already shows the lanes as claimed.
  for (const claimed of open) claimed.add(id);
  player.send(SC11503.of(statesOf(player, id)));
  give(
    player,
    target.reward.map(([item, num]) => [item, num * open.length]),
  );
  return Code.DONE;
}

/** Unclaimed rewards of the lane are sent by mail. */
function closeVipLane(player: Player): void {
  const { claimedByVip } = fundOf(player);
  // Takes only what could have been claimed at this moment. Targets that are not reached, or whose
  // day is still closed, stay unmarked and can be claimed with a later card.
  const left = [...targets].filter(
    ([id, { day }]) => !claimedByVip.has(id) && isReached(player, id) && isDayOpen(player, day),
  );
  // Marked as claimed because the mail now carries these rewards; a new card must not pay them
  // again.
  for (const [id] of left) claimedByVip.add(id);
  const rewards = left.flatMap(([, { reward }]) => reward);
  sendUnclaimed(player, { ch: '成长目标', en: 'Goals' }, rewards, 'vipCard');
}

function claimDay(player: Player, day: number): Code {
  if (!isOpen(player, CliModIndex.GROWTH_FUND)) return Code.NOT_OPEN;
  // Also refuses unknown days. This matters because statusOfDay would call a day without targets
  // ready.
  if (!isDayOpen(player, day)) return Code.DAY_NOT_OPEN;
  const status = statusOfDay(player, day);
  if (status !== Status.READY) {
    return status === Status.CLAIMED ? Code.REWARD_CLAIMED : Code.REWARD_NOT_REACHED;
  }
  // Must come before the full state is built, which counts this day towards the big reward.
  fundOf(player).days.add(day);
  player.send(SC11504.of({ day, status: Status.CLAIMED }));
  // Only the full state includes the progress of the big reward.
  player.send(whole(player));
  give(player, dayReward);
  return Code.DONE;
}

function claimBig(player: Player, id: number): Code {
  if (!isOpen(player, CliModIndex.GROWTH_FUND)) return Code.NOT_OPEN;
  if (id !== BIG) return Code.NO_REWARD;
  const status = statusOfBig(player);
  if (status !== Status.READY) {
    return status === Status.CLAIMED ? Code.REWARD_CLAIMED : Code.REWARD_NOT_REACHED;
  }
  // Set before the reward is given; from then on statusOfBig returns CLAIMED.
  fundOf(player).hasBig = true;
  player.send(SC11506.of({ id, status: Status.CLAIMED }));
  give(player, bigReward);
  return Code.DONE;
}

/** Targets for a player's first days. */
export const growthFund: Feature = {
  hears(player, deed) {
    count(player, deed);
    // The VIP lane opens and closes with the card.
    if (deed.kind !== 'card' || deed.card !== 'vip') return;
    // Closing comes before the full state, so that the client sees the mailed rewards as claimed.
    if (!deed.begins) closeVipLane(player);
    player.send(whole(player));
  },
  newDay: (player) => player.send(whole(player)),

  requests: {
    11500: whole,
    11501: (player, { id }) => SC11501.of({ id, code: claim(player, id) }),
    11502: (player, { day }) => SC11502.of({ day, code: claimDay(player, day) }),
    11505: (player, { id }) => SC11505.of({ id, code: claimBig(player, id) }),
  },
};
