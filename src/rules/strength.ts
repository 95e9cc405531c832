/** Damage a second of a plant on the first level, by quality. */
const damage = [0, 24, 28, 34, 42] as const;

/** Each level of a plant adds this share of what it does on the first one. */
const PER_LEVEL = 0.6;
/** Each level that its card gains in battle adds this share. */
export const PER_CARD_LEVEL = 0.35;
/** Each merge adds this share of what the card has. */
export const PER_MERGE = 0.32;

/** A plant's attack on a level beside that on the first one. */
const attackAt = (level: number): number => 1 + PER_LEVEL * (level - 1);

/** What most plants of a quality and level do in a second. */
export const damageAt = (quality: number, level: number): number =>
  (damage[quality] ?? damage[1]) * attackAt(level);

export interface Card {
  quality: number;
  lev: number;
}

/** With the first card level, which every battle gives at once. */
export const battleAttackAt = (level: number): number => attackAt(level) + PER_CARD_LEVEL;

/** A card in battle beside a common plant of the first level. */
export const cardStrength = ({ quality, lev }: Card): number =>
  ((damage[quality] ?? damage[1]) / damage[1]) * battleAttackAt(lev);
