/** Damage per second of a plant at the first level, by quality. */
const damage = [0, 24, 28, 34, 42] as const;

/** Added for each level of a plant, as a share of its damage at the first level. */
const PER_LEVEL = 0.6;
/** Added for each level that its card gains in battle. */
export const PER_CARD_LEVEL = 0.35;
/** Added for each merge, as a share of the card's value. */
export const PER_MERGE = 0.32;

/** A plant's attack at a level, relative to the first. */
const attackAt = (level: number): number => 1 + PER_LEVEL * (level - 1);

/** Damage per second of most plants of this quality and level. */
export const damageAt = (quality: number, level: number): number =>
  (damage[quality] ?? damage[1]) * attackAt(level);

export interface Card {
  quality: number;
  lev: number;
}

/** Includes the first card level, which every battle grants at once. */
export const battleAttackAt = (level: number): number => attackAt(level) + PER_CARD_LEVEL;

/** The strength of a card in battle, relative to a common plant at the first level. */
export const cardStrength = ({ quality, lev }: Card): number =>
  ((damage[quality] ?? damage[1]) / damage[1]) * battleAttackAt(lev);

/**
 * What each shot of a group of plants does in addition, whatever their attack.
 * @param levels the sum of their merge levels
 */
export const groupDamage = (levels: number, base: number, add: number, times: number): number =>
  Math.floor((base + Math.floor(((levels + 1) * levels) / 2)) * times + add);
