/*
 * Builds three rankings, by trophies, by the rounds of cooperative teams and by adventure level,
 * and hands out the season's team rewards. Each request takes a ranked list, finds the player's
 * own place in it and cuts the rows to the requested number. The trophy ranking also compares
 * places with those of the day before, which are kept per server. Finished team battles feed the
 * team ranking, and its season has to be brought up to date before a reward status is announced.
 */
import { RankEData } from '../../../assets/data/friends';
import { MatchType } from '../../../src/proto/codes';
import { SC11100, SC11101, SC11103, SC11310 } from '../../../src/proto/ProtoMessages';
import { isNeighbour, neighboursOf } from '../../battle/neighbours';
import { passedOf } from '../../battle/progress';
import type { Feature } from '../../Feature';
import type { GameServer } from '../../GameServer';
import { deckOf } from '../../garden';
import type { Player } from '../../Player';
import { endOf, keptFor } from '../../periods';
import { profileOf } from '../../profile';
import { LONGEST_LIST, type Ranking, ranking, rowsFor } from '../../ranking';
import { give, together } from '../../rewards';
import { noteTeam, rewardOf, teamRanking, tierAt } from './coopTeams';

/**
 * An empty name marks a player who hasn't chosen one yet; the rankings give such players no value.
 */
const isKnown = ({ name }: Player) => name !== '';

/** Ranked by trophies. */
export function bestPlayers(server: GameServer): Ranking<Player> {
  // Creates the neighbours: before the first battle, the list would be almost empty.
  neighboursOf(server);
  return ranking(server, 'trophies', (player) =>
    isKnown(player) ? player.assets.score : undefined,
  );
}

type Places = Map<string, number>;

const placesOf = keptFor(
  'day',
  'rankPlaces',
  (_: GameServer) => ({
    /** The best players' places at the end of the last day, or when somebody first asked. */
    places: new Map() as Places,
    /** Their places when somebody last asked. */
    latest: new Map() as Places,
  }),
  (server, { latest }) => {
    // Carries the places last seen into the new day's books. If nobody asked, they are empty, and
    // movesOf starts again from the current list.
    placesOf(server).places = latest;
  },
);

/** How many places each of the best players has gained since yesterday. */
function movesOf(server: GameServer, best: readonly Player[]): (id: string) => number {
  const books = placesOf(server);
  const now: Places = new Map(best.slice(0, LONGEST_LIST).map(({ id }, i) => [id, i + 1]));
  books.latest = now;
  // On the first request there is nothing to compare with, so the current places serve as the
  // earlier ones and all moves are 0.
  if (books.places.size === 0) books.places = now;
  const { places } = books;
  // Positive means a climb: from place 5 to place 3 gives 5 - 3 = 2. A player without an earlier
  // place counts as unmoved, since their current place is used for both.
  return (id) => (places.get(id) ?? now.get(id) ?? 0) - (now.get(id) ?? 0);
}

const plantsOf = (player: Player) =>
  deckOf(player).map(({ bid, evolved }) => ({ bids: bid, evo: evolved }));

function versus(player: Player, size: number): SC11100 {
  const { server } = player;
  const best = bestPlayers(server);
  const moveOf = movesOf(server, best.list);
  const place = best.placeOf(player);
  return SC11100.of({
    type: 1,
    page_num: 1,
    page_size: size,
    my_index: place,
    my_value: player.assets.score,
    roles: best.list.slice(0, size).map((other, i) => {
      const { id, name, sex, face_id, level, trophies } = profileOf(other);
      return {
        ...{ id, name, sex, lv: level, first: trophies, plants: plantsOf(other) },
        index: i + 1,
        chg_index: moveOf(id),
        list: face_id,
      };
    }),
  });
}

/**
 * A team member's row shows the player's own trophies; the rounds belong to the team and stand in
 * the row above it.
 */
function memberRecord(player: Player) {
  const { id, name, sex, face_id, level, trophies } = profileOf(player);
  return { id, name, sex, lv: level, score: trophies, list: face_id, plants: plantsOf(player) };
}

