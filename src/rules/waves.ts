import { draw, pick, type Random } from './chance';
import { type Card, cardStrength } from './strength';
import { adventureTempo, coopTempo, FIRST_HP, ordinaryTempo, type Tempo } from './tempo';

/** What the server knows of a kind of monster. */
export interface Monster {
  bid: number;
  /** How much it counts: the next one comes so much later, and it leaves so much energy. */
  size: number;
  /** The round in which it comes first. Without one it only comes out of others. */
  from?: number;
}

/** The monsters of a battle. */
export interface WavePlan<Kind extends Monster> {
  tempo: Tempo;
  /** How much harder they are than those for a deck of common plants of the first level. */
  strength: number;
  /** The first monsters have this share of their strength, the others more and more. */
  ease?: number;
  /** What a monster of size 1 has at least, however early it comes: there is something to do at once. */
  leastHp?: number;
  rounds: number;
  /** The kinds of a round; each monster is one of them by chance. */
  kindsOf(round: number, random: Random): Kind[];
  /** Who comes at the end of a round. */
  bossOf(round: number, random: Random): Kind | undefined;
  /** Who keeps coming while the last boss walks. */
  escort?: Kind;
}

/** Whom a battle can send. */
export interface Cast<Kind extends Monster> {
  kinds: readonly Kind[];
  bosses: readonly Kind[];
  /** Bosses of co-op and of the hardest adventures. */
  giants: readonly Kind[];
}

const knownIn = <Kind extends Monster>(kinds: readonly Kind[], round: number) =>
  kinds.filter(({ from }) => from !== undefined && from <= round);

const meanStrength = (cards: readonly Card[]): number =>
  cards.reduce((total, card) => total + cardStrength(card), 0) / Math.max(cards.length, 1);

/**
 * Versus: the better the cards of both sides, the stronger the monsters.
 * @param cards rows of all plants in both decks
 */
export function versusPlan<Kind extends Monster>(
  { kinds, bosses }: Cast<Kind>,
  cards: readonly Card[],
): WavePlan<Kind> {
  const strength = meanStrength(cards);
  return {
    tempo: ordinaryTempo,
    strength,
    leastHp: FIRST_HP * strength,
    rounds: Number.POSITIVE_INFINITY,
    kindsOf: (round, random) => draw(knownIn(kinds, round), random, 4),
    bossOf: (_, random) => pick(bosses, random),
  };
}

/** Better cards do more than their damage tells: partners would hold out longer by it. */
const COOP_WORTH = 1.1;

/** Co-op: as strong as the cards of both, too, and without end. Each fifth round ends with a giant. */
export function coopPlan<Kind extends Monster>(
  { kinds, bosses, giants }: Cast<Kind>,
  cards: readonly Card[],
): WavePlan<Kind> {
  return {
    tempo: coopTempo,
    strength: meanStrength(cards) ** COOP_WORTH,
    rounds: Number.POSITIVE_INFINITY,
    kindsOf: (round, random) => draw(knownIn(kinds, round), random, 5),
    bossOf: (round, random) =>
      round % 5 === 0 ? giants[(round / 5 - 1) % giants.length] : pick(bosses, random),
  };
}

/** Co-op sends monsters of a higher level every so many rounds. */
const COOP_STAGE = 6;
const COOP_STAGES = 6;
/** How many levels higher each stage's monsters are. */
export const coopLevels: readonly number[] = Array.from(
  { length: COOP_STAGES },
  (_, stage) => 1 + 3 * stage,
);
export const coopStage = (round: number): number =>
  Math.min(Math.floor(round / COOP_STAGE), COOP_STAGES - 1);

export const ADVENTURE_ROUNDS = 3;
/** Who hasn't called five plants yet can't stop what the level's plants are made for. */
const ADVENTURE_EASE = 0.3;

/** Keeps up with the plants that players have when a level opens. */
export const adventureStrength = (level: number): number => ((15 + level) / 10) ** 2;

/**
 * Each second adventure shows a new kind, each fifth ends with a boss, each twentieth with a giant.
 * @param cards of the player: only the first monsters keep up with them
 */
export function adventurePlan<Kind extends Monster>(
  { kinds, bosses, giants }: Cast<Kind>,
  level: number,
  cards: readonly Card[] = [],
): WavePlan<Kind> {
  const known = kinds.filter(({ from }) => from !== undefined).slice(0, 2 + Math.ceil(level / 2));
  const newest = known.slice(-1);
  const boss =
    level % 20 === 0
      ? giants[(level / 20 - 1) % giants.length]
      : level % 5 === 0
        ? bosses[(level / 5) % bosses.length]
        : undefined;
  return {
    tempo: adventureTempo,
    strength: adventureStrength(level),
    ease: ADVENTURE_EASE,
    leastHp: FIRST_HP * meanStrength(cards),
    rounds: ADVENTURE_ROUNDS,
    kindsOf: (_, random) => [...draw(known.slice(0, -1), random, 3), ...newest],
    bossOf: (round) => (round === ADVENTURE_ROUNDS ? boss : undefined),
  };
}
