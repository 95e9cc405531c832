import { AdEData } from '../../assets/data/AdEData';
import { FRAGMENT } from '../../assets/data/gems';
import { LevelEData } from '../../assets/data/LevelEData';
import { UnionEData } from '../../assets/data/union';
import { MatchType } from '../../src/proto/codes';
import { type Item, SC10220, SC10302, SC10327, SC15803 } from '../../src/proto/ProtoMessages';
import { AssetVOCodeType, ATTR_RATIO } from '../../src/proto/ProtoVO';
import { type BattleKind, HARDLY_BEGUN_MS, TOO_SOON } from '../../src/rules/battleKinds';
import { credit } from '../assets';
import { type Deed, did } from '../deeds';
import type { Player } from '../Player';
import { keptFor } from '../periods';
import { sendRecord, tierOf } from '../profile';
import { give } from '../rewards';
import type { Battle } from './Battle';
import { careerOf } from './career';
import { dungeonOf } from './modes';
import { isNeighbour } from './neighbours';
import { pass } from './progress';
import type { Side } from './Side';

type Result = Item<SC10220, 'roles'>;
type Amount = Result['normal'][number];

const { DIAMOND, SCORE, GOLD, CARD, FRIEND_VALUE, BOSS_MEDAL, WIN } = AssetVOCodeType;

const WON = 30;
/** Counts from the third win in a row on. */
const STREAK = 3;
const STREAK_TROPHIES = 5;
const MOST_LOST = 30;
const LOSER_GOLD = 0.4;
/** Giving up before this pays less; otherwise losing at once would be the best strategy. */
const WHOLE_BATTLE_MS = 90_000;
const COOP_GOLD = 20;
const COOP_HEARTS = 5;
/** For an adventure level: the base amount, and the extra per level. */
const LEVEL_GOLD = 30;
const LEVEL_GOLD_STEP = 10;
/** Every fifth level also brings diamonds and gem fragments. */
const STAGE = 5;
const STAGE_DIAMONDS = 10;
const STAGE_FRAGMENTS = 10;

const chestKinds = [1, 1, 2, 1, 1, 2, 1, 3, 1, 2, 1, 1, 2, 1, 1, 2, 1, 3, 1, 4] as const;
const BEST_CHEST = 4;

const goldAt = (tier: number) => 25 * 1.12 ** tier;
const lossAt = (tier: number) => Math.min(MOST_LOST, Math.round(1.9 * (tier - 1)));

/** The chest for a win: every third one in a row is better. */
function chestFor({ chests, streak }: { chests: number; streak: number }): number {
  const kind = chestKinds[chests % chestKinds.length] ?? 1;
  return Math.min(kind + (streak > 0 && streak % STREAK === 0 ? 1 : 0), BEST_CHEST);
}

/** Books amounts, except zeros. The result informs the client. */
function award(player: Player, amounts: readonly (readonly [code: number, value: number])[]) {
  const given = amounts.filter(([, value]) => value !== 0);
  for (const [code, value] of given) credit(player, code, value);
  return given.map(([code, value]): Amount => ({ code, value }));
}

const shareOf = ({ time }: Battle, whole: number) => Math.min(time / whole, 1);

/** The people whom the player has beaten today. */
const beatenBy = keptFor('day', 'beaten', () => ({ ids: [] as string[] }));

/** Whether it pays to beat the other player. */
const isContest = ({ form, pays }: BattleKind): boolean => form === 'versus' && !!pays;

/**
 * Whether strangers can meet in such a battle. If one has beaten the other today, they can't: one
 * could be the other's second account.
 */
export const canMeet = (kind: BattleKind, one: Player, other: Player): boolean =>
  !isContest(kind) ||
  !(beatenBy(one).ids.includes(other.id) || beatenBy(other).ids.includes(one.id));

function noteVictory({ kind, sides, winners }: Battle): void {
  const winner = winners?.[0];
  const loser = sides.find((side) => side !== winner)?.player;
  if (!isContest(kind) || !winner || !loser || isNeighbour(loser)) return;
  const { ids } = beatenBy(winner.player);
  if (!ids.includes(loser.id)) ids.push(loser.id);
}

