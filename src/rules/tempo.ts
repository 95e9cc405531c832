/** Whoever clears his path quickly doesn't wait for the next monster, nor for energy. */
export interface Haste {
  /** Another one comes while fewer than these walk on a side's path. */
  crowd: number;
  /** So long after the one before. */
  gap: number;
  /**
   * It comes besides the others, with a share of their HP and energy, in so many rounds. Else it is the next
   * one that was to come, and the battle ends sooner.
   */
  stragglers?: { readonly rounds: number; readonly hp: number; readonly energy: number };
}

/** How a battle grows harder. Times in milliseconds; rounds count from 1. */
export interface Tempo {
  firstMonster: number;
  round: number;
  /** How long a side stands still and watches its boss come. */
  entrance: number;
  /** From a monster of size 1 to the next: at first, less each round, at least. */
  pause: readonly [first: number, less: number, least: number];
  /** HP of a monster of size 1 at the start. */
  hp: number;
  /** After this time they are twice that, after twice this time three times: as a garden grows. */
  hpDouble: number;
  /** And on top of that × this each round, so that every battle ends. */
  hpGrowth: number;
  /** HP of the first boss in monsters of size 1; each later one has this share of the multiple before. */
  bossHp: readonly [first: number, share: number];
  /** Energy for a monster of size 1, and for a boss: in round 1, and more each round. */
  energy: readonly [first: number, more: number];
  bossEnergy: readonly [first: number, more: number];
  haste?: Haste | undefined;
}

/** Versus and dungeons. */
export const ordinaryTempo: Tempo = {
  firstMonster: 2000,
  round: 45000,
  entrance: 4300,
  pause: [1900, 150, 900],
  hp: 85,
  hpDouble: 30000,
  hpGrowth: 2.1,
  bossHp: [15, 0.7],
  energy: [50, 15],
  bossEnergy: [100, 100],
  haste: { crowd: 4, gap: 450, stragglers: { rounds: 2, hp: 0.65, energy: 0.6 } },
};

export const adventureTempo: Tempo = {
  ...ordinaryTempo,
  energy: [50, 25],
  haste: { crowd: 4, gap: 550 },
};

/** Co-op begins where a versus battle is after half a minute, and grows more slowly: it takes some seven rounds. */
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

/** HP that gets a monster past the first plants of a player who calls quickly, for decks of strength 1. */
export const FIRST_HP = 480;

/** Who has had no possible move for so long gets a plant's twin. */
export const HELP_AFTER = 4000;

/** After so many rounds HP doubles with each one: no garden, however rich, stands for ever. */
const LAST_ROUNDS = 14;

/** HP of a monster of size 1 that comes at this time, for decks of strength 1. */
export function monsterHp({ hp, hpDouble, hpGrowth, round }: Tempo, time: number): number {
  const rounds = time / round;
  return hp * (1 + time / hpDouble) * hpGrowth ** rounds * 2 ** Math.max(rounds - LAST_ROUNDS, 0);
}

/** HP of a round's boss, beside what it swallows, in monsters of size 1. */
export const bossSize = ({ bossHp: [first, share] }: Tempo, round: number): number =>
  first * share ** (round - 1);

export const pauseAfter = ({ pause: [first, less, least] }: Tempo, round: number): number =>
  Math.max(first - less * (round - 1), least);
