/** Damage a second of a plant on the first level, by quality. */
const damage = [0, 24, 28, 34, 42] as const;

/** Each card level adds a share of what the plant has on its first level. */
export const PER_CARD_LEVEL = 0.4;

/** A plant's attack on a level beside that on the first one. */
export const attackAt = (level: number): number => 1 + PER_CARD_LEVEL * (level - 1);

/** What most plants of a quality and level do in a second. */
export const damageAt = (quality: number, level: number): number =>
  (damage[quality] ?? damage[1]) * attackAt(level);

export interface Card {
  quality: number;
  lev: number;
}

/** A card beside a common plant of the first level. In battle it begins one step above its level. */
export const cardStrength = ({ quality, lev }: Card): number =>
  damageAt(quality, lev + 1) / damageAt(1, 1);
