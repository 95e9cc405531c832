import { UnionEData } from '../../../assets/data/union';
import { MatchType } from '../../../src/proto/codes';
import { SC15708, SC15718 } from '../../../src/proto/ProtoMessages';
import { isNeighbour } from '../../battle/neighbours';
import { Code } from '../../Code';
import type { Deed } from '../../deeds';
import type { GameServer } from '../../GameServer';
import type { Player } from '../../Player';
import { endOf, keptFor, startOf } from '../../periods';
import { give } from '../../rewards';
import { DAY } from '../../time';
import { sendUnclaimed } from '../events/unclaimed';
import { allUnions, gainExp, membersOf, type Union, unionOf } from './unionBooks';

/** The types of the goals. */
const [ARENA_WINS, COOP_ROUNDS] = [1, 2] as const;
type Goal = typeof ARENA_WINS | typeof COOP_ROUNDS;

/** What a neighbour does for their union per day. */
const WORK = { [ARENA_WINS]: 0.7, [COOP_ROUNDS]: 9, exp: 15 };

/** How often members are told of their progress at most. */
const PAUSE_MS = 10_000;

const rows = Object.values(UnionEData.UnionTargetEData ?? {});
const thresholdOf = ({ target }: (typeof rows)[number]) => target[0]?.[1] ?? 0;
const lastStep = (goal: Goal) =>
  Math.max(...rows.filter(({ type }) => type === goal).map(thresholdOf));

type Count = Record<Goal, number>;

interface Week {
  /** By union. */
  readonly unions: Map<number, Count>;
  /** What each player has claimed. Changing the union doesn't allow a second claim. */
  readonly claims: Map<string, Set<number>>;
  /** When it ends, in seconds. */
  readonly end: number;
}

const weekOf = keptFor(
  'week',
  'unionGoals',
  (server: GameServer): Week => ({
    unions: new Map(),
    claims: new Map(),
    end: endOf(server, 'week'),
  }),
  sendLeft,
);

export const claimedBy = ({ server, id }: Player): number[] => [
  ...(weekOf(server).claims.get(id) ?? []),
];

function countOf(server: GameServer, { id }: Union): Count {
  const { unions } = weekOf(server);
  const count = unions.get(id) ?? { [ARENA_WINS]: 0, [COOP_ROUNDS]: 0 };
  unions.set(id, count);
  return count;
}

/** The total days that a union's neighbours have worked between two times. */
function workOf(server: GameServer, union: Union, from: number, until: number): number {
  const neighbours = membersOf(server, union).filter(isNeighbour).length;
  return (neighbours * Math.max(until - from, 0)) / DAY;
}

function addWork(count: Count, days: number): void {
  for (const goal of [ARENA_WINS, COOP_ROUNDS] as const) count[goal] += WORK[goal] * days;
}

/** The week is over: all members get the unclaimed rewards of their union. */
function sendLeft(server: GameServer, { unions, claims, end }: Week): void {
  for (const union of allUnions(server)) {
    const count = unions.get(union.id);
    if (!count) continue;
    addWork(count, workOf(server, union, union.worked, end));
    const reached = rows.filter((row) => count[row.type as Goal] >= thresholdOf(row));
    for (const member of membersOf(server, union)) {
      if (isNeighbour(member)) continue;
      const left = reached.filter(({ id }) => !claims.get(member.id)?.has(id));
      const rewards = left.flatMap(({ gain }) => gain);
      sendUnclaimed(member, { ch: '公会目标', en: 'Guild goals' }, rewards, 'week');
    }
  }
}

/** Counts the battles and buildings of neighbours up to now. Call this before showing a union. */
export function catchUp(server: GameServer, union: Union): void {
  const { seconds } = server;
  const monday = startOf(server, 'week');
  const count = countOf(server, union);
  addWork(count, workOf(server, union, Math.max(union.worked, monday), seconds));
  gainExp(union, WORK.exp * workOf(server, union, union.worked, seconds));
  union.worked = seconds;
}

/** Progress stops at the last step. */
export function targetsOf(server: GameServer, union: Union) {
  const count = countOf(server, union);
  return ([ARENA_WINS, COOP_ROUNDS] as const).map((type) => ({
    type,
    cur: Math.min(Math.floor(count[type]), lastStep(type)),
  }));
}

/** Unions whose members are about to be told of their progress. */
const waiting = new WeakSet<Union>();

function tellSoon(server: GameServer, union: Union): void {
  if (waiting.has(union)) return;
  waiting.add(union);
  server.time.after(PAUSE_MS, () => {
    waiting.delete(union);
    const target = targetsOf(server, union);
    for (const member of membersOf(server, union)) member.send(SC15718.of({ target }));
  });
}

/** Counts a member's battle. */
export function countDeed(player: Player, deed: Deed): void {
  if (deed.kind !== 'battle' || deed.isWorthless || isNeighbour(player)) return;
  const union = unionOf(player);
  if (!union) return;
  const count = countOf(player.server, union);
  if (deed.type === MatchType.BATTLE_TYPE_COMPETITION && deed.won) count[ARENA_WINS]++;
  else if (deed.type === MatchType.BATTLE_TYPE_COORDINATION) count[COOP_ROUNDS] += deed.rounds;
  else return;
  tellSoon(player.server, union);
}

export function claimGoal(player: Player, id: number): SC15708 {
  const row = rows.find((goal) => goal.id === id);
  const union = unionOf(player);
  const { claims } = weekOf(player.server);
  const ids = claims.get(player.id) ?? new Set();
  const answer = (code: Code) => SC15708.of({ code, id });
  if (!row) return answer(Code.UNKNOWN);
  if (!union) return answer(Code.NO_UNION);
  if (ids.has(id)) return answer(Code.REWARD_CLAIMED);
  const { cur = 0 } = targetsOf(player.server, union).find(({ type }) => type === row.type) ?? {};
  if (cur < thresholdOf(row)) return answer(Code.GOAL_NOT_REACHED);
  claims.set(player.id, ids.add(id));
  give(player, row.gain);
  return answer(Code.DONE);
}