/** The minimum share of both partners' plants: with fewer, a player has left the fight. */
const LEAST_PART = 0.1;

function isIdle({ stood }: Side, { isTogether, sides }: Battle): boolean {
  const all = sides.reduce((sum, side) => sum + side.stood, 0);
  return isTogether && stood < LEAST_PART * all;
}

/** How much of a victory's value the battle has. */
const worthOf = (side: Side, battle: Battle): number =>
  isIdle(side, battle) ? 0 : shareOf(battle, HARDLY_BEGUN_MS);

/** Whether the player is told that this victory earned less. */
const isTooSoon = ({ pays }: BattleKind, worth: number): boolean =>
  worth < 1 && (pays === 'trophies' || pays === 'wins');

/** Partners who have hardly begun or hardly fought don't count as having seen a round. */
const roundOf = (side: Side, battle: Battle): number =>
  battle.isTogether && (battle.time < HARDLY_BEGUN_MS || isIdle(side, battle)) ? 0 : battle.round;

function resultOf(side: Side, isWin: boolean, battle: Battle): Result {
  const { player } = side;
  const { score, win, loss } = player.assets;
  return {
    role_id: player.id,
    score,
    win,
    loss,
    is_win: isWin ? 1 : 0,
    round: roundOf(side, battle),
    con_win: 0,
    normal: [],
    combo: [],
    ads: [],
    extra: [],
  };
}

/** Records the battle for the player, with a chest for a valid win. */
function countVersus(player: Player, isWin: boolean, worth: number): void {
  const { assets } = player;
  const career = careerOf(player);
  career.battles++;
  assets[isWin ? 'win' : 'loss']++;
  if (!isWin && worth > 0) career.streak = 0;
  else if (isWin && worth === 1) {
    career.streak++;
    career.owedChest = chestFor(career);
  }
  assets.con_win = career.streak;
}

/** Versus: trophies, gold, medals and a chest. */
function settleVersus(side: Side, isWin: boolean, battle: Battle, worth: number): Result {
  const { player } = side;
  const { assets } = player;
  const career = careerOf(player);
  const tier = tierOf(player);
  countVersus(player, isWin, worth);
  const loss = Math.min(lossAt(tier), assets.score);
  const trophies = isWin ? Math.round(WON * worth) : -loss;
  const consolation = LOSER_GOLD * shareOf(battle, WHOLE_BATTLE_MS);
  const gold = Math.round(goldAt(tier) * (isWin ? worth : consolation));
  const normal = award(player, [
    [SCORE, trophies],
    [GOLD, gold],
    [BOSS_MEDAL, side.bosses],
  ]);
  const more = career.streak >= STREAK ? STREAK_TROPHIES : 0;
  const combo = award(player, [[SCORE, Math.round(more * worth)]]);
  const bonus = career.hasBonus ? (AdEData.AdGainEData?.[tier]?.gain ?? []) : [];
  career.hasBonus = false;
  const ads = award(player, bonus);
  return { ...resultOf(side, isWin, battle), con_win: career.streak, normal, combo, ads };
}

/** The arena: the run has one more victory. */
const settleRun = (side: Side, isWin: boolean, battle: Battle): Result => ({
  ...resultOf(side, isWin, battle),
  extra: isWin ? [{ code: WIN, value: 1 }] : [],
});

/** A video adds a share of the cards, and a fixed bonus. */
function coopBonus(cards: number): Record<number, number> {
  const { co_ad_gain_per: share = 0, co_ad_gain_items: more = [] } = AdEData.AdStaticEData ?? {};
  const bonus: Record<number, number> = { [CARD]: Math.ceil(cards * share) };
  for (const [item, count] of more) bonus[item] = (bonus[item] ?? 0) + count;
  return bonus;
}

