import { UnionEData } from '../../../assets/data/union';
import { MatchType } from '../../../src/proto/codes';
import { isNeighbour, neighboursOf, strengthAt } from '../../battle/neighbours';
import type { GameServer } from '../../GameServer';
import type { Player } from '../../Player';
import { dayOf, keptFor, numberOf } from '../../periods';
import { type Ranking, ranking, rankingOf } from '../../ranking';
import { sendMail } from '../main/email';
import { allUnions, membersOf, type Union } from '../people/unionBooks';

const dungeons = [MatchType.BATTLE_TYPE_CHAIN, MatchType.BATTLE_TYPE_LIFE] as const;

/** The two dungeons alternate weekly. */
export const dungeonOf = ({ day }: GameServer): MatchType =>
  dungeons[numberOf('week', day) % dungeons.length] ?? dungeons[0];

interface Week {
  readonly number: number;
  /** The best damage of everybody who has fought, by player. */
  readonly scores: Map<string, number>;
}

const weekOf = keptFor(
  'week',
  'unionDungeon',
  ({ day }: GameServer): Week => ({ number: numberOf('week', day), scores: new Map() }),
  (server, week) => payOut(server, week),
);

/** Sends the mails of a week that has ended. */
export const settleWeek = (server: GameServer): void => void weekOf(server);

/** The typical damage of players with this many trophies. */
export const usualScore = (trophies: number): number => 12_500 * strengthAt(trophies);

/** Neighbours fight once a week, each on a different day. */
function neighbourScore({ assets, id }: Player, week: number, day: number): number {
  const number = Number(id);
  if (1 + (number % 7) > day) return 0;
  const luck = 0.65 + ((number * 13 + week) % 11) / 14;
  return Math.round(usualScore(assets.score) * luck);
}

const scoreIn = (player: Player, { number, scores }: Week, day: number): number =>
  isNeighbour(player) ? neighbourScore(player, number, day) : (scores.get(player.id) ?? 0);

/** The player's best damage of the week. */
export const scoreOf = (player: Player): number =>
  scoreIn(player, weekOf(player.server), dayOf('week', player.server.day));

export function noteScore(player: Player, score: number): void {
  const { scores } = weekOf(player.server);
  scores.set(player.id, Math.max(score, scores.get(player.id) ?? 0));
}

/** A union's score is the sum of its members'. */
const unionScore = (server: GameServer, union: Union, of: (player: Player) => number): number =>
  membersOf(server, union).reduce((sum, player) => sum + of(player), 0);

const ranked = (score: number) => (score > 0 ? score : undefined);

export const unionPoints = (server: GameServer, union: Union): number =>
  unionScore(server, union, scoreOf);

export const bestUnions = (server: GameServer): Ranking<Union> =>
  rankingOf(server, 'dungeonUnions', allUnions(server), (union) =>
    ranked(unionPoints(server, union)),
  );

export function bestFighters(server: GameServer): Ranking<Player> {
  neighboursOf(server);
  return ranking(server, 'dungeonPlayers', (player) =>
    player.name ? ranked(scoreOf(player)) : undefined,
  );
}

type Rows = NonNullable<typeof UnionEData.UnionDungRewardEData>;

/** The last row also covers all places beyond it. */
function rewardAt(rows: Rows = {}, place: number): [item: number, count: number][] {
  const all = Object.values(rows);
  const row = all.find(({ rank_range }) => place <= (rank_range.at(-1) ?? 0)) ?? all.at(-1);
  return (row?.items ?? []).map(([item, , count]) => [item, count]);
}

/** The places of everybody with points. */
function placesOf<T>(all: Iterable<T>, of: (one: T) => number): ReadonlyMap<T, number> {
  const scored = [...all].map((one) => ({ one, score: of(one) })).filter(({ score }) => score > 0);
  scored.sort((a, b) => b.score - a.score);
  return new Map(scored.map(({ one }, i) => [one, i + 1]));
}

/** The week is over: everybody who has fought gets coins for their own and their union's place. */
function payOut(server: GameServer, week: Week): void {
  const of = (player: Player) => scoreIn(player, week, 7);
  const players = placesOf(server.accounts.players(), of);
  const unions = placesOf(allUnions(server), (union) => unionScore(server, union, of));
  for (const id of week.scores.keys()) {
    const player = server.accounts.player(id);
    const place = player && players.get(player);
    if (!place) continue;
    const own = rewardAt(UnionEData.UnionPersonRewardEData, place);
    const union = [...unions.keys()].find(({ posts }) => posts.has(id));
    sendMail(player, letter('你', 'Your', place, own));
    if (!union) continue;
    const unionPlace = unions.get(union) ?? 0;
    const shared = rewardAt(UnionEData.UnionDungRewardEData, unionPlace);
    sendMail(player, letter('你的公会', "Your guild's", unionPlace, shared));
  }
}

const letter = (ch: string, en: string, place: number, gift: [number, number][]) => ({
  subject: { ch: '公会副本', en: 'The guild dungeon' },
  content: {
    ch: `${ch}在公会副本中排名第${place}。`,
    en: `${en} place in the guild dungeon: ${place}.`,
  },
  gift,
});
