import { AdEData } from '../../assets/data/AdEData';
import { LevelEData } from '../../assets/data/LevelEData';
import { MatchType } from '../../src/proto/codes';
import { type Item, SC10220, SC10302 } from '../../src/proto/ProtoMessages';
import { AssetVOCodeType } from '../../src/proto/ProtoVO';
import { credit } from '../assets';
import { sendRecord, tierOf } from '../features/role';
import { kept } from '../kept';
import type { Player } from '../Player';
import type { Battle } from './Battle';
import type { Side } from './Side';

type Result = Item<SC10220, 'roles'>;
type Amount = Result['normal'][number];

const { SCORE, GOLD, CARD, FRIEND_VALUE, BOSS_MEDAL } = AssetVOCodeType;

/** What the battles of a player leave behind. */
export const careerOf = kept('career', () => ({
  /** Versus battles so far. */
  battles: 0,
  /** Of those, won in a row. */
  streak: 0,
  /** Chests won so far: they come in a fixed order. */
  chests: 0,
  /** The kind of a chest that comes when the player is at the main view again. */
  owedChest: 0,
  /** Bosses killed that haven't brought a medal yet. */
  bosses: 0,
  /** The next battle brings more. */
  hasBonus: false,
  /** The last opponents of the server's, by id. */
  met: [] as string[],
}));

/** So many opponents don't come again at once. */
const REMEMBERED = 5;
const WON = 30;
/** From the third win in a row on. */
const STREAK = 3;
const STREAK_TROPHIES = 5;
const MOST_LOST = 30;
const LOSER_GOLD = 0.4;
const BOSSES_PER_MEDAL = 2;
const COOP_GOLD = 10;
const COOP_HEARTS = 5;

const chestKinds = [1, 1, 2, 1, 1, 2, 1, 3, 1, 2, 1, 1, 2, 1, 1, 2, 1, 3, 1, 4] as const;
const BEST_CHEST = 4;

const goldAt = (tier: number) => 25 * 1.12 ** tier;
const lossAt = (tier: number) => Math.min(MOST_LOST, Math.round(1.9 * (tier - 1)));

/** The chest for a win: each third one in a row is better. */
export function chestFor({ chests, streak }: { chests: number; streak: number }): number {
  const kind = chestKinds[chests % chestKinds.length] ?? 1;
  return Math.min(kind + (streak > 0 && streak % STREAK === 0 ? 1 : 0), BEST_CHEST);
}

/** Gives amounts, and leaves out what is nothing. */
function pay(player: Player, amounts: readonly (readonly [code: number, value: number])[]) {
  const given = amounts.filter(([, value]) => value !== 0);
  for (const [code, value] of given) credit(player, code, value);
  return given.map(([code, value]): Amount => ({ code, value }));
}

function resultOf({ player }: Side, isWin: boolean, battle: Battle): Result {
  const { score, win, loss } = player.assets;
  return {
    role_id: player.id,
    score,
    win,
    loss,
    is_win: isWin ? 1 : 0,
    round: battle.waves.round,
    con_win: 0,
    normal: [],
    combo: [],
    ads: [],
    extra: [],
  };
}

function medalsOf(player: Player, side: Side): number {
  const career = careerOf(player);
  const bosses = career.bosses + side.bosses;
  career.bosses = bosses % BOSSES_PER_MEDAL;
  return Math.floor(bosses / BOSSES_PER_MEDAL);
}

/** Versus: trophies, gold, medals and a chest. */
function settleVersus(side: Side, isWin: boolean, battle: Battle): Result {
  const { player } = side;
  const { assets } = player;
  const career = careerOf(player);
  const tier = tierOf(player);
  const former = assets.score;
  career.battles++;
  career.streak = isWin ? career.streak + 1 : 0;
  assets.con_win = career.streak;
  if (isWin) {
    assets.win++;
    career.owedChest = chestFor(career);
  } else assets.loss++;
  const trophies = isWin ? WON : -Math.min(lossAt(tier), former);
  const gold = Math.round(goldAt(tier) * (isWin ? 1 : LOSER_GOLD));
  const normal = pay(player, [
    [SCORE, trophies],
    [GOLD, gold],
    [BOSS_MEDAL, medalsOf(player, side)],
  ]);
  const combo = pay(player, [[SCORE, career.streak >= STREAK ? STREAK_TROPHIES : 0]]);
  const bonus = career.hasBonus ? (AdEData.AdGainEData?.[tier]?.gain ?? []) : [];
  career.hasBonus = false;
  const ads = pay(player, bonus);
  assets.max_score = Math.max(assets.max_score, assets.score);
  return { ...resultOf(side, isWin, battle), con_win: career.streak, normal, combo, ads };
}

/** Co-op pays for the round in which it ended. */
function settleCoop(side: Side, _isWin: boolean, battle: Battle): Result {
  const { player } = side;
  const { round } = battle.waves;
  const rounds = LevelEData.LevelPasstimesConfigEData ?? {};
  const row = rounds[round] ?? Object.values(rounds).at(-1);
  pay(player, [
    [CARD, row?.add ?? 0],
    [GOLD, COOP_GOLD * round],
    [FRIEND_VALUE, COOP_HEARTS],
  ]);
  player.assets.max_round = Math.max(player.assets.max_round, round);
  return resultOf(side, true, battle);
}

const settlements: Readonly<Record<number, typeof settleVersus>> = {
  [MatchType.BATTLE_TYPE_AGAINST]: settleVersus,
  [MatchType.BATTLE_TYPE_COORDINATION]: settleCoop,
};

/** Books the end of a battle for all its players. The result is for them to read. */
export function settle(battle: Battle): SC10220 {
  const tiers = battle.sides.map(({ player }) => tierOf(player));
  const act = settlements[battle.mode.type] ?? resultOf;
  const roles = battle.sides.map((side) =>
    act(side, battle.winners?.includes(side) ?? false, battle),
  );
  for (const [i, { player }] of battle.sides.entries()) {
    player.send(SC10302.of({ asset: player.assets }));
    if (tierOf(player) !== tiers[i]) sendRecord(player);
    const others = battle.sides.filter((side) => side.player !== player);
    const career = careerOf(player);
    career.met = [...others.map((side) => side.player.id), ...career.met].slice(0, REMEMBERED);
  }
  return SC10220.of({ roles });
}
