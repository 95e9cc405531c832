import { draw, pick, type Random } from './chance';
import { type Card, cardStrength } from './strength';
import { adventureTempo, coopTempo, FIRST_HP, ordinaryTempo, type Tempo } from './tempo';

/** What the server knows about a kind of monster. */
export interface Monster {
  bid: number;
  /** Its weight: determines the time until the next monster and the energy it leaves. */
  size: number;
  /** The first round in which it appears. If undefined, it only comes out of other monsters. */
  from?: number;
}

/** The monsters of a battle. */
export interface WavePlan<Kind extends Monster> {
  tempo: Tempo;
  /** Strength relative to monsters for a deck of common plants at the first level. */
  strength: number;
  /** Share of their strength that the first monsters have; it increases from there. */
  ease?: number;
  /** Minimum HP of a monster of size 1, so that there is something to do from the start. */
  leastHp?: number;
  rounds: number;
  /** The kinds that appear in a round; each monster is a random one of them. */
  kindsOf(round: number, random: Random): Kind[];
  /** The boss at the end of a round. */
  bossOf(round: number, random: Random): Kind | undefined;
  /** The kind that keeps appearing while the last boss is walking. */
  escort?: Kind;
}

/** The monsters available to a battle. */
export interface Cast<Kind extends Monster> {
  kinds: readonly Kind[];
  bosses: readonly Kind[];
  /** Bosses for co-op and for the hardest adventures. */
  giants: readonly Kind[];
}

const knownIn = <Kind extends Monster>(kinds: readonly Kind[], round: number) =>
  kinds.filter(({ from }) => from !== undefined && from <= round);

const meanStrength = (cards: readonly Card[]): number =>
  cards.reduce((total, card) => total + cardStrength(card), 0) / Math.max(cards.length, 1);

/**
 * Versus: the better the cards on both sides, the stronger the monsters.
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

/** Better cards are worth more than their damage suggests, and would let partners hold out longer. */
const COOP_WORTH = 1.15;

/**
 * Co-op: strength also depends on the cards of both players, and there is no last round. Every
 * fifth round ends with a giant.
 */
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

/** Number of rounds after which co-op sends monsters of a higher level. */
const COOP_STAGE = 6;
const COOP_STAGES = 6;
/** The levels of the monsters in each stage. */
export const coopLevels: readonly number[] = Array.from(
  { length: COOP_STAGES },
  (_, stage) => 1 + 3 * stage,
);
export const coopStage = (round: number): number =>
  Math.min(Math.floor(round / COOP_STAGE), COOP_STAGES - 1);

export const ADVENTURE_ROUNDS = 3;
/** Until they have called five plants, players can't stop monsters of the level's full strength. */
const ADVENTURE_EASE = 0.3;
/**
 * The HP of a level's first monsters, relative to versus. Only in the first level must they get past
 * the plants of the quickest players: later on, calm ones would lose lives early.
 */
const adventureFirst = (level: number): number => Math.max(1.1 - 0.1 * level, 0.85);
/** The HP of a level's boss, relative to versus: the first one meets small gardens. */
const adventureBoss = (level: number): number => Math.min(level / 10, 1);

/** Keeps pace with the plants that players have when they reach the level. */
export const adventureStrength = (level: number): number => ((15 + level) / 10) ** 2;

/**
 * Every second adventure introduces a new kind, every fifth ends with a boss, every twentieth with
 * a giant.
 * @param cards the player's: only the first monsters depend on them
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
  const [bossHp, share] = adventureTempo.bossHp;
  return {
    tempo: { ...adventureTempo, bossHp: [adventureBoss(level) * bossHp, share] },
    strength: adventureStrength(level),
    ease: ADVENTURE_EASE,
    leastHp: adventureFirst(level) * FIRST_HP * meanStrength(cards),
    rounds: ADVENTURE_ROUNDS,
    kindsOf: (_, random) => [...draw(known.slice(0, -1), random, 3), ...newest],
    bossOf: (round) => (round === ADVENTURE_ROUNDS ? boss : undefined),
  };
}
