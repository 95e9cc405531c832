import type { Tempo } from './tempo';

/** A side's energy at the start. */
export const START_ENERGY = 100;
/** How many times its energy a monster touched by a Lotus Sage may leave in addition. */
const SAGE_BONUS = 3;
/** Number of hits by a King Pumpkin that earn its energy once. */
export const ABSORB_HITS = 24;

const inRound = ([first, more]: readonly [number, number], round: number) =>
  first + more * (round - 1);

/** Energy earned by the side that kills a monster. */
export const monsterEnergy = ({ energy }: Tempo, round: number, size = 1): number =>
  Math.round(size * inRound(energy, round));

export const bossEnergy = (tempo: Tempo, round: number): number => inRound(tempo.bossEnergy, round);

/** Energy earned by plants, through `sp_point` or `sp_absorb`; it grows along with that of monsters. */
export const plantEnergy = (tempo: Tempo, round: number, amount: number, mergeLevel = 1): number =>
  Math.round((amount * mergeLevel * monsterEnergy(tempo, round)) / monsterEnergy(tempo, 1));

/**
 * The energy of a monster that died covered in a Sage's petals.
 * @param chance the Sage's `gain_sp` as a fraction, times the highest merge level of the side's
 *   Sages
 * @param roll a random number from 0 to 1
 */
export const sageEnergy = (energy: number, chance: number, roll: number): number =>
  roll < chance ? energy * (1 + SAGE_BONUS) : energy;