/** Co-op pays for the round in which it ended. */
function settleCoop(side: Side, _isWin: boolean, battle: Battle): Result {
  const { player } = side;
  const round = roundOf(side, battle);
  const rounds = LevelEData.LevelPasstimesConfigEData ?? {};
  const { add = 0 } = rounds[round] ?? Object.values(rounds).at(-1) ?? {};
  award(player, [
    [CARD, add],
    [FRIEND_VALUE, round > 0 ? COOP_HEARTS : 0],
  ]);
  const normal = award(player, [
    [GOLD, COOP_GOLD * round],
    [BOSS_MEDAL, round > 0 ? side.bosses : 0],
  ]);
  careerOf(player).coopBonus = round > 0 ? coopBonus(add) : {};
  player.assets.max_round = Math.max(player.assets.max_round, round);
  return { ...resultOf(side, true, battle), normal };
}

/** Pays for an adventure level. */
function payLevel(player: Player, level: number): Amount[] {
  const gold = LEVEL_GOLD + LEVEL_GOLD_STEP * level;
  if (level % STAGE > 0) return award(player, [[GOLD, gold]]);
  give(player, [[FRAGMENT, STAGE_FRAGMENTS]]);
  const given = award(player, [
    [GOLD, gold],
    [DIAMOND, STAGE_DIAMONDS],
  ]);
  return [...given, { code: FRAGMENT, value: STAGE_FRAGMENTS }];
}

/** Adventures and tutorial battles pay the first time they are won, and open the next one. */
function settleLevel(side: Side, isWinner: boolean, battle: Battle): Result {
  const { player } = side;
  const { type, level } = battle.mode;
  // Nobody can lose together.
  const isWin = isWinner || battle.isTogether;
  const dungeon = level ?? dungeonOf(battle.mode);
  const isNew = isWin && pass(player, type, dungeon);
  if (isWin && type !== MatchType.BATTLE_TYPE_ADVENTURE) {
    player.send(SC10327.of({ list: [{ type, val: dungeon }] }));
  }
  if (isWin && level) player.send(SC15803.of({ index: level }));
  const pays = isNew && type === MatchType.BATTLE_TYPE_ADVENTURE && level;
  const normal = pays ? payLevel(player, level) : [];
  return { ...resultOf(side, isWin, battle), normal };
}

/** The union dungeon counts damage. */
function settleScore(side: Side, _isWin: boolean, battle: Battle): Result {
  const { ratio = 0 } = UnionEData.UnionDungEData?.[battle.mode.type] ?? {};
  const score = Math.floor((battle.score * ratio) / ATTR_RATIO);
  return { ...resultOf(side, true, battle), score };
}

const settlements: Record<NonNullable<BattleKind['pays']>, typeof settleVersus> = {
  trophies: settleVersus,
  wins: settleRun,
  cards: settleCoop,
  levels: settleLevel,
  score: settleScore,
};

/** Pays some of a battle's players at its end, and returns the result for them to read. */
export function settle(battle: Battle, players: readonly Player[]): SC10220 {
  noteVictory(battle);
  const { kind } = battle;
  const { pays } = kind;
  const act = pays ? settlements[pays] : resultOf;
  const worths = new Map<Player, number>();
  const roles = battle.sides.map((side) => {
    const { player } = side;
    const isWin = battle.winners?.includes(side) ?? false;
    if (!players.includes(player)) return resultOf(side, isWin, battle);
    const tier = tierOf(player);
    const worth = worthOf(side, battle);
    worths.set(player, worth);
    const result = act(side, isWin, battle, worth);
    if (isWin && isTooSoon(kind, worth)) result.extra = [{ code: WIN, value: TOO_SOON }];
    player.send(SC10302.of({ asset: player.assets }));
    if (tierOf(player) !== tier) sendRecord(player);
    return result;
  });
  for (const [i, side] of battle.sides.entries()) {
    const result = roles[i];
    const worth = worths.get(side.player);
    if (result && worth !== undefined) did(side.player, deedOf(side, result, battle, worth));
  }
  return SC10220.of({ roles });
}

function deedOf(side: Side, result: Result, battle: Battle, worth: number): Deed {
  const { mode, kind, sides } = battle;
  const others = sides.filter((other) => other !== side);
  return {
    kind: 'battle',
    type: mode.type,
    won: result.is_win === 1,
    isWorthless: worth < 1,
    rounds: result.round,
    bosses: side.bosses,
    score: kind.pays === 'score' ? result.score : 0,
    others,
    isAlone: others.some((other) => isIdle(other, battle)),
  };
}
