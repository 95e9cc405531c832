import type { Tempo } from './tempo';

/** What a side begins with. */
export const START_ENERGY = 100;
/** A monster that a Lotus Sage has touched may leave this many times its energy more. */
const SAGE_BONUS = 3;
/** So many hits of a King Pumpkin bring his energy once. */
export const ABSORB_HITS = 24;

const inRound = ([first, more]: readonly [number, number], round: number) =>
  first + more * (round - 1);

/** What a monster leaves to the side that kills it. */
export const monsterEnergy = ({ energy }: Tempo, round: number, size = 1): number =>
  Math.round(size * inRound(energy, round));

export const bossEnergy = (tempo: Tempo, round: number): number => inRound(tempo.bossEnergy, round);

/** Energy that plants bring, by `sp_point` or `sp_absorb`, keeps up with what monsters leave. */
export const plantEnergy = (tempo: Tempo, round: number, amount: number, mergeLevel = 1): number =>
  Math.round((amount * mergeLevel * monsterEnergy(tempo, round)) / monsterEnergy(tempo, 1));

/**
 * The energy of a monster that died with a Sage's petals on it.
 * @param chance the Sage's `gain_sp` as a fraction, times the highest merge level of the side's Sages
 * @param roll a random number from 0 to 1
 */
export const sageEnergy = (energy: number, chance: number, roll: number): number =>
  roll < chance ? energy * (1 + SAGE_BONUS) : energy;
