import { AdEData } from '../../../assets/data/AdEData';
import { LoginRewardEData } from '../../../assets/data/LoginRewardEData';
import { LoginWelfareStae, LoginWelfareType } from '../../../src/dataEnum/LoginWelfareEnum';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { SC12400, SC12401 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { give } from '../../rewards';

const {
  notPick: NOT_YET,
  canReceive: CLAIMABLE,
  normalReceive: CLAIMED,
  doubleReceive: DOUBLED,
} = LoginWelfareStae;
const { normal: PLAIN, double: DOUBLE } = LoginWelfareType;

const rewards = LoginRewardEData.LoginRewardLoginRewardsEData ?? {};
const LAST = Object.keys(rewards).length;

const trackOf = kept('loginWelfare', (player) => {
  const states = Array.from({ length: LAST }, (_, i) => (i === 0 ? CLAIMABLE : NOT_YET) as number);
  return { day: 1, seen: player.server.day, states };
});

/** Each day on which the player comes by opens the next reward. */
function visit(player: Player) {
  const track = trackOf(player);
  const { day: today } = player.server;
  if (today > track.seen && track.day < LAST) track.states[track.day++] = CLAIMABLE;
  track.seen = today;
  return track;
}

/** The code that refuses the claim, or nothing. */
function faultOf(day: number, state: number | undefined, way: number): number | undefined {
  if (state === undefined || (way !== PLAIN && way !== DOUBLE)) return Code.NO_REWARD;
  if (state === NOT_YET) return Code.REWARD_NOT_REACHED;
  if (way === DOUBLE && !AdEData.AdLoginAdRewardsEData?.[day]) return Code.NO_REWARD;
  return state === DOUBLED || (state === CLAIMED && way === PLAIN)
    ? Code.REWARD_CLAIMED
    : undefined;
}

/** Rewards for the days on which the player logs in; a video doubles them. */
export const loginWelfare: Feature = {
  opens: { [CliModIndex.LGOIN_WELFARE]: 0 },

  requests: {
    12400(player) {
      const { day, states } = visit(player);
      const list = states.map((is_reward, i) => ({ day_id: i + 1, is_reward }));
      return SC12400.of({ day, type_id: 1, day_info: { list } });
    },

    12401(player, { day, day_reward: way }) {
      const { states } = trackOf(player);
      const state = states[day - 1];
      const fault = faultOf(day, state, way);
      if (fault) return SC12401.of({ code: fault, day_id: day, is_reward: state ?? NOT_YET });
      const reward = rewards[day]?.reward ?? [];
      const times = way === DOUBLE && state === CLAIMABLE ? 2 : 1;
      const is_reward = way === DOUBLE ? DOUBLED : CLAIMED;
      states[day - 1] = is_reward;
      // Before the reward, whose display offers to double it.
      player.send(SC12401.of({ code: Code.DONE, day_id: day, is_reward }));
      give(
        player,
        reward.map(([item, count]) => [item, count * times]),
      );
    },
  },
};
