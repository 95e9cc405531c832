/** An amount of an item or, without an item, of cards for some plant of this quality. */
export interface Prize {
  readonly item?: number;
  readonly quality?: number;
  readonly count: number;
}

export const DIAMONDS = 1;
export const GOLD = 2;
export const GOLD_KEYS = 21;
export const SILVER_KEYS = 22;

export const [COMMON, RARE, EPIC, LEGENDARY] = [1, 2, 3, 4] as const;

export const of = (item: number, count: number): Prize => ({ item, count });
export const cards = (quality: number, count: number): Prize => ({ quality, count });
