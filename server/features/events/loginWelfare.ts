/*
 * Opens one reward for each day with a login and lets the player claim it plainly, doubled, or
 * first plainly and then doubled. The track keeps a state for each reward and survives the days,
 * while a separate daily mark stops a second visit from opening another one. Days without a login
 * therefore lose nothing; they only delay the next reward.
 */
import { AdEData } from '../../../assets/data/AdEData';
import { LoginRewardEData } from '../../../assets/data/LoginRewardEData';
import { LoginWelfareStae, LoginWelfareType } from '../../../src/dataEnum/LoginWelfareEnum';
import { SC12400, SC12401 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { give } from '../../rewards';

const {
  notPick: NOT_YET,
  canReceive: CLAIMABLE,
  normalReceive: CLAIMED,
  doubleReceive: DOUBLED,
} = LoginWelfareStae;
const { normal: PLAIN, double: DOUBLE } = LoginWelfareType;

const rewards = LoginRewardEData.LoginRewardLoginRewardsEData ?? {};
/**
 * The number of rows is also the last day, so the rows must be numbered from 1 without gaps.
 */
const LAST = Object.keys(rewards).length;

const trackOf = kept('loginWelfare', () => ({
  day: 0,
  states: Array.from({ length: LAST }, (): number => NOT_YET),
}));

const visitOf = keptFor('day', 'loginVisit', () => ({ isCounted: false }));

/** Each day on which the player logs in opens the next reward. */
function visit(player: Player): SC12400 {
  const track = trackOf(player);
  const visit = visitOf(player);
  // On the third login day track.day is 2: the state at index 2 becomes claimable and track.day
  // becomes 3. After the last reward nothing more is opened.
  if (!visit.isCounted && track.day < LAST) track.states[track.day++] = CLAIMABLE;
  visit.isCounted = true;
  const list = track.states.map((is_reward, i) => ({ day_id: i + 1, is_reward }));
  return SC12400.of({ day: track.day, type_id: 1, day_info: { list } });
}

/** The code that refuses the claim, or undefined. */
function faultOf(day: number, state: number | undefined, way: number): number | undefined {
  // A day outside the track has no state: day 0 looks at index -1 and is refused here.
  if (state === undefined || (way !== PLAIN && way !== DOUBLE)) return Code.NO_REWARD;
  if (state === NOT_YET) return Code.REWARD_NOT_REACHED;
  if (way === DOUBLE && !AdEData.AdLoginAdRewardsEData?.[day]) return Code.NO_REWARD;
  // A plain claim can still be followed by a double one, but nothing can follow a double one.
  return state === DOUBLED || (state === CLAIMED && way === PLAIN)
    ? Code.REWARD_CLAIMED
    : undefined;
}

/** Rewards for the days when the player logs in; a video doubles them. */
export const loginWelfare: Feature = {
  newDay: (player) => player.send(visit(player)),

  requests: {
    12400: visit,

    12401(player, { day, day_reward: way }) {
      const { states } = trackOf(player);
      const state = states[day - 1];
      const fault = faultOf(day, state, way);
      if (fault) return SC12401.of({ code: fault, day_id: day, is_reward: state ?? NOT_YET });
      const reward = rewards[day]?.reward ?? [];
      // Both ways add up to the same. For a reward of 100, doubling at once gives 200, and
      // doubling after a plain claim gives the second 100.
      const times = way === DOUBLE && state === CLAIMABLE ? 2 : 1;
      const is_reward = way === DOUBLE ? DOUBLED : CLAIMED;
      // Stored before anything is sent or given, so a repeated request meets the new state.
      states[day - 1] = is_reward;
      // Sent before the reward, whose display offers to double it.
      player.send(SC12401.of({ code: Code.DONE, day_id: day, is_reward }));
      give(
        player,
        reward.map(([item, count]) => [item, count * times]),
      );
    },
  },
};