function coop(player: Player, size: number): SC11101 {
  const { server } = player;
  const { list } = teamRanking(server);
  // Without a team this is -1, so the answer has place 0 and, as list[-1] is undefined, 0 rounds.
  // Index 4 becomes place 5.
  const own = list.findIndex(({ ids }) => ids.includes(player.id));
  return SC11101.of({
    type: 2,
    page_num: 1,
    page_size: size,
    my_index: own + 1,
    my_value: list[own]?.rounds ?? 0,
    stall: tierAt(own + 1),
    end_time: endOf(server, 'season'),
    roles: list.slice(0, size).map(({ ids, rounds }, i) => ({
      index: i + 1,
      first: rounds,
      sub_roles: ids.flatMap((id) => server.accounts.player(id) ?? []).map(memberRecord),
    })),
  });
}

/** The last level won. Neighbours progress according to their trophies. */
function levelOf(player: Player): number {
  // For a neighbour with a best score of 1500, 1500 / 15 = 100, and 100 to the power of 2/3 is
  // about 21.5, which makes level 21. Scores below 15 give level 0, and from 3795 on the cap of 40
  // applies.
  const won = passedOf(player).get(MatchType.BATTLE_TYPE_ADVENTURE) ?? 0;
  return isNeighbour(player)
    ? Math.min(40, Math.floor((player.assets.max_score / 15) ** (2 / 3)))
    : won;
}

function adventure(player: Player, size: number): SC11103 {
  const { server } = player;
  neighboursOf(server);
  // Players who haven't won a level get no value, whereas my_value still reports their 0.
  const best = ranking(server, 'adventure', (other) =>
    isKnown(other) && levelOf(other) > 0 ? levelOf(other) : undefined,
  );
  return SC11103.of({
    type: 3,
    page_num: 1,
    page_size: size,
    my_index: best.placeOf(player),
    my_value: levelOf(player),
    roles: best.list.slice(0, size).map((other, i) => {
      const { name, sex, face_id, tier } = profileOf(other);
      return { index: i + 1, name, sex, list: face_id, first: levelOf(other), second: tier };
    }),
  });
}

const rewardStatus = (player: Player) => SC11310.of({ status: rewardOf(player).tier > 0 ? 1 : 0 });

/** Accesses the season's ranking first, which pays out if the season has just ended. */
function tellReward(player: Player): void {
  teamRanking(player.server);
  player.send(rewardStatus(player));
}

/** The rankings. */
export const rank: Feature = {
  enter: tellReward,
  newDay: tellReward,

  hears(player, deed) {
    if (deed.kind !== 'battle' || deed.type !== MatchType.BATTLE_TYPE_COORDINATION) return;
    const [partner] = deed.others;
    // Only a battle with a partner, at least one round and no lone finish counts for the team
    // ranking.
    if (partner && deed.rounds > 0 && !deed.isAlone) noteTeam(player, partner.player, deed.rounds);
  },

  requests: {
    11100: (player, { page_size }) => versus(player, rowsFor(page_size)),
    11101: (player, { page_size }) => coop(player, rowsFor(page_size)),
    11103: (player, { page_size }) => adventure(player, rowsFor(page_size)),

    11310(player) {
      const reward = rewardOf(player);
      // Collects the rewards of earlier seasons that were never claimed together with the latest
      // one.
      const tiers = [...reward.earlier, reward.tier];
      // Emptied before anything is given, so a second request finds no reward. The tiers were
      // copied above and aren't affected.
      Object.assign(reward, { tier: 0, earlier: [] });
      const gains = together(
        tiers.map((tier) => RankEData.RankRankRewardEData?.[tier]?.reward ?? []),
      );
      // A tier without an entry in the table adds nothing, so there may be nothing to give. The
      // status sent afterwards is 0 either way.
      if (gains.length > 0) give(player, gains);
      return rewardStatus(player);
    },
  },
};
