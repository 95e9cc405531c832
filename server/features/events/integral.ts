/*
 * Shows the season's road, pays for its steps and lets a video repeat the last reward. Road works
 * out the steps and decides on claims; the code here passes its results to the client and
 * remembers which reward may be repeated. The season's end is also triggered from here, at the
 * start and whenever a player enters.
 */
import { AdEData } from '../../../assets/data/AdEData';
import { AdTypeEnum } from '../../../src/dataEnum/AdEDataEnum';
import { SC10600, SC10601, SC10611 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Feature } from '../../Feature';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { endOf } from '../../periods';
import { give, listed, type Rewards } from '../../rewards';
import { endSeason } from './endSeason';
import { Road } from './Road';

function roadOf(player: Player): SC10600 {
  const { best, steps } = new Road(player);
  return SC10600.of({
    end_timestamp: endOf(player.server, 'season'),
    scoreNow: player.assets.score,
    scoreMax: best,
    alllist: steps,
  });
}

const tell = (player: Player): void => player.send(roadOf(player));

/** The reward that a video doubles: the last one claimed, if it is of that kind. */
const bonusOf = kept('roadBonus', () => ({ rewards: [] as Rewards }));

const bonusFault = (player: Player): Code | undefined =>
  bonusOf(player).rewards.length > 0 ? undefined : Code.NO_REWARD;

function giveBonus(player: Player): SC10611 {
  const bonus = bonusOf(player);
  const { rewards } = bonus;
  // Emptied before the reward is given, so one claim can be repeated only once, whether by video
  // or by request 10611.
  bonus.rewards = [];
  give(player, rewards);
  return SC10611.of({ code: Code.DONE, items: listed(rewards) });
}

/** The season's road, with steps reached by trophies. */
export const integral: Feature = {
  start: endSeason,
  // The season can change while the server is running, so the start alone is not enough.
  enter: ({ server }) => endSeason(server),
  newDay: tell,

  videos: {
    [AdTypeEnum.INTEGRAL]: {
      faultOf: bonusFault,
      give: (player) => player.send(giveBonus(player)),
    },
  },

  hears(player, deed) {
    // Records the season's best trophies before they can be lost again.
    if (deed.kind === 'battle') new Road(player);
    if (deed.kind !== 'card' || deed.card !== 'vip') return;
    // Comes before tell, so that the road sent to the client is the one after closing.
    if (!deed.begins) new Road(player).closeVipLane();
    tell(player);
  },

  requests: {
    10600: roadOf,

    10601(player, { id }) {
      const rewards = new Road(player).claim(id);
      // A number is the code of a refusal; otherwise the result is the list of rewards.
      if (typeof rewards === 'number') return SC10601.of({ code: rewards, id });
      // Each successful claim replaces the bonus. Claiming a step that isn't in the table also
      // drops a bonus that was still waiting.
      bonusOf(player).rewards = AdEData.AdScoreRewardEData?.[id] ? rewards : [];
      // Sent before the reward, whose display offers more of it.
      player.send(SC10601.of({ code: Code.DONE, id }));
      give(player, rewards);
      tell(player);
    },

    10611(player) {
      const code = bonusFault(player);
      return code ? SC10611.of({ code }) : giveBonus(player);
    },
  },
};
