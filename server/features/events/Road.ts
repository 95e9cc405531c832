import { laneId, type RoadStep, roadSteps, SEASON_FLOOR } from '../../../assets/data/road';
import type { Item, SC10600 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { isVip, ownsVipLanes } from '../../privileges';
import { rewardFor } from '../../prizes';
import type { Rewards } from '../../rewards';
import { NOT_YET, statusFor } from './claims';
import { endSeason } from './endSeason';
import { sendUnclaimed } from './unclaimed';

/** See `InteAwardType`. The third lane isn't for sale. */
const [FREE, VIP, VVIP] = [0, 1, 2];

/** Claims up to the season's floor are permanent, by lane id. */
const oldClaimsOf = kept('road', () => new Set<number>());

/** One lane of a step. */
export interface Stop {
  readonly id: number;
  readonly step: RoadStep;
  readonly lane: number;
}

const stops = new Map(
  roadSteps.flatMap((step) =>
    (step.isDoubled ? [FREE, VIP] : [FREE]).map((lane = FREE) => {
      const id = laneId(step, lane);
      return [id, { id, step, lane }] as const;
    }),
  ),
);

const name = { ch: '赛季奖励', en: 'Trophy road' };

const seasonOf = keptFor(
  'season',
  'season',
  () => ({
    /** The most trophies during the season. */
    best: 0,
    /** Claims above the floor, by lane id. */
    claims: new Set<number>(),
    /** For steps with cards of a quality: the plants they belong to. */
    plants: new Map<number, number>(),
  }),
  (player, { best, claims, plants }) => {
    const hasVipLane = ownsVipLanes(player);
    const left = [...stops.values()].filter(
      ({ id, lane, step: { score } }) =>
        score > SEASON_FLOOR && score <= best && !claims.has(id) && (lane !== VIP || hasVipLane),
    );
    const rewards = left.map(({ step }) => rewardFor(player, step.prize, plants, step.id));
    sendUnclaimed(player, name, rewards, 'season');
  },
);

/** How far a player has come on the season's road. */
export class Road {
  /** The trophies that count for the steps: above the floor, only those of this season. */
  readonly best: number;
  private readonly season;
  private readonly oldClaims: Set<number>;
  private readonly hasVip: boolean;

  constructor(private readonly player: Player) {
    endSeason(player.server);
    const { score, max_score } = player.assets;
    this.season = seasonOf(player);
    this.season.best = Math.max(this.season.best, score);
    this.best = Math.max(this.season.best, Math.min(max_score, SEASON_FLOOR));
    this.oldClaims = oldClaimsOf(player);
    this.hasVip = isVip(player);
  }

  /** The steps in the form used by messages. */
  get steps(): Item<SC10600, 'alllist'>[] {
    return roadSteps.map((step) => ({
      score: step.score,
      level: step.tier,
      gain: [FREE, VIP, VVIP].map((lane = FREE) => this.laneOf(stops.get(laneId(step, lane)))),
    }));
  }

  /** Records the claim and returns the reward, or the code that refuses it. */
  claim(id: number): Rewards | Code {
    const stop = stops.get(id);
    if (!stop) return Code.UNKNOWN;
    const fault = this.faultOf(stop);
    if (fault) return fault;
    this.claimsOf(stop).add(id);
    return this.rewardsOf(stop);
  }

  /** The VIP card has expired: unclaimed rewards of its lane are sent by mail. */
  closeVipLane(): void {
    const left = [...stops.values()].filter((stop) => this.faultOf(stop) === Code.NO_VIP);
    for (const stop of left) this.claimsOf(stop).add(stop.id);
    const rewards = left.flatMap((stop) => this.rewardsOf(stop));
    sendUnclaimed(this.player, name, rewards, 'vipCard');
  }

  private laneOf(stop: Stop | undefined) {
    if (!stop) return { id: 0, status: NOT_YET, item: [] };
    return {
      id: stop.id,
      status: statusFor(this.faultOf(stop)),
      item: this.rewardsOf(stop).map(([id, count]) => ({ id, item: count })),
    };
  }

  private claimsOf({ step }: Stop): Set<number> {
    return step.score > SEASON_FLOOR ? this.season.claims : this.oldClaims;
  }

  private faultOf(stop: Stop): Code | undefined {
    if (this.claimsOf(stop).has(stop.id)) return Code.REWARD_CLAIMED;
    if (stop.step.score > this.best) return Code.REWARD_NOT_REACHED;
    return stop.lane === VIP && !this.hasVip ? Code.NO_VIP : undefined;
  }

  private rewardsOf({ step: { id, prize } }: Stop): Rewards {
    return [rewardFor(this.player, prize, this.season.plants, id)];
  }
}
