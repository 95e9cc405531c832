import { RankEData } from '../../../assets/data/friends';
import { isNeighbour, neighboursOf, roundsAt } from '../../battle/neighbours';
import type { GameServer } from '../../GameServer';
import { kept } from '../../kept';
import type { Player } from '../../Player';
import { keptFor } from '../../periods';
import { type Ranking, rankingOf } from '../../ranking';

/** Two players, and the best round they have reached together. */
export interface Team {
  readonly ids: readonly string[];
  rounds: number;
}

const tiers = Object.values(RankEData.RankRankRewardEData ?? {});

/** The reward tier for a place; 0 for none. */
export const tierAt = (place: number): number =>
  tiers.find(({ rank: [first, last] }) => place >= first && place <= last)?.id ?? 0;

/** Unclaimed season rewards: the tier of the last season, and those of earlier ones. */
export const rewardOf = kept('coopReward', () => ({ tier: 0, earlier: [] as number[] }));

const teamsOf = keptFor(
  'season',
  'coopTeams',
  (_: GameServer) => ({ teams: new Map<string, Team>() }),
  (server, { teams }) => payOut(server, teams),
);

/** The season is over: its best teams get a reward, except neighbours. */
function payOut(server: GameServer, teams: ReadonlyMap<string, Team>): void {
  const best = [...teams.values(), ...neighbourTeams(server)].sort((a, b) => b.rounds - a.rounds);
  const paid = new Set<Player>();
  for (const [i, { ids }] of best.entries()) {
    const tier = tierAt(i + 1);
    if (tier === 0) return;
    const people = ids.flatMap((id) => server.accounts.player(id) ?? []);
    // A player in several teams gets only the reward of the best one.
    for (const player of people.filter((one) => !isNeighbour(one) && !paid.has(one))) {
      paid.add(player);
      const reward = rewardOf(player);
      if (reward.tier > 0) reward.earlier.push(reward.tier);
      reward.tier = tier;
    }
  }
}

/** The team is the same, whichever of the two reports it. */
export function noteTeam(player: Player, partner: Player, rounds: number): void {
  const ids = [player.id, partner.id].sort();
  const { teams } = teamsOf(player.server);
  const team = teams.get(ids.join()) ?? { ids, rounds: 0 };
  team.rounds = Math.max(team.rounds, rounds);
  teams.set(ids.join(), team);
}

/** Neighbours play in fixed pairs. */
function neighbourTeams(server: GameServer): Team[] {
  const all = neighboursOf(server);
  return all.flatMap((one, i) => {
    const other = i % 8 === 0 ? all[i + 1] : undefined;
    if (!other) return [];
    const trophies = (one.assets.score + other.assets.score) / 2;
    return [{ ids: [one.id, other.id], rounds: roundsAt(trophies) }];
  });
}

/** The teams of this season. */
export function teamRanking(server: GameServer): Ranking<Team> {
  const { teams } = teamsOf(server);
  const all = [...teams.values(), ...neighbourTeams(server)];
  return rankingOf(server, 'coopTeams', all, ({ rounds }) => rounds);
}
