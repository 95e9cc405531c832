/** Players who clear their path quickly needn't wait for the next monster, nor for energy. */
export interface Haste {
  /** An extra monster appears while fewer than this are on a side's path. */
  crowd: number;
  /** Minimum ms after the previous monster. */
  gap: number;
  /**
   * For this many rounds, the extra monster is an additional one with a share of the usual HP and
   * energy. Otherwise it is simply the next one due, and the battle ends sooner.
   */
  stragglers?: { readonly rounds: number; readonly hp: number; readonly energy: number };
}

/** How a battle gets harder. Times are in milliseconds; rounds count from 1. */
export interface Tempo {
  firstMonster: number;
  round: number;
  /** How long a side is frozen while its boss enters. */
  entrance: number;
  /** Time from a monster of size 1 to the next: in the first round, reduction per round, and minimum. */
  pause: readonly [first: number, less: number, least: number];
  /** HP of a monster of size 1 at the start. */
  hp: number;
  /**
   * Time after which HP have doubled; after twice that time they have tripled. This matches the
   * growth of a garden.
   */
  hpDouble: number;
  /** Additional factor per round, so that every battle ends. */
  hpGrowth: number;
  /** HP of the first boss, in monsters of size 1, and the factor applied to that for each later one. */
  bossHp: readonly [first: number, share: number];
  /** Energy for a monster of size 1, and below for a boss: in round 1, and increase per round. */
  energy: readonly [first: number, more: number];
  bossEnergy: readonly [first: number, more: number];
  haste?: Haste | undefined;
}

/** For versus battles and dungeons. */
export const ordinaryTempo: Tempo = {
  firstMonster: 2000,
  round: 45000,
  entrance: 4300,
  pause: [1900, 150, 900],
  hp: 85,
  hpDouble: 30000,
  hpGrowth: 2.2,
  bossHp: [15, 0.7],
  energy: [50, 15],
  bossEnergy: [100, 100],
  haste: { crowd: 4, gap: 450, stragglers: { rounds: 2, hp: 0.65, energy: 0.6 } },
};

export const adventureTempo: Tempo = {
  ...ordinaryTempo,
  energy: [50, 25],
  haste: { crowd: 4, gap: 490 },
};

/**
 * Co-op starts where a versus battle is after half a minute, and gets harder more slowly: it lasts
 * about seven rounds.
 */
export const coopTempo: Tempo = {
  ...ordinaryTempo,
  round: 40000,
  pause: [1900, 100, 900],
  hp: 420,
  hpDouble: 150000,
  hpGrowth: 1.37,
  bossHp: [7, 0.85],
  energy: [105, 30],
  bossEnergy: [100, 60],
  haste: undefined,
};

/**
 * HP with which a monster gets past the first plants of a player who calls quickly, for decks of
 * strength 1.
 */
export const FIRST_HP = 480;

/** A player who has had no possible move for this many ms is given a matching plant. */
export const HELP_AFTER = 4000;

/** After this many rounds, HP double every round: even the richest garden can't hold out forever. */
const LAST_ROUNDS = 14;

/** HP of a monster of size 1 that appears at this time, for decks of strength 1. */
export function monsterHp({ hp, hpDouble, hpGrowth, round }: Tempo, time: number): number {
  const rounds = time / round;
  return hp * (1 + time / hpDouble) * hpGrowth ** rounds * 2 ** Math.max(rounds - LAST_ROUNDS, 0);
}

/** HP of a round's boss in monsters of size 1, not including those it swallows. */
export const bossSize = ({ bossHp: [first, share] }: Tempo, round: number): number =>
  first * share ** (round - 1);

export const pauseAfter = ({ pause: [first, less, least] }: Tempo, round: number): number =>
  Math.max(first - less * (round - 1), least);
